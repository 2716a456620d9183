namespace Vorlane;

/// <summary>A bug that flies straight through its target, or moves over the ground in steps that are timed by its animation.</summary>
public sealed class SplitBugEnemy : BugEnemy
{
    /// <summary>How the bug moves. Fly ignores the ground; Jump and Wriggle behave alike.</summary>
    public enum MoveType { Fly, Jump, Wriggle }

    const float FlightTime = 6.5f, FlightBeyond = 50, HoverHeight = 2;
    const string FlightEnd = "MoveEndDie";

    // Events of the animation at which a step begins.
    [Authored] readonly string _MoveEventName01 = "Step", _MoveEventName02 = "";

    [Authored] readonly MoveType _MoveType;

    // Duration of a step, in seconds.
    [Authored] readonly float _MoveDuration01 = .5f;

    // Whether the bug follows its target. If false, it goes to where the target was.
    [Authored] readonly bool _IsTrackTarget = true;

    bool isFlying;

    /// <summary>How far the bug hops to either side, in world units (3), and its speed meanwhile, in world units per second (15).</summary>
    protected override (float, float) hop => (3, 15);

    /// <summary>
    /// The visual effect of the bug's death, the seconds until the bug is removed (.05), and whether a sound of fire is added
    /// (true).
    /// </summary>
    protected override (VFXType, float, bool) death => (VFXType.EnemyBugDeath3, .05f, true);

    /// <summary>Puts the bug into play and subscribes to the events of its animation, which start its steps.</summary>
    public override void init()
    {
        isFlying = false;
        animation!.EventReached += onAnimationEvent;
        base.init();
    }

    /// <summary>Takes the bug out of play and stops listening to its animation.</summary>
    public override void unInit()
    {
        animation!.EventReached -= onAnimationEvent;
        base.unInit();
    }

    /// <summary>Returns where the hop ends: above the ground for a flying bug, on the ground for others.</summary>
    protected override Vector2 hopEnd(Vector2 position, Vector2 ground) =>
        _MoveType == MoveType.Fly ? new(ground.X, position.Y + HoverHeight) : ground;

    /// <summary>Starts to walk to this position. A flying bug flies through it and far beyond instead.</summary>
    protected override void DoMoveToTarget(Vector2 dstPos)
    {
        if (_MoveType == MoveType.Fly)
        {
            animation!.Play("move");
            isFlying = true;
            var beyond = dstPos + Utils.Direction(getFootPos(), dstPos) * FlightBeyond;
            moveAbility!.move(new(beyond, 0), FlightTime / speedScale, FlightEnd);
        }
        else if (trySetPath(dstPos) && animation!.Playing()?.Clip != "move")
        {
            var gait = animation.Play("move");
            if (_MoveDuration01 > 0) gait.Speed = gait.Length * speedScale / _MoveDuration01;
            else App.Current.Journal.Error(StringHelper.Format("{0} _MoveDuration01需要大于0!", Object.Name));
            if (GetSkeletonEventData("move", _MoveEventName01, animation) is null)
                App.Current.Journal.Error($"{Object.Name} can't walk: its clip 'move' has no event '{_MoveEventName01}'");
        }
    }

    /// <summary>Returns the event eventName of the animation animationName, or null if there is none.</summary>
    public static ClipEvent? GetSkeletonEventData(string animationName, string eventName, Figure skeletonAnimation) =>
        skeletonAnimation.FindEvent(animationName, eventName);

    void onAnimationEvent(string name)
    {
        if (name != _MoveEventName01 && name != _MoveEventName02 || !moveAbility!.HasPathList || moveAbility.inMoveing) return;
        moveAbility.setStepParm(new(mainConfig.stepRange, _MoveDuration01 / speedScale, PureMoveAbility.stepMeasure.duration));
        moveAbility.step("");
    }

    /// <summary>
    /// Lets the bug die if this was the end of its flight. After a step on the ground, sets a new path to the target, unless
    /// content forbids that. callerInfo: the label that the move was started with.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        if (callerInfo == FlightEnd) DoDie();
        else if (_IsTrackTarget) MoveAttack();
    }

    /// <summary>Lets a flying bug die when it hits the ground.</summary>
    protected override void Update()
    {
        if (isFlying && hasInit && Ground.HighestAt(Object.Position2D.X) > Object.Position2D.Y) DoDie();
    }
}
