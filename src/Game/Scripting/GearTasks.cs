namespace Vorlane;

/// Sets a mechanism going and waits until it has done its work. With a crossroads the level ends.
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

/// The player works it.
public sealed class WaitGearTask : GearTask
{
    /// Seconds for the hero to leave by the exit that was chosen.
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
        eventHelper.fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(null)); // she stands
        yield return Wait.Seconds(.1f);
        taskFinished();
    }
}

/// It works by itself.
public sealed class DoGearTask : GearTask
{
    public override void doTask() => debugDoTask();
}

/// The player works it, and the level goes on whatever it is.
public sealed class TriggerGearTask : GearTask
{
    public override bool isMazeTask() => false;
}
