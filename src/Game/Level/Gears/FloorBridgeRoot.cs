namespace Vorlane;

/// <summary>Hidden ground that appears when its switch is hit.</summary>
public sealed class FloorBridgeRoot : SwitchedGearRoot
{
    [Authored] readonly TriggerGear bridgeTrigger = null!;
    [Authored] readonly SceneObject floorBody = null!;
    [Authored] readonly KeyframePlayer? openAni;

    /// <summary>Whether the switch can be hit from the start of the level, not only once the script activates the mechanism.</summary>
    [Authored] readonly bool initActivate;

    bool haveActive;

    public override GearRootType gearRootType => GearRootType.bridge;
    public override HashSet<BaseActor>? getWeaknessPoint() => haveActive && bridgeTrigger.canBeAimingAt ? [bridgeTrigger] : null;

    public override void init()
    {
        base.init();
        bringVFX([bridgeTrigger]);
        if (initActivate) activateGear();
    }

    public override void activateGear()
    {
        if (haveActive) return;
        haveActive = canBeAimingAt = true;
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
        openAni?.Play();
        complete();
    }
}
