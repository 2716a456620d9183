namespace Vorlane;

/// One step of a level's script. It is set up when its turn comes, and tells once that it is done.
public abstract class BaseTask : Component
{
    public enum TaskState { unfinished, finished, failed }

    protected readonly EventHelper eventHelper = new();

    public TaskManager? taskManager { get; set; }
    public TaskState P_TaskState { get; private set; }

    /// The same in every run of the game: saves remember by it what was played.
    public int ID => field != 0 ? field : field = PersistentId.Of(this);

    protected static GamePlay level => GamePlay.instance!;
    protected static Hero? hero => GamePlay.instance?.hero;

    public virtual void init() { }
    public virtual void unInit() => eventHelper.removeAllListener();
    public virtual void doTask() { }

    /// A trial run of the script: what only the player can do is left out.
    public virtual void debugDoTask() => doTask();

    /// Its end leads to the level that the game has as its next target.
    public virtual bool isMazeTask() => false;

    /// The player has something to strike or to look for, even outside of fights: the camera stays back.
    public virtual bool needsWideView => false;

    /// It may take as long as the player likes. Enemies, words and pages hold a script up rightly in any case.
    public virtual bool waitsForPlayer => needsWideView;

    /// Somebody else has the picture, and one looks on: while the beat rests no buttons stand in it.
    public virtual bool isScene => false;

    /// What is wrong with it where it stands, for the check.
    public virtual string? FaultIn(List<BaseTask> script) => null;

    /// Counts once, and only for the task that is running: two reports in one frame must not skip the next step.
    public void taskFinished()
    {
        if (P_TaskState != TaskState.unfinished || taskManager is not null && taskManager.getCurTask() != this) return;
        P_TaskState = TaskState.finished;
        taskManager?.onTaskFinished(this);
        afterFinish();
    }

    public void taskFailed() => taskManager?.onTaskFailed();

    /// The next task may run already.
    protected virtual void afterFinish() { }

    protected override void OnDestroyed() => eventHelper.removeAllListener();
}
