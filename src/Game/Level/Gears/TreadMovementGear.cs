namespace Vorlane;

/// <summary>
/// A platform that moves back and forth along a path, from one node to the next each time the player hits its switch. Completed
/// when the platform first reaches the last node.
/// </summary>
public sealed class TreadMovementGear : BaseGearRoot
{
    [Authored] readonly SceneObject pathNodesRoot = null!;
    [Authored] readonly TriggerGear moveTrigger = null!;
    [Authored] readonly GroundGear treadGround = null!;

    /// <summary>Whether the switch works from the start of the level, not only once the script activates the mechanism.</summary>
    [Authored] readonly bool initActivate = true;

    readonly EventHelper eventHelper = new();
    Vector2[] nodes = [];
    int curtNodeIndex, direction = 1;
    bool isMoving, goesByItself;

    /// <summary>Always treadMove.</summary>
    public override GearRootType gearRootType => GearRootType.treadMove;

    /// <summary>Returns the switch, at which strokes aim.</summary>
    public override HashSet<BaseActor> getWeaknessPoint() => [moveTrigger];

    /// <summary>Reads the nodes of the path and moves the platform to the first one.</summary>
    protected override void Wake()
    {
        // Done before init, because the platform is visible before its level begins.
        nodes = [.. pathNodesRoot.Children.Where(static node => node.Active).Select(static node => node.Position2D)];
        if (nodes.Length > 0) treadGround.Object.Position2D = nodes[0];
    }

    /// <summary>Puts the platform and its switch into play. The switch can be hit at once, unless content has set initActivate to false.</summary>
    public override void init()
    {
        base.init();
        moveTrigger.init();
        moveTrigger.onTriggerOpen += onActiveTrigger;
        moveTrigger.setEnable(false);
        treadGround.init();
        if (initActivate) activateGear();
    }

    /// <summary>Takes the platform and its switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        moveTrigger.onTriggerOpen -= onActiveTrigger;
        moveTrigger.unInit();
        treadGround.unInit();
    }

    /// <summary>Lets the player hit the switch.</summary>
    public override void activateGear() => arm(true);

    /// <summary>Disables the switch. A move that has begun still continues to its node.</summary>
    public override void deactivateGear() => arm(false);

    void arm(bool isOn)
    {
        canBeAimingAt = isOn;
        moveTrigger.setEnable(isOn);
    }

    /// <summary>Moves the platform to the end of its path, node by node, without the player having to hit the switch.</summary>
    public override void doGearAuto()
    {
        goesByItself = true;
        moveOn();
    }

    void onActiveTrigger(TriggerGear trigger) => moveOn();

    void moveOn()
    {
        if (isMoving) return;
        isMoving = true;
        int next = curtNodeIndex + direction;
        if (next < 0 || next == nodes.Length) direction = -direction;
        curtNodeIndex += direction;
        treadGround.move(nodes[curtNodeIndex], OnTreadGroundMoveEnd);
    }

    void OnTreadGroundMoveEnd()
    {
        isMoving = false;
        App.Current.Journal.Info("_destNodeIndex : " + curtNodeIndex);
        eventHelper.fireEvent(CommonEvent.ID.OnUpdateMovementGearPos, curtNodeIndex);
        if (isCompleted) return;
        if (curtNodeIndex == nodes.Length - 1) complete();
        else if (goesByItself) moveOn();
    }
}
