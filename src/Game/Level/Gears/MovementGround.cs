using static Vorlane.CommonEvent;

namespace Vorlane;

/// Platforms that the hero leaps between: to the one whose switch is hit, if she can reach it from where she stands.
public sealed class MovementGroundRoot : BaseGearRoot
{
    const string caller = "moveG";

    /// The leap under way, and those to follow.
    readonly List<MovementGroundBody> _toMoveList = [];
    readonly EventHelper _eventHelper = new();
    List<MovementGroundBody> _allGround = [];
    bool _HasActive;

    public override GearRootType gearRootType => GearRootType.movementGround;
    public MovementGroundBody? getCurrentGround() => _curGround;
    public MovementGroundBody? getNextGround() => _toMoveList.FirstOrDefault();

    MovementGroundBody? _curGround;

    public override HashSet<BaseActor>? getWeaknessPoint() =>
        _HasActive ? [.. _allGround.Where(ground => ground != _curGround).Select(static ground => ground.GetAimTrigger())] : null;

    public override void init()
    {
        base.init();
        _allGround = Object.GetAllBelow<MovementGroundBody>();
        foreach (var ground in _allGround)
        {
            ground.root = this;
            ground.init();
            if (ground.isFirst) _curGround = ground;
        }
        _eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        _eventHelper.addListener(ID.OnHeroRevived, OnHeroRevived);
        canBeAimingAt = true;
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var ground in _allGround) ground.unInit();
        _eventHelper.removeAllListener();
    }

    public override void activateGear()
    {
        _HasActive = true;
        offerOthers();
    }

    public override void deactivateGear()
    {
        _HasActive = false;
        foreach (var ground in _allGround) ground.offer(false);
    }

    void offerOthers()
    {
        if (!_HasActive) return;
        foreach (var ground in _allGround) ground.offer(ground != _curGround);
    }

    // ---- steps of level scripts

    public void activateGear(DirectorTask task)
    {
        activateGear();
        GamePlay.instance!.hero?.lockRightFaceDir();
        task.onSubTaskComplete();
    }

    public void deactivateGear(DirectorTask task)
    {
        deactivateGear();
        GamePlay.instance!.hero?.unLockFaceDir();
        task.onSubTaskComplete();
    }

    // ---- leaps

    public void onUnlockTrigger(MovementGroundBody dst)
    {
        if (_toMoveList.Count > 0 || tryMove(dst)) _toMoveList.Add(dst);
    }

    bool tryMove(MovementGroundBody ground)
    {
        if (_curGround?.canMoveToGround(ground) != true) return false;
        _eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(ground.getGroundStandPos(), caller, isMoveMentJump: true));
        return true;
    }

    bool onHeroMoveEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is not caller || _toMoveList.Count == 0) return false;
        _curGround = _toMoveList[0];
        _toMoveList.RemoveAt(0);
        if (_toMoveList.Count > 0 && tryMove(_toMoveList[0])) return false;
        _toMoveList.Clear();
        offerOthers();
        return false;
    }

    bool OnHeroRevived(CommonEvent eventObj)
    {
        _toMoveList.Clear();
        offerOthers();
        return false;
    }
}

/// One of these platforms, with its switch.
public sealed class MovementGroundBody : BaseActor
{
    [Authored] readonly TriggerGear _movementTrigger = null!;
    [Authored] readonly GroundGear _movementGround = null!;

    /// Those that can be reached from it.
    [Authored(Main = true)] readonly MovementGroundBody[] _canMoveToGroundArray = [];

    /// The hero comes to this one on foot.
    [Authored] public readonly bool isFirst;

    public MovementGroundRoot root { get; set; } = null!;

    public BaseActor GetAimTrigger() => _movementTrigger;
    public bool canMoveToGround(MovementGroundBody ground) => _canMoveToGroundArray.Contains(ground);
    public Vector2 getGroundStandPos() => _movementGround.Object.Place;

    public override void init()
    {
        base.init();
        _movementTrigger.init();
        _movementTrigger.onTriggerOpen += unlockTrigger;
        _movementTrigger.setEnable(false);
        _movementGround.init();
    }

    public override void unInit()
    {
        base.unInit();
        _movementTrigger.onTriggerOpen -= unlockTrigger;
        _movementTrigger.unInit();
        _movementGround.unInit();
    }

    /// Lets its switch be hit.
    public void offer(bool on) => _movementTrigger.setEnable(on);

    void unlockTrigger(TriggerGear trigger)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        root.onUnlockTrigger(this);
    }
}
