namespace Vorlane;

/// <summary>Hidden ground that appears when the player hits its switch.</summary>
public sealed class FloorBridgeRoot : SwitchedGearRoot
{
    [Authored] readonly TriggerGear bridgeTrigger = null!;
    [Authored] readonly SceneObject floorBody = null!;
    [Authored] readonly KeyframePlayer? openAni;

    /// <summary>Whether the switch can be hit from the start of the level, not only once the script activates the mechanism.</summary>
    [Authored] readonly bool initActivate;

    bool haveActive;

    /// <summary>Always bridge, the same kind as BridgeRoot.</summary>
    public override GearRootType gearRootType => GearRootType.bridge;

    /// <summary>Returns the switch while the player can hit it, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => haveActive && bridgeTrigger.canBeAimingAt ? [bridgeTrigger] : null;

    /// <summary>
    /// Puts the mechanism into play. The switch can be hit only after activateGear. If content has set initActivate, activateGear
    /// is called at once.
    /// </summary>
    public override void init()
    {
        base.init();
        createEffects([bridgeTrigger]);
        if (initActivate) activateGear();
    }

    /// <summary>Lets the player hit the switch. Does nothing when called again.</summary>
    public override void activateGear()
    {
        if (haveActive) return;
        haveActive = canBeAimingAt = true;
        bridgeTrigger.init();
        bridgeTrigger.onTriggerOpen += _ => riseBridge();
        bridgeTrigger.setEnable(true);
    }

    /// <summary>Makes the hidden ground appear at once, without the player having to hit the switch.</summary>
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
