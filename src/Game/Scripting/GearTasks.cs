namespace Vorlane;

/// <summary>
/// Base class for tasks that activate a gear and wait until it is completed. If the gear is a MazeStone, a crossroads, the level ends.
/// </summary>
public abstract class GearTask : BaseTask
{
    [Authored(Main = true)] protected readonly BaseGearRoot taskGearRoot = null!;

    public override bool isMazeTask() => taskGearRoot is MazeStone;
    public override bool needsWideView => true;

    public override void init() => taskGearRoot.onGearCompleteEvent += onGearComplete;

    public override void unInit()
    {
        base.unInit();
        taskGearRoot.onGearCompleteEvent -= onGearComplete;
    }

    public override void doTask()
    {
        if (taskGearRoot.isCompleted) taskFinished();
        else taskGearRoot.activateGear();
    }

    public override void debugDoTask()
    {
        taskGearRoot.activateGear();
        taskGearRoot.doGearAuto();
    }

    protected virtual void onGearComplete(BaseGearRoot gear) => taskFinished();

    protected override void afterFinish() => taskGearRoot.deactivateGear();
}

/// <summary>Waits until the player has completed a gear.</summary>
public sealed class WaitGearTask : GearTask
{
    /// <summary>Seconds that the hero has for leaving through the chosen exit.</summary>
    [Authored] readonly float waitFinishedTime = 1;

    public override void doTask()
    {
        base.doTask();
        if (P_TaskState == TaskState.finished || taskGearRoot is not MazeStone stone) return;
        if (stone.isAutoOpen()) stone.doGearAuto();
        else eventHelper.fireEvent(CommonEvent.ID.onResumeMetronome);
    }

    protected override void onGearComplete(BaseGearRoot gear)
    {
        if (gear is MazeStone stone) StartRoutine(leave(stone));
        else taskFinished();
    }

    IEnumerator<Wait> leave(MazeStone stone)
    {
        stone.leadHeroOut();
        yield return Wait.Seconds(1);
        if (stone.isTransAni()) hero?.transmitHero();
        yield return Wait.Seconds(waitFinishedTime);
        eventHelper.fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(null)); // stops the hero
        yield return Wait.Seconds(.1f);
        taskFinished();
    }
}

/// <summary>Completes a gear without the player.</summary>
public sealed class DoGearTask : GearTask
{
    public override void doTask() => debugDoTask();
}

/// <summary>Waits until the player has completed a gear. The level continues, even after a MazeStone.</summary>
public sealed class TriggerGearTask : GearTask
{
    public override bool isMazeTask() => false;
}
