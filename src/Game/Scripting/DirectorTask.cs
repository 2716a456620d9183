namespace Vorlane;

/// A short scene within a level: calls methods of scene objects one after the other. Each gets this task, and reports when it is done.
public sealed class DirectorTask : BaseTask
{
    [Authored(Main = true)] readonly Action<DirectorTask>[] subTaskList = [];

    /// The level ends here; one of the steps has set where it goes on.
    [Authored] readonly bool _JumpLevelAfterFinish;

    int subIdx;

    /// Nobody appears or does anything meanwhile.
    public bool isOnlyWords => subTaskList.Length == 1 && subTaskList[0].Target is Dialogue;

    public override bool isMazeTask() => _JumpLevelAfterFinish;
    public override bool isScene => !GameManager.Instance.IsGuideScene; // there its steps ask for something

    public override void doTask()
    {
        subIdx = 0;
        doSubTask();
    }

    public void onSubTaskComplete()
    {
        subIdx++;
        doSubTask();
    }

    void doSubTask()
    {
        if (subIdx < subTaskList.Length) subTaskList[subIdx](this);
        else taskFinished();
    }
}

/// Steps that need nobody in particular.
public sealed class CommonDirector : Component
{
    [Authored] readonly SceneObject? activeOb;

    public void setActiveOb(DirectorTask task)
    {
        if (activeOb is not null) activeOb.Active = true;
        task.onSubTaskComplete();
    }

    public void playDoorSound(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_OpenDoor);
        task.onSubTaskComplete();
    }
}
