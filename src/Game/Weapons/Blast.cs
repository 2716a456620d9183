namespace Vorlane;

/// Bursts where it is fired, and touches nobody before that.
public abstract class Blast : BaseWeapon
{
    public override void init()
    {
        base.init();
        touches(false);
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, Object.Position, default)?.playOnce(1, null, true);
        StartRoutine(CoBurst());
    }

    protected void touches(bool others) => colliJudgeAbility!.canReceiveCollision = others;

    /// Whom it touches when, up to its end.
    protected abstract IEnumerator<Wait> CoBurst();
}
