using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Skill of the mirrors in the light king's upper hands: their gaze follows the hero slowly, then a beam strikes in her direction.</summary>
public sealed class HSLaser : HellSuppresserSkillBase
{
    /// <summary>Settings for one level of the skill.</summary>
    public sealed class LaserSkillConfig
    {
        /// <summary>Seconds that the beam lasts, and seconds between its hits.</summary>
        public float AttackDuration = 1, DamageInterval = .4f;

        /// <summary>Damage of each hit of the beam.</summary>
        public int Damage = 12;
    }

    const float Rest = 1, Upright = .01f;

    [Authored] readonly LaserSkillConfig[] _LaserSkillConfigs = [];
    [Authored] readonly InkLaserWeapon _InkLaserWeapon = null!;
    [Authored] readonly SceneObject _WeaponBody = null!;

    Routine? aimTarget;

    /// <summary>Always Laser.</summary>
    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Laser;

    protected override float FirstHitDelay => InkLaserWeapon.ChargeTime;

    /// <summary>Prepares the skill for this king, and puts the beam's weapon into play.</summary>
    public override void Init(HellSuppresserBossNew owner)
    {
        base.Init(owner);
        _InkLaserWeapon.init();
        (_InkLaserWeapon.owner, _InkLaserWeapon.curTeam) = (owner, owner.curTeam);
    }

    /// <summary>Ends the skill and takes the beam's weapon out of play.</summary>
    public override void UnInit()
    {
        base.UnInit();
        _InkLaserWeapon.unInit();
    }

    /// <summary>Starts the preparation: shows the telegraph, and turns the mirrors slowly towards the hero until the attack.</summary>
    public override void DoPrepare()
    {
        hasPrepared = true;
        showTelegraph(true);
        playGesture("mirrors");
        aim(isUp: false);
    }

    void aim(bool isUp)
    {
        aimTarget?.Stop();
        aimTarget = StartRoutine(AimTarget(isUp));
    }

    // Turns the mirrors towards the hero, or back up to their resting position, with a lag. The beam leaves its object to the left.
    IEnumerator<Wait> AimTarget(bool isUp)
    {
        while (!isUp || Vector2.Distance(_WeaponBody.Right, Vector2.UnitY) > Upright)
        {
            var direction = isUp || hero is null ? Vector2.UnitY : Vector2.Normalize(_WeaponBody.Position2D - hero.getAimPos().AsVector2());
            _WeaponBody.Right = Vector2.Lerp(_WeaponBody.Right, direction, Math.Min(1, Time.Delta));
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Fires the beam towards the hero, and reports the end of the skill when it is over. The beam can miss her, because the
    /// mirrors turn slowly. Does nothing if the skill isn't prepared.
    /// </summary>
    public override void DoAttack()
    {
        if (!hasPrepared) return;
        aimTarget!.Stop();
        StartRoutine(CoDoAttack());
    }

    IEnumerator<Wait> CoDoAttack()
    {
        var config = _LaserSkillConfigs[Level];
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill03_FaShe);
        _InkLaserWeapon.SetDamage(config.Damage);
        _InkLaserWeapon.SetDamageInterval(config.DamageInterval, config.AttackDuration);
        _InkLaserWeapon.Fire(Object.Position2D, game.hero!.getAimPos().AsVector2(), true);
        yield return waitForHit(FirstHitDelay);
        showTelegraph(false);
        yield return Wait.Until(() => _InkLaserWeapon.FireEnd);
        yield return Wait.Seconds(Rest);
        aim(isUp: true);
        complete();
    }

    /// <summary>Interrupts the skill: ends the beam and reports the end to the king.</summary>
    public override void DoBroken()
    {
        bool glows = _ReadyEffect!.Active && !isLost; // the gaze stays visible while one of the mirrors is left
        _InkLaserWeapon.DestroySelf();
        base.DoBroken();
        _ReadyEffect.Active = glows;
    }
}
