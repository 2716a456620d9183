namespace Vorlane;

/// <summary>A step of a level's script. It is initialised when its turn comes, and reports once that it is finished.</summary>
public abstract class BaseTask : Component
{
    public enum TaskState { unfinished, finished, failed }

    protected readonly EventHelper eventHelper = new();

    public TaskManager? taskManager { get; set; }
    public TaskState P_TaskState { get; private set; }

    /// <summary>Identifies the task in saves. It is the same each time the game is started.</summary>
    public int ID => field != 0 ? field : field = PersistentId.Of(this);

    protected static GamePlay level => GamePlay.instance!;
    protected static Hero? hero => GamePlay.instance?.hero;

    /// <summary>Called when the task's turn comes, before doTask.</summary>
    public virtual void init() { }
    /// <summary>Called when the task is over or interrupted.</summary>
    public virtual void unInit() => eventHelper.removeAllListener();
    /// <summary>Runs the task. The script continues when taskFinished is called.</summary>
    public virtual void doTask() { }

    /// <summary>Runs the task in a script without a player. Tasks that only a player can complete skip their work here.</summary>
    public virtual void debugDoTask() => doTask();

    /// <summary>True if the level ends with this task and the game continues at the level that was set as its next target.</summary>
    public virtual bool isMazeTask() => false;

    /// <summary>True if the player has something to hit or to look for, so that the camera stays far away even outside of fights.</summary>
    public virtual bool needsWideView => false;

    /// <summary>
    /// True if the player decides how long the task takes. Other tasks are logged if they hold up the script
    /// for a minute, unless there are enemies, dialogue or open panels.
    /// </summary>
    public virtual bool waitsForPlayer => needsWideView;

    /// <summary>True if the player only watches. While the beat is paused, the skill buttons are hidden then.</summary>
    public virtual bool isOnlyWatched => false;

    /// <summary>Returns what is wrong with the task at its place in the script, or null. Called when content is checked.</summary>
    public virtual string? FindFault(List<BaseTask> script) => null;

    /// <summary>
    /// Ends the task and starts the next one. Does nothing unless the task is running, so that two reports in one frame can't skip the next task.
    /// </summary>
    public void taskFinished()
    {
        if (P_TaskState != TaskState.unfinished || taskManager is not null && taskManager.getCurTask() != this) return;
        P_TaskState = TaskState.finished;
        taskManager?.onTaskFinished(this);
        afterFinish();
    }

    /// <summary>Ends the level as lost.</summary>
    public void taskFailed() => taskManager?.onTaskFailed();

    /// <summary>Called when the task is finished. The next one may already be running.</summary>
    protected virtual void afterFinish() { }

    protected override void OnDestroyed() => eventHelper.removeAllListener();
}
