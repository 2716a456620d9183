namespace Vorlane;

/// <summary>A bug that creeps to where its target was, and stays there. It leaps over gaps on the way.</summary>
public sealed class WriggleBug : BugEnemy
{
    const float GatherTime = .3f;
    const string StepEnd = "MoveEndEvent";

    /// <summary>The bug hops up to 2 world units aside, at 5 world units per second.</summary>
    protected override (float, float) hop => (2, 5);

    /// <summary>The bug's death has no sound of fire, and the bug is removed after .25 seconds.</summary>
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

    /// <summary>Starts the next step when one has ended. Only the end of other moves raises actorMoveEndEvent.</summary>
    public override void onMoveEnd(string callerInfo)
    {
        if (callerInfo == StepEnd) StartRoutine(CoStep());
        else base.onMoveEnd(callerInfo);
    }
}
