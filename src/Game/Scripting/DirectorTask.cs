namespace Vorlane;

/// <summary>
/// A short scene within a level. Calls methods of components one after the other. Each receives this task and
/// calls onSubTaskComplete when it is done.
/// </summary>
public sealed class DirectorTask : BaseTask
{
    [Authored(Main = true)] readonly Action<DirectorTask>[] subTaskList = [];

    /// <summary>True if the level ends with this scene. One of the steps has to set where the game continues.</summary>
    [Authored] readonly bool _JumpLevelAfterFinish;

    int subIdx;

    /// <summary>True if the scene consists of dialogue alone.</summary>
    public bool isDialogueOnly => subTaskList.Length == 1 && subTaskList[0].Target is Dialogue;

    public override bool isMazeTask() => _JumpLevelAfterFinish;
    // In the scenes that teach skills, the steps ask the player to do something.
    public override bool isOnlyWatched => !GameManager.Instance.IsGuideScene;

    public override void doTask()
    {
        subIdx = 0;
        doSubTask();
    }

    /// <summary>Continues with the next step. Each step calls this once, when it is done.</summary>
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

/// <summary>Script steps that belong to no particular character.</summary>
public sealed class CommonDirector : Component
{
    [Authored] readonly SceneObject? activeOb;

    /// <summary>Activates the object activeOb.</summary>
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
