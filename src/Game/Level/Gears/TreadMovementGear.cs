namespace Vorlane;

/// A platform that slides from node to node, there and back, one for each hit of its switch. It is complete when it first reaches the far end.
public sealed class TreadMovementGear : BaseGearRoot
{
    [Authored] readonly SceneObject _pathNodesRoot = null!;
    [Authored] readonly TriggerGear _moveTrigger = null!;
    [Authored] readonly GroundGear _treadGround = null!;

    /// false: the script says when it may be moved.
    [Authored] readonly bool _initActivate = true;

    readonly EventHelper _EventHelper = new();
    Vector2[] _nodes = [];
    int _curtNodeIndex, _addValue = 1;
    bool _isMoving, _goesByItself;

    public override GearRootType gearRootType => GearRootType.treadMove;
    public override HashSet<BaseActor> getWeaknessPoint() => [_moveTrigger];

    public override void init()
    {
        base.init();
        _moveTrigger.init();
        _moveTrigger.onTriggerOpen += onActiveTrigger;
        _moveTrigger.setEnable(false);
        _nodes = [.. _pathNodesRoot.Children.Where(static node => node.ActiveInHierarchy).Select(static node => node.Place)];
        _treadGround.Object.Place = _nodes[0];
        _treadGround.init();
        if (_initActivate) activateGear();
    }

    public override void unInit()
    {
        base.unInit();
        _moveTrigger.onTriggerOpen -= onActiveTrigger;
        _moveTrigger.unInit();
        _treadGround.unInit();
    }

    public override void activateGear() => arm(true);

    /// It stays where it is needed.
    public override void deactivateGear() => arm(false);

    void arm(bool on)
    {
        canBeAimingAt = on;
        _moveTrigger.setEnable(on);
    }

    public override void doGearAuto()
    {
        _goesByItself = true;
        moveOn();
    }

    void onActiveTrigger(TriggerGear trigger) => moveOn();

    void moveOn()
    {
        if (_isMoving) return;
        _isMoving = true;
        int next = _curtNodeIndex + _addValue;
        if (next < 0 || next == _nodes.Length) _addValue = -_addValue;
        _curtNodeIndex += _addValue;
        _treadGround.move(_nodes[_curtNodeIndex], OnTreadGroundMoveEnd);
    }

    void OnTreadGroundMoveEnd()
    {
        _isMoving = false;
        App.Current.Journal.Info("_destNodeIndex : " + _curtNodeIndex);
        _EventHelper.fireEvent(CommonEvent.ID.OnUpdateMovementGearPos, _curtNodeIndex);
        if (isCompleted) return;
        if (_curtNodeIndex == _nodes.Length - 1) complete();
        else if (_goesByItself) moveOn();
    }
}
