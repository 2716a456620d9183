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
    /// The shape of a move. polyLine: straight. curve and parabola are the same: a curve through the points that splitNodeOffsets
    /// defines.
    /// </summary>
    public enum moveMethod { polyLine, curve, parabola }

    /// <summary>
    /// How an actor walks along a path. stepDist: the longest distance of one step, in world units. measureParam: its pace, in
    /// seconds per step or in world units per second, as stepmeasure says.
    /// </summary>
    public readonly record struct stepParam(float stepDist, float measureParam, stepMeasure stepmeasure);

    /// <summary>One step along a path: where it ends, how many seconds it takes (0 if not known yet), and whether it is a walk or a jump.</summary>
    public readonly record struct stepInfo(Vector2 endPos, float duration, pathType pathtype);

    /// <summary>The shape and easing of a move. If not polyLine, splitNodeOffsets bend its path.</summary>
    public sealed record moveParam(moveMethod stepmethod = moveMethod.polyLine, Ease moveEase = Ease.Linear)
    {
        /// <summary>Curves the path: each value raises one point between start and end above the straight line, in world units.</summary>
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

    /// <summary>Sets the shape of walks. Null uses the one for jumps.</summary>
    public void setGroundMoveParam(moveParam? groundparam) => groundMoveParam = groundparam;

    /// <summary>Sets the shape of jumps, and of moves without a path.</summary>
    public void setSpaceMoveParam(moveParam spaceparam) => spaceMoveParam = spaceparam;

    // ---- single moves

    /// <summary>
    /// Starts to move the actor to a point, where it arrives after these seconds. Then moveEndEvent is raised with the text
    /// endCallerInfo. Doesn't end a move that is already running.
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
    /// Sets the path for the following steps and moves the actor to its start at once. Returns false, and logs an error, if there
    /// is no path: step must not be called then.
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

    /// <summary>Changes the length and pace of the next steps.</summary>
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
    /// Starts one step along the path. Returns true if it is the last one. When the actor arrives, moveEndEvent is raised with
    /// the text endCallerInfo. Only call this while a path is set.
    /// </summary>
    public bool step(string endCallerInfo) => moveOneStep(GetNextStepInfo(), endCallerInfo);

    /// <summary>
    /// Advances along the path by one step and returns where that step ends. Doesn't move the actor: pass the result to
    /// moveOneStep, which also determines the duration.
    /// </summary>
    public stepInfo GetNextStepInfo()
    {
        var (end, kind) = path!.Next(curStep.stepDist);
        curMoveParam = kind == pathType.space ? spaceMoveParam : groundMoveParam;
        return new(end, 0, kind);
    }

    /// <summary>
    /// Moves the actor by a step that GetNextStepInfo has returned, at the current pace. Returns true if it is the last one of
    /// the path. When the actor arrives, moveEndEvent is raised with the text endCallerInfo.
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
    /// and the shapes that were set for walks and jumps.
    /// </summary>
    public void stop()
    {
        clear();
        inMoveing = false;
        App.Current.Tweens.Kill(mover);
    }

    /// <summary>
    /// Forgets the path, and the shapes that were set for walks and jumps. A step that has begun continues to its end, but
    /// moveEndEvent is then raised with an empty text.
    /// </summary>
    public void clear()
    {
        clearStepPath();
        (groundMoveParam, spaceMoveParam) = (null, new());
    }

    /// <summary>Forgets the path. A step that has begun continues to its end, but moveEndEvent is then raised with an empty text.</summary>
    public void clearStepPath() => (path, sustainStep, endCallerInfo) = (null, false, "");
}
