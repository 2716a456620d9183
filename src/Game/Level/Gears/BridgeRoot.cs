namespace Vorlane;

/// A bridge that rises once all its switches are open at the same time. Without a body nothing rises: the script only waits for them.
public sealed class BridgeRoot : SwitchedGearRoot
{
    [Authored] readonly SceneObject? beganPos, endPos;
    [Authored] readonly TriggerGear[] bridgeTriggers = [];
    [Authored] readonly BridgeBody? bridgeBody;

    /// Played as it rises.
    [Authored] readonly KeyframePlayer? coverAni;

    /// Its switches can be hit from the start, not only when the script comes to it.
    [Authored] readonly bool initActivate;

    /// The switches still to be hit.
    readonly HashSet<BaseActor> cacheActorSet = [];
    bool haveActive;

    public override GearRootType gearRootType => GearRootType.bridge;
    public override HashSet<BaseActor>? getWeaknessPoint() => haveActive ? cacheActorSet : null;

    public override void init()
    {
        base.init();
        bridgeBody?.init();
        bringVFX(bridgeTriggers);
        if (initActivate) activateGear();
    }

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
        else trigger.ringOn();
    }

    void onTriggerClose(TriggerGear trigger) => cacheActorSet.Add(trigger);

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
