namespace Vorlane;

/// A blast: hurts what is there in the moment it is fired.
public sealed class ExplodeBullet : BaseWeapon
{
    public override void init()
    {
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, Object.Position, default)?.playOnce(1, null, true);
        colliJudgeAbility!.canReceiveCollision = true;
        StartRoutine(CoEnd());
    }

    /// Contacts are told in a step, and slowed time has frames without one.
    IEnumerator<Wait> CoEnd()
    {
        yield return Wait.Step;
        yield return Wait.Frame;
        dispose();
    }
}
