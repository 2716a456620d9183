namespace Vorlane;

/// A platform that slides from node to node, there and back, one for each hit of its switch. It is complete when it first reaches the far end.
public sealed class TreadMovementGear : BaseGearRoot
{
    [Authored] readonly SceneObject pathNodesRoot = null!;
    [Authored] readonly TriggerGear moveTrigger = null!;
    [Authored] readonly GroundGear treadGround = null!;

    /// false: the script says when it may be moved.
    [Authored] readonly bool initActivate = true;

    readonly EventHelper eventHelper = new();
    Vector2[] nodes = [];
    int curtNodeIndex, addValue = 1;
    bool isMoving, goesByItself;

    public override GearRootType gearRootType => GearRootType.treadMove;
    public override HashSet<BaseActor> getWeaknessPoint() => [moveTrigger];

    /// It is seen before its level begins.
    protected override void Wake()
    {
        nodes = [.. pathNodesRoot.Children.Where(static node => node.Active).Select(static node => node.Position2D)];
        if (nodes.Length > 0) treadGround.Object.Position2D = nodes[0];
    }

    public override void init()
    {
        base.init();
        moveTrigger.init();
        moveTrigger.onTriggerOpen += onActiveTrigger;
        moveTrigger.setEnable(false);
        treadGround.init();
        if (initActivate) activateGear();
    }

    public override void unInit()
    {
        base.unInit();
        moveTrigger.onTriggerOpen -= onActiveTrigger;
        moveTrigger.unInit();
        treadGround.unInit();
    }

    public override void activateGear() => arm(true);

    /// It stays where it is needed.
    public override void deactivateGear() => arm(false);

    void arm(bool on)
    {
        canBeAimingAt = on;
        moveTrigger.setEnable(on);
    }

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
        int next = curtNodeIndex + addValue;
        if (next < 0 || next == nodes.Length) addValue = -addValue;
        curtNodeIndex += addValue;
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
