namespace Vorlane;

/// <summary>A thrown axe that flies straight through its target point, and on until something stops it.</summary>
public sealed class Axe : BaseWeapon
{
    protected override void moveCallBack(string callerInfo) => flyOn();

    public override void DestroySelf()
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHitDemon, null, Object.Position, default)?.playOnce(1.5f, null, true);
        playBreakSound();
        base.DestroySelf();
    }
}
