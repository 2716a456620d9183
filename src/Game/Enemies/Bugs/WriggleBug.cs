namespace Vorlane;

/// <summary>A bug that creeps to where its target was, and leaps over gaps on the way.</summary>
public sealed class WriggleBug : BugEnemy
{
    const float GatherTime = .3f;
    const string StepEnd = "MoveEndEvent";

    protected override (float, float) hop => (2, 5);
    protected override (VFXType, float, bool) death => (VFXType.EnemyDeath, .25f, false);

    protected override void DoMoveToTarget(Vector2 dstPos)
    {
        if (findWay(dstPos)) StartRoutine(CoStep());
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

    public override void onMoveEnd(string callerInfo)
    {
        if (callerInfo == StepEnd) StartRoutine(CoStep());
        else base.onMoveEnd(callerInfo);
    }
}
