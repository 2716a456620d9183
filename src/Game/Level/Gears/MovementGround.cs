using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Platforms that the hero jumps between. When the player hits the switch of a platform, she jumps there, if she can reach it
/// from her platform. This mechanism is never completed.
/// </summary>
public sealed class MovementGroundRoot : BaseGearRoot
{
    const string caller = "moveG";

    // The destination of the current jump, then those of the next ones.
    readonly List<MovementGroundBody> toMoveList = [];
    readonly EventHelper eventHelper = new();
    List<MovementGroundBody> allGround = [];
    MovementGroundBody? curGround;
    bool hasActive;

    /// <summary>Always movementGround.</summary>
    public override GearRootType gearRootType => GearRootType.movementGround;

    /// <summary>
    /// Returns the platform on which the hero stands. While she jumps, returns the platform that she has left. Null if no
    /// platform was marked as the first one.
    /// </summary>
    public MovementGroundBody? getCurrentGround() => curGround;

    /// <summary>Returns the platform that the hero is jumping to, or null if she isn't jumping.</summary>
    public MovementGroundBody? getNextGround() => toMoveList.FirstOrDefault();

    /// <summary>Returns for each platform the position in the world at which the hero stands on it.</summary>
    public List<Vector2> getGroundBodyPos() => allGround.ConvertAll(static ground => ground.getGroundStandPos());

    /// <summary>Returns a random platform other than this one. Throws if there is no other.</summary>
    public MovementGroundBody getRandomGroundExcept(MovementGroundBody ground)
    {
        if (allGround.Count < 2) throw new InvalidOperationException($"{this} has no platform besides {ground}.");
        while (true)
        {
            int index = App.Current.Random.Range(0, allGround.Count);
            ZLog.log("随机：", index.ToString());
            if (allGround[index] != ground) return allGround[index];
        }
    }

    /// <summary>
    /// Returns the targets for the player's strokes: the switches of all platforms except the hero's. Null while the mechanism
    /// isn't active.
    /// </summary>
    public override HashSet<BaseActor>? getWeaknessPoint() =>
        hasActive ? [.. allGround.Where(ground => ground != curGround).Select(static ground => ground.GetAimTrigger())] : null;

    /// <summary>Puts the platforms into play. Their switches can be hit only after activateGear.</summary>
    public override void init()
    {
        base.init();
        allGround = Object.GetAllInChildren<MovementGroundBody>();
        foreach (var ground in allGround)
        {
            ground.root = this;
            ground.init();
            if (!ground.isGroundLock) curGround = ground;
        }
        eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        eventHelper.addListener(ID.OnHeroRevived, OnHeroRevived);
        deactivateGear();
        canBeAimingAt = true;
    }

    /// <summary>Takes all platforms out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var ground in allGround) ground.unInit();
        eventHelper.removeAllListener();
    }

    /// <summary>Lets the player hit the switches of all platforms except the hero's.</summary>
    public override void activateGear()
    {
        hasActive = true;
        lockAllEmptyGround();
    }

    /// <summary>
    /// Despite its name, disables the switches of the platforms only until the hero's next jump has ended. To disable them for
    /// good, call the overload with a DirectorTask.
    /// </summary>
    public override void deactivateGear()
    {
        foreach (var ground in allGround) ground.isGroundLock = false;
    }

    void lockAllEmptyGround()
    {
        if (!hasActive) return;
        foreach (var ground in allGround) ground.isGroundLock = ground != curGround;
    }

    // ---- steps of level scripts

    /// <summary>Script step: lets the player hit the switches, and keeps the hero facing right.</summary>
    public void activateGear(DirectorTask task)
    {
        activateGear();
        GamePlay.instance!.hero?.lockRightFaceDir();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: disables all switches for good. The hero, whom activateGear has kept facing right, can turn again.</summary>
    public void deactivateGear(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        deactivateGear();
        hasActive = false;
        GamePlay.instance!.hero?.unLockFaceDir();
        task.onSubTaskComplete();
    }

    // ---- jumps

    /// <summary>
    /// Called when the switch of the platform dst is hit. The hero jumps there at once, or after her current jump. Does nothing
    /// if she can't reach the platform.
    /// </summary>
    public void onUnlockTrigger(MovementGroundBody dst)
    {
        if (toMoveList.Count > 0 || tryMove(dst)) toMoveList.Add(dst);
    }

    bool tryMove(MovementGroundBody ground)
    {
        if (curGround?.canMoveToGround(ground) != true) return false;
        eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(ground.getGroundStandPos(), caller, isMoveMentJump: true));
        ground.isGroundLock = false;
        return true;
    }

    bool onHeroMoveEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is not caller || toMoveList.Count == 0) return false;
        curGround = toMoveList[0];
        toMoveList.RemoveAt(0);
        if (toMoveList.Count > 0 && tryMove(toMoveList[0])) return false;
        toMoveList.Clear();
        lockAllEmptyGround();
        return false;
    }

    bool OnHeroRevived(CommonEvent eventObj)
    {
        toMoveList.Clear();
        lockAllEmptyGround();
        return false;
    }
}

/// <summary>
/// A platform that the hero jumps to when a sword of the player hits the platform's switch. Several platforms together form a
/// MovementGroundRoot.
/// </summary>
public sealed class MovementGroundBody : BaseActor
{
    [Authored] readonly TriggerGear movementTrigger = null!;
    [Authored] readonly GroundGear movementGround = null!;

    /// <summary>The platforms that the hero can jump to from this one.</summary>
    [Authored(Main = true)] readonly MovementGroundBody[] canMoveToGroundArray = [];

    [Authored] readonly KeyframePlayer? animation;

    /// <summary>Clips that are played when the platform gets locked (open) and unlocked (close).</summary>
    [Authored] readonly string open = "open", close = "close";

    /// <summary>The mechanism that the platform belongs to.</summary>
    public MovementGroundRoot root { get; set; } = null!;

    /// <summary>Returns the switch of the platform, at which strokes aim.</summary>
    public BaseActor GetAimTrigger() => movementTrigger;

    /// <summary>Returns whether the hero can jump from this platform to the given one.</summary>
    public bool canMoveToGround(MovementGroundBody ground) => canMoveToGroundArray.Contains(ground);

    /// <summary>Returns the position in the world at which the hero stands on the platform.</summary>
    public Vector2 getGroundStandPos() => movementGround.Object.Position2D;

    /// <summary>
    /// Despite its name, true if the player can hit the platform's switch, to send the hero there. In content, false marks the
    /// platform on which she stands first.
    /// </summary>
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

    /// <summary>Puts the platform and its switch into play.</summary>
    public override void init()
    {
        base.init();
        movementTrigger.init();
        movementTrigger.onTriggerOpen += unlockTrigger;
        movementGround.init();
        animation?.Play(close);
        lockOrUnlockGround(isGroundLock);
    }

    /// <summary>Takes the platform and its switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        movementTrigger.onTriggerOpen -= unlockTrigger;
        movementTrigger.unInit();
        movementGround.unInit();
    }

    /// <summary>Despite the names, true enables the platform's switch, and false disables it. Don't call this: set isGroundLock instead.</summary>
    public void lockOrUnlockGround(bool isLock)
    {
        movementTrigger.setEnable(isLock);
        if (isLock != isGroundLock) animation?.Play(isLock ? open : close);
    }

    void unlockTrigger(TriggerGear trigger) => root.onUnlockTrigger(this);
}
