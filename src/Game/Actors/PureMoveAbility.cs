using static Vorlane.TerrainsGraph;

namespace Vorlane;

/// <summary>Moves an actor straight to a point, or step by step along a path over the ground.</summary>
public class PureMoveAbility : BaseAbility
{
    /// <summary>The direction that an actor faces or turns to.</summary>
    public enum FaceDirection { none, left, right }

    /// <summary>How the pace of a step is given: as seconds for each step, or as world units per second.</summary>
    public enum stepMeasure { duration, speed }

    /// <summary>
    /// The shape of a move: a straight line (polyLine), or a curve through the points that moveParam.splitNodeOffsets defines.
    /// curve and parabola don't differ.
    /// </summary>
    public enum moveMethod { polyLine, curve, parabola }

    /// <summary>
    /// How an actor walks along a path, step by step. stepDist: maximum length of a step, in world units. stepmeasure: whether
    /// measureParam is the duration of each step in seconds, or the speed in world units per second.
    /// </summary>
    public readonly record struct stepParam(float stepDist, float measureParam, stepMeasure stepmeasure);

    /// <summary>One step along a path: where it ends, how many seconds it takes (0 if not known yet), and whether it is a walk or a jump.</summary>
    public readonly record struct stepInfo(Vector2 endPos, float duration, pathType pathtype);

    /// <summary>The shape of a move, straight or curved, and its easing.</summary>
    public sealed record moveParam(moveMethod stepmethod = moveMethod.polyLine, Ease moveEase = Ease.Linear)
    {
        /// <summary>
        /// Bends the path of the move. Each value stands for one point of the path: how far that point is above the straight
        /// line, in world units, or below it if negative. The points are evenly spaced.
        /// </summary>
        public float[] splitNodeOffsets = [];
    }

    StepPath? path;
    stepParam curStep;
    moveParam? groundMoveParam, spaceMoveParam = new(), curMoveParam;
    string endCallerInfo = "";
    bool sustainStep;

    /// <summary>Raised when a move begins that leads to the left or to the right.</summary>
    public event Action<FaceDirection>? faceDirUpdateEvent;

    /// <summary>Raised when a step along a path begins.</summary>
    public event Action<stepInfo>? stepCallBackEvent;

    /// <summary>
    /// Raised when the actor has arrived at the end of a move, with the text that was passed when the move was started. Not
    /// raised if the move was stopped.
    /// </summary>
    public event Action<string>? moveEndEvent;

    /// <summary>The current direction of a curved move, of length 1. Isn't updated by straight moves.</summary>
    public Vector2 tangentVec { get; private set; }

    /// <summary>True from the start of a move until it arrives or is stopped.</summary>
    public bool inMoveing { get; private set; }

    /// <summary>True if a path is set, even if the actor has walked to its end.</summary>
    public bool HasPathList => path is not null;

    /// <summary>True while the path continues beyond the current step.</summary>
    public bool HasStepsLeft => path is { IsDone: false };

    SceneObject mover => owner?.Object ?? Object;

    /// <summary>Stops the current move and detaches the ability from its actor.</summary>
    public override void unInit()
    {
        stop();
        base.unInit();
    }

    /// <summary>
    /// Sets the shape and easing of walks, until stop or clear is called. With null, walks use the shape and easing that
    /// setSpaceMoveParam has set for jumps.
    /// </summary>
    public void setGroundMoveParam(moveParam? groundparam) => groundMoveParam = groundparam;

    /// <summary>Sets the shape and easing of jumps, and of moves without a path, until stop or clear is called.</summary>
    public void setSpaceMoveParam(moveParam spaceparam) => spaceMoveParam = spaceparam;

    // ---- single moves

    /// <summary>
    /// Moves the actor to endPos within duration seconds. Then moveEndEvent is raised with the text endCallerInfo. If the actor
    /// may still be moving, call stop first: this method doesn't end the earlier move.
    /// </summary>
    public void move(Vector3 endPos, float duration, string endCallerInfo)
    {
        inMoveing = true;
        this.endCallerInfo = endCallerInfo;
        float dx = endPos.X - mover.Position2D.X;
        if (Math.Abs(dx) > .01f) faceDirUpdateEvent?.Invoke(dx > 0 ? FaceDirection.right : FaceDirection.left); // no turn for vertical moves
        var param = curMoveParam ?? spaceMoveParam ?? new();
        curMoveParam = null; // applies to a single step
        var tween = param.stepmethod == moveMethod.polyLine ? mover.MoveTo(endPos, duration) : moveCurved(endPos, duration, param);
        tween.Ease(param.moveEase).InPhysicsStep().OnComplete(moveComplete);
    }

    Tween moveCurved(Vector3 endPos, float duration, moveParam param)
    {
        var before = mover.Position2D;
        var points = Utils.GeneratePathNode(before, new(endPos.X, endPos.Y), param.splitNodeOffsets);
        return mover.MoveAlong([.. points.Skip(1)], duration).OnStep(() =>
        {
            if (mover.Position2D != before) tangentVec = Vector2.Normalize(mover.Position2D - before);
            before = mover.Position2D;
        });
    }

    void moveComplete()
    {
        inMoveing = false;
        if (sustainStep && path is { IsDone: false })
        {
            step(endCallerInfo);
            return;
        }
        sustainStep = false;
        moveEndEvent?.Invoke(endCallerInfo);
    }

    // ---- paths

    /// <summary>
    /// Sets the path for the following steps and teleports the actor to its start. Returns false if pathList is null or empty:
    /// then don't call step. stepparam: the length of the steps, and their duration or speed.
    /// </summary>
    public bool setStepPathParam(List<GraphPathFind.pathPoint>? pathList, stepParam stepparam)
    {
        clearStepPath();
        curStep = stepparam;
        if (pathList is not { Count: > 0 })
        {
            string level = GameManager.Instance.CurJumpLevel.ToString();
            NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "PureMoveAbility", level);
            App.Current.Journal.Error(StringHelper.Format("PathList is null! {0}  level:{1}", mover.Name, level));
            return false;
        }
        path = new StepPath(pathList);
        mover.Position = new(pathList[0].startPoint, 0);
        return true;
    }

    /// <summary>Changes the maximum length of the next steps, and their duration or speed.</summary>
    public void setStepParm(stepParam stepParam) => curStep = stepParam;

    /// <summary>
    /// Starts to walk to the end of the path, in steps without pauses. moveEndEvent is raised only once, at the end, with the
    /// text endCallerInfo. Only call this while a path is set.
    /// </summary>
    public void stepTotal(string endCallerInfo)
    {
        sustainStep = true;
        step(endCallerInfo);
    }

    /// <summary>
    /// Starts one step along the path. Returns true if it is the last one. At the end of the step, moveEndEvent is raised with
    /// the text endCallerInfo. Only call this while a path is set.
    /// </summary>
    public bool step(string endCallerInfo) => moveOneStep(GetNextStepInfo(), endCallerInfo);

    /// <summary>
    /// Takes the next step from the path and returns it, without moving the actor. Despite the name, each call advances along the
    /// path. Pass the result to moveOneStep, which sets the duration and moves the actor.
    /// </summary>
    public stepInfo GetNextStepInfo()
    {
        var (end, kind) = path!.Next(curStep.stepDist);
        curMoveParam = kind == pathType.space ? spaceMoveParam : groundMoveParam;
        return new(end, 0, kind);
    }

    /// <summary>
    /// Moves the actor by one step, which GetNextStepInfo has returned. Returns true if it is the last one of the path. At the
    /// end of the step, moveEndEvent is raised with the text endCallerInfo.
    /// </summary>
    public bool moveOneStep(stepInfo info, string endCallerInfo)
    {
        float duration = curStep.stepmeasure == stepMeasure.speed
            ? Vector2.Distance(mover.Position2D, info.endPos) / curStep.measureParam
            : curStep.measureParam;
        bool isLast = path?.IsDone == true;
        move(new(info.endPos, 0), duration, endCallerInfo);
        stepCallBackEvent?.Invoke(info with { duration = duration });
        return isLast;
    }

    // ---- stopping

    /// <summary>
    /// Stops the actor where it is, without raising moveEndEvent. Also ends all other tweens of its object, and forgets the path
    /// and what setGroundMoveParam and setSpaceMoveParam have set.
    /// </summary>
    public void stop()
    {
        clear();
        inMoveing = false;
        App.Current.Tweens.Kill(mover);
    }

    /// <summary>
    /// Forgets the path and what setGroundMoveParam and setSpaceMoveParam have set. The actor still finishes the step that has
    /// begun.
    /// </summary>
    public void clear()
    {
        clearStepPath();
        (groundMoveParam, spaceMoveParam) = (null, new());
    }

    /// <summary>Forgets the path. The actor still finishes the step that has begun.</summary>
    public void clearStepPath() => (path, sustainStep, endCallerInfo) = (null, false, "");
}
