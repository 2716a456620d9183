namespace Vorlane;

/// <summary>A thrown axe that flies straight through its target point, and on until something stops it.</summary>
public sealed class Axe : BaseWeapon
{
    /// <summary>Lets the axe fly on in the same direction when it has reached its target point.</summary>
    protected override void moveCallBack(string callerInfo) => flyOn();

    /// <summary>Destroys the axe with an effect and a sound.</summary>
    public override void DestroySelf()
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHitDemon, null, Object.Position, default)?.playOnce(1.5f, null, true);
        playBreakSound();
        base.DestroySelf();
    }
}
