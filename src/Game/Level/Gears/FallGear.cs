namespace Vorlane;

/// <summary>
/// A heavy object that hangs above the path. When the player hits its switch, it falls and damages all actors that it touches.
/// The mechanism is completed as soon as the fall begins.
/// </summary>
public sealed class FallGear : BaseGearRoot
{
    const float Depth = 100;

    [Authored] readonly TriggerGear fallTrigger = null!;
    [Authored] readonly DamageGear fallDamage = null!;
    [Authored] readonly bool initActivate = true;

    /// <summary>Always fallDamage.</summary>
    public override GearRootType gearRootType => GearRootType.fallDamage;

    /// <summary>Returns the switch, at which strokes aim.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [fallTrigger];

    /// <summary>Puts the switch and the object into play. The switch can be hit at once, unless content has set initActivate to false.</summary>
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

    /// <summary>Lets the object fall at once, without the player having to hit the switch.</summary>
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

/// <summary>The falling object of a FallGear. It damages the actors that it touches.</summary>
public sealed class DamageGear : BaseGear, IDamageProvider
{
    const float FallTime = 1;

    [Authored(Main = true)] readonly int gearDamage = 150;

    /// <summary>Raised when the object touches the hero, an enemy, ground or a wall, with the type of that collider.</summary>
    public event Action<ColliderType>? onDetection;

    /// <summary>Always detection: the object notices what it touches.</summary>
    public override GearType gearType => GearType.detection;

    /// <summary>
    /// Raises onDetection with the type of the collider that touches the object. The base class keeps that collider in
    /// otherCollideAbility.
    /// </summary>
    public override void onDetectionEnter() => onDetection?.Invoke(otherCollideAbility!.type);

    /// <summary>Returns the damage of the object, which is always the same. selfLife isn't used.</summary>
    public DamageInfo getDamage(float selfLife) => new(curTeam, gearDamage);

    /// <summary>
    /// Raises onDetection if the object has touched the hero, an enemy, ground or a wall. A sword makes the object shake and
    /// sound, but doesn't damage it.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is not ISword sword) return;
        this.ShowHit();
        SoundController.Instance.PlaySwordHit(MatType, sword.type, shootHit: false, Object);
    }

    /// <summary>Starts the fall: the object moves down by depth world units within a second.</summary>
    public void fall(float depth) =>
        Object.MoveTo(Object.Position2D - new Vector2(0, depth), FallTime).Ease(Ease.InQuad).InPhysicsStep();

    /// <summary>Stops the fall, shows the effect of a breaking object, and hides the object.</summary>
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
