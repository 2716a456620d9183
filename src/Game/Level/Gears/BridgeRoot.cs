namespace Vorlane;

/// <summary>
/// A bridge that rises once the player has hit all its switches. A switch that recovers before that must be hit again. Without a
/// bridgeBody there is no bridge, and the mechanism is completed by the switches alone.
/// </summary>
public sealed class BridgeRoot : SwitchedGearRoot
{
    [Authored] readonly SceneObject? beganPos, endPos;
    [Authored] readonly TriggerGear[] bridgeTriggers = [];
    [Authored] readonly BridgeBody? bridgeBody;

    /// <summary>Played when the bridge rises.</summary>
    [Authored] readonly KeyframePlayer? coverAni;

    /// <summary>Whether the switches can be hit from the start of the level, not only once the script activates the bridge.</summary>
    [Authored] readonly bool initActivate;

    // The switches that still have to be hit.
    readonly HashSet<BaseActor> cacheActorSet = [];
    bool haveActive;

    /// <summary>Always bridge.</summary>
    public override GearRootType gearRootType => GearRootType.bridge;

    /// <summary>Returns the switches that still have to be hit, or null until the mechanism is activated.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => haveActive ? cacheActorSet : null;

    /// <summary>
    /// Puts the mechanism into play. The switches can be hit only after activateGear. If content has set initActivate,
    /// activateGear is called at once.
    /// </summary>
    public override void init()
    {
        base.init();
        bridgeBody?.init();
        createEffects(bridgeTriggers);
        if (initActivate) activateGear();
    }

    /// <summary>Lets the player hit the switches. Does nothing when called again.</summary>
    public override void activateGear()
    {
        if (haveActive) return;
        haveActive = canBeAimingAt = true;
        foreach (var trigger in bridgeTriggers)
        {
            trigger.init();
            trigger.onTriggerOpen += onTriggerOpen;
            trigger.onTriggerClose += onTriggerClose;
            trigger.setEnable(true);
            cacheActorSet.Add(trigger);
        }
    }

    void onTriggerOpen(TriggerGear trigger)
    {
        cacheActorSet.Remove(trigger);
        if (cacheActorSet.Count == 0) riseBridge();
        else trigger.startRinging();
    }

    void onTriggerClose(TriggerGear trigger) => cacheActorSet.Add(trigger);

    /// <summary>Raises the bridge at once, without the player having to hit the switches.</summary>
    public override void doGearAuto() => riseBridge();

    void riseBridge()
    {
        if (isCompleted) return;
        foreach (var trigger in bridgeTriggers) trigger.setEnable(false);
        cacheActorSet.Clear();
        coverAni?.Play();
        bridgeBody?.appear(beganPos!.Position2D, endPos!.Position2D);
        complete();
        canBeAimingAt = false;
    }
}
