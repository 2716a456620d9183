namespace Vorlane;

/// <summary>
/// A bug that either flies straight through its target, or moves over the ground in steps that are timed by events of its animation.
/// </summary>
public sealed class SplitBugEnemy : BugEnemy
{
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

    protected override (float, float) hop => (3, 15);
    protected override (VFXType, float, bool) death => (VFXType.EnemyBugDeath3, .05f, true);

    public override void init()
    {
        isFlying = false;
        animation!.EventReached += onAnimationEvent;
        base.init();
    }

    public override void unInit()
    {
        animation!.EventReached -= onAnimationEvent;
        base.unInit();
    }

    protected override Vector2 hopEnd(Vector2 place, Vector2 ground) =>
        _MoveType == MoveType.Fly ? new(ground.X, place.Y + HoverHeight) : ground;

    protected override void DoMoveToTarget(Vector2 dstPos)
    {
        if (_MoveType == MoveType.Fly)
        {
            animation!.Play("move");
            isFlying = true;
            var beyond = dstPos + Utils.Direction(getFootPos(), dstPos) * FlightBeyond;
            moveAbility!.move(new(beyond, 0), FlightTime / speedScale, FlightEnd);
        }
        else if (findWay(dstPos) && animation!.Playing()?.Clip != "move")
        {
            var gait = animation.Play("move");
            if (_MoveDuration01 > 0) gait.Speed = gait.Length * speedScale / _MoveDuration01;
            else App.Current.Journal.Error(StringHelper.Format("{0} _MoveDuration01需要大于0!", Object.Name));
            if (GetSkeletonEventData("move", _MoveEventName01, animation) is null)
                App.Current.Journal.Error($"{Object.Name} never steps: its motion has no '{_MoveEventName01}'");
        }
    }

    /// <summary>Returns the event of this name in an animation, or null.</summary>
    public static ClipEvent? GetSkeletonEventData(string animationName, string eventName, Figure skeletonAnimation) =>
        skeletonAnimation.FindEvent(animationName, eventName);

    void onAnimationEvent(string name)
    {
        if (name != _MoveEventName01 && name != _MoveEventName02 || !moveAbility!.HasPathList || moveAbility.inMoveing) return;
        moveAbility.setStepParm(new(mainConfig.stepRange, _MoveDuration01 / speedScale, PureMoveAbility.stepMeasure.duration));
        moveAbility.step("");
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        if (callerInfo == FlightEnd) DoDie();
        else if (_IsTrackTarget) MoveAttack();
    }

    // A flight continues beyond the target, where it may hit the ground.
    protected override void Update()
    {
        if (isFlying && hasInit && Ground.HighestAt(Object.Position2D.X) > Object.Position2D.Y) DoDie();
    }
}
