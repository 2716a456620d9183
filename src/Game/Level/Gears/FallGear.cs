namespace Vorlane;

/// <summary>A heavy object that hangs above the path. When the player hits its switch, it falls on the actors below and damages them.</summary>
public sealed class FallGear : BaseGearRoot
{
    const float Depth = 100;

    [Authored] readonly TriggerGear fallTrigger = null!;
    [Authored] readonly DamageGear fallDamage = null!;
    [Authored] readonly bool initActivate = true;

    /// <summary>Always fallDamage.</summary>
    public override GearRootType gearRootType => GearRootType.fallDamage;
    /// <summary>Returns the switch.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [fallTrigger];

    /// <summary>Prepares the switch and the object. By default the switch can be hit at once.</summary>
    public override void init()
    {
        base.init();
        fallTrigger.init();
        fallTrigger.onTriggerOpen += onFallTrigger;
        fallDamage.init();
        fallDamage.onDetection += onFallDamageDetection;
        if (initActivate) activateGear();
    }

    /// <summary>Takes the switch and the object out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        fallTrigger.onTriggerOpen -= onFallTrigger;
        fallTrigger.unInit();
        fallDamage.onDetection -= onFallDamageDetection;
        fallDamage.unInit();
    }

    /// <summary>Lets the player hit the switch.</summary>
    public override void activateGear()
    {
        canBeAimingAt = true;
        fallTrigger.setEnable(true);
        fallDamage.setEnable(true);
    }

    /// <summary>Lets the object fall without its switch.</summary>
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

    /// <summary>Raised with the type of each hero, enemy, ground or wall that the object touches.</summary>
    public event Action<ColliderType>? onDetection;

    /// <summary>Always detection: the object notices what it touches.</summary>
    public override GearType gearType => GearType.detection;
    /// <summary>Raises onDetection with the type of the touched collider.</summary>
    public override void onDetectionEnter() => onDetection?.Invoke(otherCollideAbility!.type);
    /// <summary>Returns the damage that the object causes. It is always the same: selfLife isn't used.</summary>
    public DamageInfo getDamage(float selfLife) => new(curTeam, gearDamage);

    /// <summary>Handles the contact. If a sword hits the object, it also shakes and sounds, but takes no damage.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is not ISword sword) return;
        this.ShowHit();
        SoundController.Instance.PlaySwordHit(MatType, sword.type, shootHit: false, Object);
    }

    /// <summary>Moves the object down by this distance within a second.</summary>
    public void fall(float depth) =>
        Object.MoveTo(Object.Position2D - new Vector2(0, depth), FallTime).Ease(Ease.InQuad).InPhysicsStep();

    /// <summary>Breaks the object with an effect and hides it.</summary>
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
