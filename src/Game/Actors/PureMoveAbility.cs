using static Vorlane.TerrainsGraph;

namespace Vorlane;

/// Moves an actor straight to a point, or step after step along a way over the ground.
public class PureMoveAbility : BaseAbility
{
    public enum FaceDirection { none, left, right }
    public enum stepMeasure { duration, speed }
    public enum moveMethod { polyLine, curve, parabola }

    /// The longest step, and how long it takes: seconds, or units a second.
    public readonly record struct stepParam(float stepDist, float measureParam, stepMeasure stepmeasure);

    public readonly record struct stepInfo(Vector2 endPos, float duration, pathType pathtype);

    /// How a move runs. Offsets bend it: each moves one point between start and end to the side.
    public sealed record moveParam(moveMethod stepmethod = moveMethod.polyLine, Ease moveEase = Ease.Linear)
    {
        public float[] splitNodeOffsets = [];
    }

    StepPath? path;
    stepParam curStep;
    moveParam? groundMoveParam, spaceMoveParam = new(), curMoveParam;
    string endCallerInfo = "";
    bool sustainStep;

    public event Action<FaceDirection>? faceDirUpdateEvent;
    public event Action<stepInfo>? stepCallBackEvent;

    /// With the text of whoever asked for the move.
    public event Action<string>? moveEndEvent;

    /// The way a curved move goes at this moment.
    public Vector2 tangentVec { get; private set; }
    public bool inMoveing { get; private set; }
    public bool HasPathList => path is not null;
    public bool HasStepsLeft => path is { IsDone: false };

    SceneObject mover => owner?.Object ?? Object;

    public override void unInit()
    {
        stop();
        base.unInit();
    }

    public void setGroundMoveParam(moveParam? groundparam) => groundMoveParam = groundparam;
    public void setSpaceMoveParam(moveParam spaceparam) => spaceMoveParam = spaceparam;

    // ---- one move

    /// A move that runs already is not stopped.
    public void move(Vector3 endPos, float duration, string endCallerInfo)
    {
        inMoveing = true;
        this.endCallerInfo = endCallerInfo;
        float way = endPos.X - mover.Position2D.X;
        if (Math.Abs(way) > .01f) faceDirUpdateEvent?.Invoke(way > 0 ? FaceDirection.right : FaceDirection.left); // straight up or down turns nobody
        var param = curMoveParam ?? spaceMoveParam ?? new();
        curMoveParam = null; // chosen for one step only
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

    // ---- a way

    /// False without a way: the fault is logged, and the caller starts no step.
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

    public void setStepParm(stepParam stepParam) => curStep = stepParam;

    /// Walks to the end of the way and tells of the end once.
    public void stepTotal(string endCallerInfo)
    {
        sustainStep = true;
        step(endCallerInfo);
    }

    /// One step; true for the last.
    public bool step(string endCallerInfo) => moveOneStep(GetNextStepInfo(), endCallerInfo);

    /// Goes on along the way without moving yet.
    public stepInfo GetNextStepInfo()
    {
        var (end, kind) = path!.Next(curStep.stepDist);
        curMoveParam = kind == pathType.space ? spaceMoveParam : groundMoveParam;
        return new(end, 0, kind);
    }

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

    // ---- the end

    /// Nobody is told of an end.
    public void stop()
    {
        clear();
        App.Current.Tweens.Kill(mover);
    }

    public void clear()
    {
        clearStepPath();
        (groundMoveParam, spaceMoveParam) = (null, new());
    }

    public void clearStepPath() => (path, sustainStep, endCallerInfo) = (null, false, "");
}
