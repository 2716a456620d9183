using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Platforms that the hero jumps between. When the player hits the switch of a platform, she jumps there if it can be reached
/// from where she stands.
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
    /// <summary>Returns the platform on which the hero stands, or null if none was free at the start.</summary>
    public MovementGroundBody? getCurrentGround() => curGround;

    /// <summary>Returns the platform that the hero is jumping to, or null if she isn't jumping.</summary>
    public MovementGroundBody? getNextGround() => toMoveList.FirstOrDefault();

    /// <summary>Returns for each platform the position at which the hero stands on it.</summary>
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

    /// <summary>Returns the switches of all platforms but the hero's, or null while the mechanism is inactive.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() =>
        hasActive ? [.. allGround.Where(ground => ground != curGround).Select(static ground => ground.GetAimTrigger())] : null;

    /// <summary>Prepares the platforms. Their switches stay disabled until the mechanism is activated.</summary>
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

    /// <summary>Enables the switches of all platforms but the one on which the hero stands.</summary>
    public override void activateGear()
    {
        hasActive = true;
        lockAllEmptyGround();
    }

    /// <summary>
    /// Disables all switches, but only until the next jump enables them again. The script step of the same name disables them for
    /// good.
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

    /// <summary>Script step: enables the switches, and keeps the hero facing right.</summary>
    public void activateGear(DirectorTask task)
    {
        activateGear();
        GamePlay.instance!.hero?.lockRightFaceDir();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: disables all switches for good, and lets the hero turn again.</summary>
    public void deactivateGear(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall);
        deactivateGear();
        hasActive = false;
        GamePlay.instance!.hero?.unLockFaceDir();
        task.onSubTaskComplete();
    }

    // ---- jumps

    /// <summary>Called when the switch of a platform is hit. The hero jumps there if she can, or after her current jump.</summary>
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

/// <summary>A platform of a MovementGroundRoot, with its switch.</summary>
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

    /// <summary>Returns the switch, at which strokes aim.</summary>
    public BaseActor GetAimTrigger() => movementTrigger;
    /// <summary>Returns whether the hero can jump from this platform to the other one.</summary>
    public bool canMoveToGround(MovementGroundBody ground) => canMoveToGroundArray.Contains(ground);
    /// <summary>Returns where the hero stands on the platform.</summary>
    public Vector2 getGroundStandPos() => movementGround.Object.Position2D;

    /// <summary>
    /// True while the switch of the platform can be hit, so that the hero can be sent there. At the start, false marks the
    /// platform that she enters on foot.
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

    /// <summary>Prepares the switch and the ground.</summary>
    public override void init()
    {
        base.init();
        movementTrigger.init();
        movementTrigger.onTriggerOpen += unlockTrigger;
        movementGround.init();
        animation?.Play(close);
        lockOrUnlockGround(isGroundLock);
    }

    /// <summary>Takes the switch and the ground out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        movementTrigger.onTriggerOpen -= unlockTrigger;
        movementTrigger.unInit();
        movementGround.unInit();
    }

    /// <summary>Enables the switch (true) or disables it, and plays the matching clip. Doesn't change isGroundLock.</summary>
    public void lockOrUnlockGround(bool isLock)
    {
        movementTrigger.setEnable(isLock);
        if (isLock != isGroundLock) animation?.Play(isLock ? open : close);
    }

    void unlockTrigger(TriggerGear trigger) => root.onUnlockTrigger(this);
}
