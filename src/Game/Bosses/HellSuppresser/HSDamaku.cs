using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Skill of the light king's claws: they reach out of the ground one after the other, at fixed positions or where the hero stands.</summary>
public sealed class HSDamaku : HellSuppresserSkillBase
{
    [Authored] readonly ScreenDanmakuGroupConfig[] screenDanmakuGroupConfigs = [];
    [Authored] readonly int _Damage = 9; // per claw
    [Authored] readonly SceneObject _AttackEffect = null!;

    /// <summary>Always Damaku.</summary>
    public override HellSuppresserSkill SkillType => HellSuppresserSkill.Damaku;

    protected override float FirstHitDelay => screenDanmakuGroupConfigs[Level].DanmakuUintConfigs[0].UintDelay;

    /// <summary>Starts the preparation: shows the telegraph on the arms of this skill.</summary>
    public override void DoPrepare()
    {
        hasPrepared = true;
        showTelegraph(true);
        playGesture("claws");
    }

    /// <summary>
    /// Lets the claws strike one after the other, then reports the end of the skill. They continue even if an arm is defeated.
    /// Does nothing if the skill isn't prepared.
    /// </summary>
    public override void DoAttack()
    {
        if (hasPrepared) king.StartRoutine(CoAttack()); // runs on the king, so that the remaining claws come even if an arm is defeated
    }

    IEnumerator<Wait> CoAttack()
    {
        _AttackEffect.Restart();
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Skill04_ZhuaZi);
        foreach (var unit in screenDanmakuGroupConfigs[Level].DanmakuUintConfigs)
        {
            yield return waitForHit(unit.UintDelay);
            if (hero is null) continue;
            var (from, target) = (unit.StartTrans.Position2D, unit.TargetTrans?.Position2D ?? hero.getFootPos());
            if (game.enemyWeaponManager.GenerateWeapon(unit.WeaponType, from, 0, Team.enemySide, king) is not { } claw) continue;
            claw.SetDamage(_Damage);
            claw.Fire(from, target, true);
        }
        complete();
    }
}
