namespace Vorlane;

/// A bridge that rises once all its switches are open at the same time. Without a body nothing rises: the script only waits for them.
public sealed class BridgeRoot : SwitchedGearRoot
{
    [Authored] readonly SceneObject? beganPos, endPos;
    [Authored] readonly TriggerGear[] bridgeTriggers = [];
    [Authored] readonly BridgeBody? bridgeBody;

    /// Played as it rises.
    [Authored] readonly KeyframePlayer? _coverAni;

    /// Its switches can be hit from the start, not only when the script comes to it.
    [Authored] readonly bool _initActivate;

    /// The switches still to be hit.
    readonly HashSet<BaseActor> _CacheActorSet = [];
    bool _haveActive;

    public override GearRootType gearRootType => GearRootType.bridge;
    public override HashSet<BaseActor>? getWeaknessPoint() => _haveActive ? _CacheActorSet : null;

    public override void init()
    {
        base.init();
        bridgeBody?.init();
        bringVFX(bridgeTriggers);
        if (_initActivate) activateGear();
    }

    public override void activateGear()
    {
        if (_haveActive) return;
        _haveActive = canBeAimingAt = true;
        foreach (var trigger in bridgeTriggers)
        {
            trigger.init();
            trigger.onTriggerOpen += onTriggerOpen;
            trigger.onTriggerClose += onTriggerClose;
            trigger.setEnable(true);
            _CacheActorSet.Add(trigger);
        }
    }

    void onTriggerOpen(TriggerGear trigger)
    {
        _CacheActorSet.Remove(trigger);
        if (_CacheActorSet.Count == 0) riseBridge();
        else trigger.ringOn();
    }

    void onTriggerClose(TriggerGear trigger) => _CacheActorSet.Add(trigger);

    public override void doGearAuto() => riseBridge();

    void riseBridge()
    {
        if (isCompleted) return;
        foreach (var trigger in bridgeTriggers) trigger.setEnable(false);
        _CacheActorSet.Clear();
        _coverAni?.Play();
        bridgeBody?.appear(beganPos!.Place, endPos!.Place);
        complete();
        canBeAimingAt = false;
    }
}
