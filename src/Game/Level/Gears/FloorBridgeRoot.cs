namespace Vorlane;

/// Ground that lies ready and is shown when its switch is hit.
public sealed class FloorBridgeRoot : SwitchedGearRoot
{
    [Authored] readonly TriggerGear bridgeTrigger = null!;
    [Authored] readonly SceneObject floorBody = null!;
    [Authored] readonly KeyframePlayer? _openAni;
    [Authored] readonly bool _initActivate;

    bool _haveActive;

    public override GearRootType gearRootType => GearRootType.bridge;
    public override HashSet<BaseActor>? getWeaknessPoint() => _haveActive && bridgeTrigger.canBeAimingAt ? [bridgeTrigger] : null;

    public override void init()
    {
        base.init();
        bringVFX([bridgeTrigger]);
        if (_initActivate) activateGear();
    }

    public override void activateGear()
    {
        if (_haveActive) return;
        _haveActive = canBeAimingAt = true;
        bridgeTrigger.init();
        bridgeTrigger.onTriggerOpen += _ => riseBridge();
        bridgeTrigger.setEnable(true);
    }

    public override void doGearAuto() => riseBridge();

    void riseBridge()
    {
        if (isCompleted) return;
        bridgeTrigger.setEnable(false);
        GamePlay.instance!.terrainBlockManager.showGround(floorBody);
        _openAni?.Play();
        complete();
    }
}
