namespace Vorlane;

/// <summary>A heavy object that hangs above the path. When its switch is hit, the object falls on the actors below.</summary>
public sealed class FallGear : BaseGearRoot
{
    const float Depth = 100;

    [Authored] readonly TriggerGear fallTrigger = null!;
    [Authored] readonly DamageGear fallDamage = null!;
    [Authored] readonly bool initActivate = true;

    public override GearRootType gearRootType => GearRootType.fallDamage;
    public override HashSet<BaseActor> getWeaknessPoint() => [fallTrigger];

    public override void init()
    {
        base.init();
        fallTrigger.init();
        fallTrigger.onTriggerOpen += onFallTrigger;
        fallDamage.init();
        fallDamage.onDetection += onFallDamageDetection;
        if (initActivate) activateGear();
    }

    public override void unInit()
    {
        base.unInit();
        fallTrigger.onTriggerOpen -= onFallTrigger;
        fallTrigger.unInit();
        fallDamage.onDetection -= onFallDamageDetection;
        fallDamage.unInit();
    }

    public override void activateGear()
    {
        canBeAimingAt = true;
        fallTrigger.setEnable(true);
        fallDamage.setEnable(true);
    }

    public override void doGearAuto() => fall();

    void onFallTrigger(TriggerGear trigger) => fall();

    void fall()
    {
        if (isCompleted) return;
        canBeAimingAt = false;
        fallTrigger.setEnable(false);
        fallDamage.fall(Depth);
        complete();
    }

    void onFallDamageDetection(ColliderType type)
    {
        if (type is not (ColliderType.terrain or ColliderType.wall)) return;
        fallDamage.breakUp();
        StartRoutine(vanish());
    }

    // Fades out the switch, which is no longer needed, then removes the mechanism.
    IEnumerator<Wait> vanish()
    {
        const float time = .8f;
        foreach (var drawn in fallTrigger.Object.GetAllInChildren<Drawable>()) drawn.FadeTo(0, time);
        yield return Wait.Seconds(time);
        dispose();
    }
}

/// <summary>The falling object of a FallGear. It damages all actors that it touches.</summary>
public sealed class DamageGear : BaseGear, IDamageProvider
{
    const float FallTime = 1;

    [Authored(Main = true)] readonly int gearDamage = 150;

    /// <summary>Raised with the type of each collider that the object touches.</summary>
    public event Action<ColliderType>? onDetection;

    public override GearType gearType => GearType.detection;
    public override void onDetectionEnter() => onDetection?.Invoke(otherCollideAbility!.type);
    public DamageInfo getDamage(float selfLife) => new(curTeam, gearDamage);

    // Swords pass through the object, but it shakes and sounds.
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is not ISword sword) return;
        this.ShowHit();
        SoundController.Instance.PlaySwordHit(MatType, sword.type, shootHit: false, Object);
    }

    public void fall(float depth) =>
        Object.MoveTo(Object.Position2D - new Vector2(0, depth), FallTime).Ease(Ease.InQuad).InPhysicsStep();

    public void breakUp()
    {
        setEnable(false);
        App.Current.Tweens.Kill(Object);
        GamePlay.instance!.vfxManager.generateVFX(VFXType.SlateBreak, null, Object.Position, default)?.playOnce(1.5f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_BrickFall);
        CameraManager.instance?.ShakeCamera();
        Object.Active = false;
    }
}
