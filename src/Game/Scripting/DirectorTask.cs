namespace Vorlane;

/// <summary>
/// A scripted scene within a level: calls methods of components one after the other. Each of these steps receives this task and
/// calls onSubTaskComplete when it is done.
/// </summary>
public sealed class DirectorTask : BaseTask
{
    [Authored(Main = true)] readonly Action<DirectorTask>[] subTaskList = [];

    /// <summary>True if the level ends with this scene. One of the steps has to set where the game continues.</summary>
    [Authored] readonly bool _JumpLevelAfterFinish;

    int subIdx;

    /// <summary>True if the only step is a dialogue.</summary>
    public bool isDialogueOnly => subTaskList.Length == 1 && subTaskList[0].Target is Dialogue;

    /// <summary>
    /// Despite its name, returns whether the level ends with this scene. If so, one of the scene's steps must set
    /// GameManager.NextJumpLevel.
    /// </summary>
    public override bool isMazeTask() => _JumpLevelAfterFinish;

    /// <summary>
    /// True if the player only watches the scene, so that the skill buttons are hidden. False in scenes that teach skills, where
    /// the player has something to do.
    /// </summary>
    public override bool isOnlyWatched => !GameManager.Instance.IsGuideScene;

    /// <summary>Calls the first step.</summary>
    public override void doTask()
    {
        subIdx = 0;
        doSubTask();
    }

    /// <summary>Starts the next step, or finishes the task after the last one. Each step has to call this once, when it is done.</summary>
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

/// <summary>Component with script steps that belong to no particular character: activating an object, and the sound of a door.</summary>
public sealed class CommonDirector : Component
{
    [Authored] readonly SceneObject? activeOb;

    /// <summary>Script step: activates the object that activeOb names in content.</summary>
    public void setActiveOb(DirectorTask task)
    {
        if (activeOb is not null) activeOb.Active = true;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: plays the sound of a door, and continues at once.</summary>
    public void playDoorSound(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_OpenDoor);
        task.onSubTaskComplete();
    }
}
