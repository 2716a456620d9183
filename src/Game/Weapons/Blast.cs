namespace Vorlane;

/// <summary>Base class of explosions. They are shown where they are fired, and touch nobody before that.</summary>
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

    /// <summary>Turns contacts with others on or off.</summary>
    protected void touches(bool others) => colliJudgeAbility!.canReceiveCollision = others;

    /// <summary>Turns contacts on when the explosion hurts, and ends with dispose.</summary>
    protected abstract IEnumerator<Wait> CoBurst();
}
