using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Skill of the light king's wheels: they mark positions, and a widening ring bursts out of each.</summary>
public sealed class HSAnnulus : HellSuppresserSkillBase
{
    /// <summary>One ring of the attack: where and when it bursts.</summary>
    public sealed class AnnulusWeaponItem
    {
        /// <summary>Marks the position where the ring bursts.</summary>
        public SceneObject SpawnTransform = null!;

        /// <summary>
        /// Seconds between the burst of the ring before and the burst of this one. For the first ring: seconds after the start of
        /// the attack.
        /// </summary>
        public float ActiveDelay = .5f;
    }

    /// <summary>Settings for one level of the skill: where and when each ring bursts.</summary>
    public sealed class AnnulusWeaponGroup
    {
        /// <summary>The rings, in the order in which they burst.</summary>
        public AnnulusWeaponItem[] AnnulusWeaponItems = [];
    }

    [Authored] readonly AnnulusWeaponGroup[] _AnnulusWeaponGroups = [];
    [Authored] readonly SceneObject _AtkEffect = null!;

    readonly Queue<VFXActor> markEffects = [];

    /// <summary>Always Annulus.</summary>
    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Annulus;

    protected override float FirstHitDelay => _AnnulusWeaponGroups[Level].AnnulusWeaponItems[0].ActiveDelay;

    /// <summary>Starts the preparation: marks the positions of all rings, with a telegraph.</summary>
    public override void DoPrepare()
    {
        hasPrepared = true;
        showTelegraph(true);
        playGesture("wheels");
        foreach (var item in _AnnulusWeaponGroups[Level].AnnulusWeaponItems)
        {
            if (game.vfxManager.generateVFX(VFXType.boss1Prepare, null, item.SpawnTransform.Position, default) is not { } mark) continue;
            mark.playLoop(0, null, true);
            mark.Get<FlungRing>()!.DrawFrom(
                _RelatedModules.MinBy(module => Vector2.Distance(module.Object.Position2D, mark.Object.Position2D))!.Object);
            markEffects.Enqueue(mark);
        }
        showNext();
    }

    // Marks the ring that bursts next.
    void showNext()
    {
        if (markEffects.TryPeek(out var mark)) mark.Get<FlungRing>()!.IsNext = true;
    }

    /// <summary>Lets the rings burst one after the other, then reports the end of the skill. Does nothing if the skill isn't prepared.</summary>
    public override void DoAttack()
    {
        if (hasPrepared) StartRoutine(CoAttack());
    }

    IEnumerator<Wait> CoAttack()
    {
        _AtkEffect.Restart();
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill02_GuangQuan);
        foreach (var item in _AnnulusWeaponGroups[Level].AnnulusWeaponItems)
        {
            yield return waitForHit(item.ActiveDelay);
            var point = item.SpawnTransform;
            if (markEffects.TryDequeue(out var mark)) mark.die();
            showNext();
            game.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, point.Position, default)?.playOnce(1, null, true);
            if (game.enemyWeaponManager.GenerateWeapon(WeaponType.HSAnnulusWeapon, point.Position2D, 0, Team.enemySide, king)
                is not AnnulusWeaponNew ring)
                continue;
            ring.initAnnulusSections();
            ring.Fire(default, default, true);
        }
        complete();
    }

    /// <summary>Interrupts the skill: removes the marks and reports the end to the king. Rings that have burst already go on widening.</summary>
    public override void DoBroken()
    {
        while (markEffects.TryDequeue(out var mark)) mark.die();
        base.DoBroken();
    }
}
