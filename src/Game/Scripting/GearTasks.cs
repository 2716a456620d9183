namespace Vorlane;

/// <summary>
/// Base class for tasks that activate a mechanism of the level and wait until it is completed. If the mechanism is a crossroads
/// (MazeStone), the level ends then.
/// </summary>
public abstract class GearTask : BaseTask
{
    /// <summary>The mechanism that the task waits for.</summary>
    [Authored(Main = true)] protected readonly BaseGearRoot taskGearRoot = null!;

    /// <summary>Returns whether the mechanism is a crossroads, after which the level ends.</summary>
    public override bool isMazeTask() => taskGearRoot is MazeStone;

    /// <summary>Always true: the player has to see the mechanism.</summary>
    public override bool needsWideView => true;

    /// <summary>Subscribes to the completion of the mechanism.</summary>
    public override void init() => taskGearRoot.onGearCompleteEvent += onGearComplete;

    /// <summary>Ends the subscription to the mechanism.</summary>
    public override void unInit()
    {
        base.unInit();
        taskGearRoot.onGearCompleteEvent -= onGearComplete;
    }

    /// <summary>Activates the mechanism. If it is completed already, the task finishes at once.</summary>
    public override void doTask()
    {
        if (taskGearRoot.isCompleted) taskFinished();
        else taskGearRoot.activateGear();
    }

    /// <summary>Activates the mechanism and operates it without the player. The task finishes when the mechanism is completed.</summary>
    public override void debugDoTask()
    {
        taskGearRoot.activateGear();
        taskGearRoot.doGearAuto();
    }

    /// <summary>Called when the mechanism is completed. Finishes the task.</summary>
    protected virtual void onGearComplete(BaseGearRoot gear) => taskFinished();

    /// <summary>Deactivates the mechanism.</summary>
    protected override void afterFinish() => taskGearRoot.deactivateGear();
}

/// <summary>Waits until the player has completed a mechanism, such as a bridge or a crossroads.</summary>
public sealed class WaitGearTask : GearTask
{
    /// <summary>Seconds that the hero has for leaving through the chosen exit, after the first second.</summary>
    [Authored] readonly float waitFinishedTime = 1;

    /// <summary>Activates the mechanism, so that the player can operate it.</summary>
    public override void doTask()
    {
        base.doTask();
        if (P_TaskState == TaskState.finished || taskGearRoot is not MazeStone stone) return;
        if (stone.isAutoOpen()) stone.doGearAuto();
        else eventHelper.fireEvent(CommonEvent.ID.onResumeMetronome);
    }

    /// <summary>Finishes the task. At a crossroads the hero first leaves through the chosen exit.</summary>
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

/// <summary>Activates a mechanism and operates it without the player, then waits until it is completed.</summary>
public sealed class DoGearTask : GearTask
{
    /// <summary>Activates the mechanism and operates it without the player. If it is completed already, the task finishes at once.</summary>
    public override void doTask()
    {
        if (taskGearRoot.isCompleted) taskFinished();
        else debugDoTask();
    }
}

/// <summary>
/// Waits until the player has completed a mechanism, then continues the script. Unlike other tasks for mechanisms, this one
/// doesn't end the level after a crossroads (MazeStone).
/// </summary>
public sealed class TriggerGearTask : GearTask
{
    /// <summary>Always returns false: this task never ends the level, even if its mechanism is a crossroads.</summary>
    public override bool isMazeTask() => false;
}
