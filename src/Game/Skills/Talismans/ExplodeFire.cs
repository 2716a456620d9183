namespace Vorlane;

/// The burst of a burning sword. Enemies whom it reaches burn on.
public sealed class ExplodeFire : BaseWeapon
{
    const float Delay = .1f, Duration = .7f;

    public override void init()
    {
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        GamePlay.instance!.vfxManager.generateVFX(VFXType.CommonExplodeVFX, null, Object.Position, default)?.playOnce(1, null, true);
        StartRoutine(burn());
    }

    IEnumerator<Wait> burn()
    {
        yield return Wait.Seconds(Delay);
        colliJudgeAbility!.canReceiveCollision = true;
        yield return Wait.Seconds(Duration);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        ExplodeVFX.SetAlight(other);
    }
}
