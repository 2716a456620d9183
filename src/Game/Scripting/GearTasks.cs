namespace Vorlane;

/// Sets a mechanism going and waits until it has done its work.
public abstract class GearTask : BaseTask
{
    [Authored(Main = true)] protected readonly BaseGearRoot taskGearRoot = null!;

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

    void onGearComplete(BaseGearRoot gear) => taskFinished();

    protected override void afterFinish() => taskGearRoot.deactivateGear();
}

/// The player works it.
public sealed class WaitGearTask : GearTask;

/// It works by itself.
public sealed class DoGearTask : GearTask
{
    public override void doTask() => debugDoTask();
}
