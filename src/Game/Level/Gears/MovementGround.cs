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
    MovementGroundBody? _curGround;
    bool _HasActive;

    public override GearRootType gearRootType => GearRootType.movementGround;
    public MovementGroundBody? getCurrentGround() => _curGround;
    public MovementGroundBody? getNextGround() => _toMoveList.FirstOrDefault();

    /// Where one stands on each of them.
    public List<Vector2> getGroundBodyPos() => _allGround.ConvertAll(static ground => ground.getGroundStandPos());

    /// Any but this one; there are two at least.
    public MovementGroundBody getRandomGroundExcept(MovementGroundBody ground)
    {
        if (_allGround.Count < 2) throw new InvalidOperationException($"{this} has no other ground than {ground}.");
        while (true)
        {
            int index = App.Current.Dice.Range(0, _allGround.Count);
            ZLog.log("随机：", index.ToString());
            if (_allGround[index] != ground) return _allGround[index];
        }
    }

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
            if (!ground.isGroundLock) _curGround = ground;
        }
        _eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        _eventHelper.addListener(ID.OnHeroRevived, OnHeroRevived);
        deactivateGear();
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
        lockAllEmptyGround();
    }

    /// Until somebody leaps again.
    public override void deactivateGear()
    {
        foreach (var ground in _allGround) ground.isGroundLock = false;
    }

    void lockAllEmptyGround()
    {
        if (!_HasActive) return;
        foreach (var ground in _allGround) ground.isGroundLock = ground != _curGround;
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
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        deactivateGear();
        _HasActive = false;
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
        ground.isGroundLock = false;
        return true;
    }

    bool onHeroMoveEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is not caller || _toMoveList.Count == 0) return false;
        _curGround = _toMoveList[0];
        _toMoveList.RemoveAt(0);
        if (_toMoveList.Count > 0 && tryMove(_toMoveList[0])) return false;
        _toMoveList.Clear();
        lockAllEmptyGround();
        return false;
    }

    bool OnHeroRevived(CommonEvent eventObj)
    {
        _toMoveList.Clear();
        lockAllEmptyGround();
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

    /// What it looks like: its clips for when it gets locked and unlocked.
    [Authored] readonly KeyframePlayer? _animation;
    [Authored] readonly string open = "open", close = "close";

    public MovementGroundRoot root { get; set; } = null!;

    public BaseActor GetAimTrigger() => _movementTrigger;
    public bool canMoveToGround(MovementGroundBody ground) => _canMoveToGroundArray.Contains(ground);
    public Vector2 getGroundStandPos() => _movementGround.Object.Place;

    /// Locked, it offers its switch. The one that is not is where the hero comes on foot.
    [field: Authored]
    public bool isGroundLock
    {
        get;
        set
        {
            lockOrUnlockGround(value);
            field = value;
        }
    } = true;

    public override void init()
    {
        base.init();
        _movementTrigger.init();
        _movementTrigger.onTriggerOpen += unlockTrigger;
        _movementGround.init();
        _animation?.Play(close);
        lockOrUnlockGround(isGroundLock);
    }

    public override void unInit()
    {
        base.unInit();
        _movementTrigger.onTriggerOpen -= unlockTrigger;
        _movementTrigger.unInit();
        _movementGround.unInit();
    }

    public void lockOrUnlockGround(bool isLock)
    {
        _movementTrigger.setEnable(isLock);
        if (isLock != isGroundLock) _animation?.Play(isLock ? open : close);
    }

    void unlockTrigger(TriggerGear trigger) => root.onUnlockTrigger(this);
}
