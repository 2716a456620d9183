namespace Vorlane;

/// <summary>A bug that creeps to where its target stood when the bug set off, and stays there until it dies. It leaps over gaps on the way.</summary>
public sealed class WriggleBug : BugEnemy
{
    const float GatherTime = .3f;
    const string StepEnd = "MoveEndEvent";

    /// <summary>The bug hops up to 2 world units aside, at 5 world units per second.</summary>
    protected override (float, float) hop => (2, 5);

    /// <summary>
    /// The visual effect of the bug's death, the seconds until the bug is removed (.25), and whether a sound of fire is added
    /// (false).
    /// </summary>
    protected override (VFXType, float, bool) death => (VFXType.EnemyDeath, .25f, false);

    /// <summary>Starts to creep to this position, step by step.</summary>
    protected override void DoMoveToTarget(Vector2 dstPos)
    {
        if (trySetPath(dstPos)) StartRoutine(CoStep());
    }

    IEnumerator<Wait> CoStep()
    {
        var next = moveAbility!.GetNextStepInfo();
        if (next.pathtype == TerrainsGraph.pathType.space) animation!.Play("hop");
        else
        {
            if (animation!.Playing()?.Clip != "move") animation.Play("move");
            yield return Wait.Seconds(GatherTime);
        }
        moveAbility.moveOneStep(next, StepEnd);
    }

    /// <summary>Called at the end of each move. If that was a step, starts the next one. callerInfo: tells which kind of move has ended.</summary>
    public override void onMoveEnd(string callerInfo)
    {
        if (callerInfo == StepEnd) StartRoutine(CoStep());
        else base.onMoveEnd(callerInfo);
    }
}
