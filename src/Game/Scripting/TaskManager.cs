using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>Runs a level's script, one task after the other. The first task of the list is the current one.</summary>
public sealed class TaskManager : IManager
{
    /// <summary>Seconds after which a task that seems to be stuck is logged.</summary>
    const int StuckSeconds = 60;

    readonly EventHelper eventHelper = new();
    List<BaseTask> taskList = [];
    bool pauseNextTask;

    /// <summary>If true, the script runs without a player: tasks that need one complete themselves.</summary>
    public bool moveDebug;

    /// <summary>Does nothing. The script is read when the level has been loaded.</summary>
    public void init() { }

    /// <summary>Interrupts the current task and empties the script.</summary>
    public void unInit()
    {
        // The list is emptied because tasks that are destroyed with the level must not continue the script.
        getCurTask()?.unInit();
        taskList = [];
    }

    /// <summary>Takes over the tasks of the loaded level without starting them.</summary>
    public void afterLevelLoad() => setScript(GamePlay.instance!.levelManager.getLevelTasks() ?? []);

    /// <summary>Replaces the script by these tasks without starting them.</summary>
    internal void setScript(List<BaseTask> script)
    {
        taskList = script;
        foreach (var task in script) task.taskManager = this;
    }

    /// <summary>Returns the running task, or the first one if the script hasn't started yet. Null if no task is left.</summary>
    public BaseTask? getCurTask() => taskList.Count > 0 ? taskList[0] : null;

    /// <summary>Returns the task after the current one, without starting it, or null.</summary>
    public BaseTask? getNextTask() => taskList.Count > 1 ? taskList[1] : null;

    // ---- start

    /// <summary>
    /// Starts the script. firstTimeEnter: true if the scene was just loaded. The script then begins at its first campfire, if
    /// there is one.
    /// </summary>
    public void beginDoTask(bool firstTimeEnter)
    {
        if (firstTimeEnter && getCurTask() is not FirstEnterHeroPosTask && taskList.Find(static task => task is RestTask) is RestTask restTask)
        {
            restTask.setEnterGame();
            remove(0, taskList.IndexOf(restTask) - 1);
        }
        doTask();
    }

    /// <summary>
    /// Returns where the hero stands when the scene begins: at the script's entrance (FirstEnterHeroPosTask). If there is none,
    /// at the first campfire; if there is none either, at her first destination.
    /// </summary>
    public Vector2 GetHeroInitPos() =>
        first<FirstEnterHeroPosTask>()?.getHeroEnterPos() ?? first<RestTask>()?.RestPos.Position2D
        ?? first<HeroReachPosTask>()?.Object.Position2D ?? getCurTask()?.Object.Position2D ?? default;

    T? first<T>() where T : BaseTask => taskList.Find(static task => task is T) as T;

    void doTask()
    {
        if (getCurTask() is not { } task) return;
        task.init();
        if (ZLog.settings.isLogOn) task.StartRoutine(warnIfStuck(task));
        if (moveDebug) task.debugDoTask();
        else task.doTask();
    }

    // A task that nothing ends looks like one that waits for the player, so level designers get a warning.
    IEnumerator<Wait> warnIfStuck(BaseTask task)
    {
        for (int idle = 0; idle < StuckSeconds; idle = hasReasonToWait(task) ? 0 : idle + 1) yield return Wait.Seconds(1);
        if (getCurTask() == task) App.Current.Journal.Warn($"{task.Object} has blocked the script for {StuckSeconds} seconds");
    }

    static bool hasReasonToWait(BaseTask task) =>
        task.waitsForPlayer || GamePlay.instance is { enemyManager: { } enemies } && enemies.getActorNum() > 0
        || GamePlay.instance is { gameUI.IsSpeaking: true }
            || App.Current.Find<UIPanelManager>()?.PanelStack.First is { Value.Type: not UIPanelType.InGame };

    // ---- from task to task

    /// <summary>
    /// Called by BaseTask.taskFinished. Removes the task that is done and starts the next one, or ends the level. While the
    /// script is paused, the next task waits for resumeTask.
    /// </summary>
    public void onTaskFinished(BaseTask task)
    {
        if (task.isMazeTask()) finishLevel(new(true, true));
        else if (!pauseNextTask) tryToDoNextTask();
    }

    /// <summary>Ends the level as lost.</summary>
    public void onTaskFailed() => finishLevel(new(false, false));

    void tryToDoNextTask()
    {
        if (taskList.Count <= 0)
        {
            YelvikDebug.LogInfo("_taskList.Count <= 0");
            return;
        }
        removeCurrentTask();
        if (taskList.Count > 0) doTask();
        else finishLevel(new(true, false));
    }

    // A campfire stays in the level after the hero has rested there.
    void removeCurrentTask()
    {
        var done = taskList[0];
        done.unInit();
        if (done is not RestTask) done.Object.Destroy();
        taskList.RemoveAt(0);
    }

    void finishLevel(LevelFinishParam param) => eventHelper.fireEvent(onLevelFinish, param);

    /// <summary>Pauses the script: the current task continues, but no other one starts until resumeTask is called.</summary>
    public void pauseTask() => pauseNextTask = true;

    /// <summary>Continues the script after pauseTask. If the current task has finished during the pause, starts the next one.</summary>
    public void resumeTask()
    {
        pauseNextTask = false;
        if (getCurTask() is { P_TaskState: BaseTask.TaskState.finished } done) onTaskFinished(done);
    }

    /// <summary>
    /// Adds a task to the running script. If atTop is false, the task is added at the end. If atTop is true, the task interrupts
    /// the current one and starts at once; afterwards the interrupted task starts again from its beginning.
    /// </summary>
    public void addNewTask(BaseTask task, bool atTop)
    {
        task.taskManager = this;
        if (atTop)
        {
            getCurTask()?.unInit();
            taskList.Insert(0, task);
            doTask();
        }
        else taskList.Add(task);
    }

    // ---- removing tasks

    /// <summary>Removes a task from the script and destroys its object. If the task was running, the next one isn't started.</summary>
    public void RemoveTask(BaseTask task) => RemoveTaskInRange(task, task);

    /// <summary>Removes the tasks from start to end, both included, and destroys their objects.</summary>
    public void RemoveTaskInRange(BaseTask start, BaseTask end) => remove(taskList.IndexOf(start), taskList.IndexOf(end));

    /// <summary>Removes the tasks after the current one, up to and including endTask, and destroys their objects.</summary>
    public void RemoveTaskInRange(BaseTask endTask)
    {
        int last = taskList.IndexOf(endTask);
        if (last < 0) App.Current.Journal.Error($"{endTask.Object} isn't among the next steps of the script, so nothing is skipped.");
        else remove(1, last);
    }

    void remove(int first, int last)
    {
        if (first < 0 || last < first) return;
        for (int i = first; i <= last; i++) taskList[i].Object.Destroy();
        taskList.RemoveRange(first, last - first + 1);
    }
}
