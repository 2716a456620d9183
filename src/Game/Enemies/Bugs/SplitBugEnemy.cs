namespace Vorlane;

/// A bug that flies right through its target, or comes over the ground in steps that its motion beats out.
public sealed class SplitBugEnemy : BugEnemy
{
    public enum MoveType { Fly, Jump, Wriggle }

    const float FlightTime = 6.5f, FlightBeyond = 50, HoverHeight = 2;
    const string FlightEnd = "MoveEndDie";

    /// Where its motion makes a step.
    [Authored] readonly string _MoveEventName01 = "Step", _MoveEventName02 = "";

    [Authored] readonly MoveType _MoveType;

    /// Seconds of one step.
    [Authored] readonly float _MoveDuration01 = .5f;

    /// Off, it goes to where its target was.
    [Authored] readonly bool _IsTrackTarget = true;

    bool isFlying;

    protected override (float, float) hop => (3, 15);
    protected override (VFXType, float, bool) death => (VFXType.EnemyBugDeath3, .05f, true);

    public override void init()
    {
        isFlying = false;
        animation!.Happened += onAnimationEvent;
        base.init();
    }

    public override void unInit()
    {
        animation!.Happened -= onAnimationEvent;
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

    /// When in a motion something happens.
    public static ClipEvent? GetSkeletonEventData(string animationName, string eventName, Figure skeletonAnimation) =>
        skeletonAnimation.EventOf(animationName, eventName);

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

    /// Beyond its target a flight may lead into the ground.
    protected override void Update()
    {
        if (isFlying && hasInit && Ground.HighestAt(Object.Position2D.X) > Object.Position2D.Y) DoDie();
    }
}
