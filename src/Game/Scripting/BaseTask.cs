namespace Vorlane;

/// <summary>A step of a level's script. Tasks run one after the other; each one calls taskFinished when it is done.</summary>
public abstract class BaseTask : Component
{
    /// <summary>Whether a task is done. The value failed is never used.</summary>
    public enum TaskState { unfinished, finished, failed }

    /// <summary>Sends the task's events and holds its subscriptions, which end with the task.</summary>
    protected readonly EventHelper eventHelper = new();

    /// <summary>The script that runs this task. Null until the level is loaded.</summary>
    public TaskManager? taskManager { get; set; }

    /// <summary>Whether the task is done: unfinished until taskFinished was called, then finished.</summary>
    public TaskState P_TaskState { get; private set; }

    /// <summary>Identifies the task in saves. It is the same in every session, but changes if content moves or renames the task.</summary>
    public int ID => field != 0 ? field : field = PersistentId.Calculate(this);

    /// <summary>The running level scene. Never null while a task runs.</summary>
    protected static GamePlay level => GamePlay.instance!;

    /// <summary>The player's character. Null outside of levels.</summary>
    protected static Hero? hero => GamePlay.instance?.hero;

    /// <summary>Called when the task's turn comes, just before doTask. Override it to subscribe to what the task waits for.</summary>
    public virtual void init() { }

    /// <summary>Called when the task is over or interrupted. Ends the task's subscriptions, so an override has to call this method.</summary>
    public virtual void unInit() => eventHelper.removeAllListener();

    /// <summary>Does the work of the task when its turn comes. The script continues only when the task calls taskFinished, now or later.</summary>
    public virtual void doTask() { }

    /// <summary>
    /// Called instead of doTask if the script runs without a player. Calls doTask by default. Tasks that need a player override
    /// it, so that they complete themselves.
    /// </summary>
    public virtual void debugDoTask() => doTask();

    /// <summary>
    /// Returns true if the level ends after this task, and the game continues at GameManager.NextJumpLevel. That is so at a
    /// crossroads (maze), where the player chooses the next level.
    /// </summary>
    public virtual bool isMazeTask() => false;

    /// <summary>
    /// True if the player has something to hit or to look for during the task. During all other tasks, the camera moves closer to
    /// the hero, except in fights.
    /// </summary>
    public virtual bool needsWideView => false;

    /// <summary>
    /// True if the player decides how long the task takes. Any other task that takes longer than a minute is logged as possibly
    /// stuck, unless there are enemies, dialogue or open panels.
    /// </summary>
    public virtual bool waitsForPlayer => needsWideView;

    /// <summary>
    /// True if the player only watches during the task. The skill buttons are hidden then, unless the beat, on which enemies act,
    /// is running.
    /// </summary>
    public virtual bool isOnlyWatched => false;

    /// <summary>
    /// Returns an error message if the task is wrong at its place in the script, otherwise null. Called when content is checked.
    /// script contains all tasks of the level in their order.
    /// </summary>
    public virtual string? FindFault(List<BaseTask> script) => null;

    /// <summary>
    /// Ends the task and starts the next one. The task's object is destroyed then, unless it is a campfire. Does nothing unless
    /// the task is running, so that two reports in one frame can't skip the next task.
    /// </summary>
    public void taskFinished()
    {
        if (P_TaskState != TaskState.unfinished || taskManager is not null && taskManager.getCurTask() != this) return;
        P_TaskState = TaskState.finished;
        taskManager?.onTaskFinished(this);
        afterFinish();
    }

    /// <summary>Ends the level as lost. The game continues at the last campfire that the player has reached.</summary>
    public void taskFailed() => taskManager?.onTaskFailed();

    /// <summary>Called after taskFinished has started the next task or ended the level. Does nothing unless overridden.</summary>
    protected virtual void afterFinish() { }

    /// <summary>Ends the task's subscriptions.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();
}
