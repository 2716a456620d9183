namespace Vorlane;

/// <summary>A spear that flies straight through its target point, and on until something stops it.</summary>
public sealed class WeaponJavelin : BaseWeapon
{
    [Authored] readonly VFXType disposeVFX = VFXType.RemoteAttackHit, brokenVFX = VFXType.JaveLin_Broken;

    VFXActor? fireEffect;

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// <summary>Puts the spear into play, with a trail.</summary>
    public override void init()
    {
        base.init();
        fireEffect = effects.generateVFX(VFXType.javelinTail, Object, Object.Position, default);
        fireEffect?.playLoop(0, null, true);
        fireEffect?.ClearTrail();
    }

    /// <summary>Takes the spear out of play and ends its trail.</summary>
    public override void unInit()
    {
        base.unInit();
        fireEffect?.die();
        fireEffect = null;
    }

    /// <summary>Called when the spear has reached its target point. Lets it fly on in the same direction. callerInfo isn't used.</summary>
    protected override void moveCallBack(string callerInfo) => flyOn();

    /// <summary>Shows an effect if the spear has hit the hero, then handles the contact like any weapon.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.owner is Hero hero)
            effects.generateVFX(disposeVFX, null, (getAimPos() + hero.getAimPos()) / 2, Object.Right)?.playOnce(1, null, true);
        base.onGameCollisionEnter(other);
    }

    /// <summary>Removes the spear at once, without an effect or a sound.</summary>
    public void DoDie() => dispose();

    /// <summary>Destroys the spear, with an effect and a sound if it is on the screen.</summary>
    public override void DestroySelf()
    {
        if (isInView())
        {
            effects.generateVFX(brokenVFX, null, Object.Position, Object.Right)?.playOnce(1.5f, null, true);
            playBreakSound();
        }
        base.DestroySelf();
    }
}
