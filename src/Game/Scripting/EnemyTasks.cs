using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>Creates an enemy at each position that content lists, and continues at once.</summary>
public sealed class GenerateEnemyTask : BaseTask
{
    [Authored] readonly EnemyType enemyType;
    [Authored(Main = true)] readonly SceneObject[] generatePosArray = [];

    /// <summary>Creates the enemies, and finishes the task.</summary>
    public override void doTask()
    {
        foreach (var point in generatePosArray) level.enemyManager.generateEnemy(enemyType, point.Position2D);
        taskFinished();
    }
}

/// <summary>Creates an enemy at each position that content lists, and waits until all of these enemies are gone.</summary>
public sealed class GenerateAndKillEnemyTask : BaseTask
{
    [Authored] readonly EnemyType enemyType;
    [Authored(Main = true)] readonly SceneObject[] generatePosArray = [];

    readonly List<BaseActor> enemyToKill = [];

    /// <summary>Starts to watch which enemies are removed.</summary>
    public override void init() => level.enemyManager.actorRemoveEvent += onActorRemoved;

    /// <summary>Stops watching which enemies are removed.</summary>
    public override void unInit()
    {
        base.unInit();
        level.enemyManager.actorRemoveEvent -= onActorRemoved;
    }

    /// <summary>Creates the enemies. Finishes at once if none could be created.</summary>
    public override void doTask()
    {
        foreach (var point in generatePosArray)
            if (level.enemyManager.generateEnemy(enemyType, point.Position2D) is { } enemy) enemyToKill.Add(enemy);
        if (enemyToKill.Count == 0) taskFinished();
    }

    void onActorRemoved(BaseActor actor)
    {
        if (enemyToKill.Remove(actor) && enemyToKill.Count == 0) taskFinished();
    }
}

/// <summary>Waits until all enemies are gone, or only exceptionActor is left.</summary>
public sealed class KillAllEnemyTask : BaseTask
{
    [Authored(Main = true)] readonly BaseEnemy? exceptionActor;

    /// <summary>Seconds after which the beat starts, so that enemies who stand still come to the hero. 0 for never.</summary>
    [Authored] readonly float patience;

    static EnemyManager enemies => level.enemyManager;

    /// <summary>Starts to watch which enemies are removed.</summary>
    public override void init() => enemies.actorRemoveEvent += onActorRemoved;

    /// <summary>Stops watching which enemies are removed.</summary>
    public override void unInit()
    {
        base.unInit();
        enemies.actorRemoveEvent -= onActorRemoved;
    }

    /// <summary>
    /// Finishes at once if no enemy is left. Otherwise waits. If patience isn't 0, the beat starts after that many seconds, so
    /// that enemies come to the hero.
    /// </summary>
    public override void doTask()
    {
        if (checkCondition()) taskFinished();
        else if (patience > 0) StartRoutine(losePatience());
    }

    IEnumerator<Wait> losePatience()
    {
        yield return Wait.Seconds(patience);
        eventHelper.fireEvent(onResumeMetronome);
    }

    /// <summary>Finishes at once, without waiting for the enemies.</summary>
    public override void debugDoTask() => taskFinished();

    bool checkCondition() =>
        enemies.getActorNum() is var left && (left == 0 || left == 1 && exceptionActor is not null && enemies.hasActor(exceptionActor));

    void onActorRemoved(BaseActor actor)
    {
        ZLog.log("KillAllEnemyTask, onActorRemoved:", actor.Object.Name);
        if (!checkCondition()) return;
        taskFinished();
        eventHelper.fireEvent(onPrepareNextLevel);
    }
}

/// <summary>Activates enemies, mechanisms and ground that were inactive in the level, and continues at once.</summary>
public sealed class ActivateEnemyTask : BaseTask
{
    [Authored(Main = true)] readonly BaseEnemy[] inactiveEnemy = [];
    [Authored] readonly BaseGearRoot[] inactiveGear = [];
    [Authored] readonly SceneObject[] inactiveTerrain = [];

    /// <summary>
    /// Activates the listed objects. Also lets all villagers who are possessed by darkness turn into enemies, as
    /// StartDemonizeTask does.
    /// </summary>
    public override void doTask()
    {
        level.enemyManager.addInactiveEnemy(inactiveEnemy);
        level.gearManager.addInactiveGear(inactiveGear);
        foreach (var ground in inactiveTerrain) level.terrainBlockManager.showGround(ground);
        eventHelper.fireEvent(OnStartDemonize);
        taskFinished();
    }
}

/// <summary>Lets all villagers who are possessed by darkness (DemonizeEnemy) turn into enemies. Continues at once.</summary>
public sealed class StartDemonizeTask : BaseTask
{
    /// <summary>Sends the signal on which possessed villagers turn into enemies some seconds later, and finishes the task.</summary>
    public override void doTask()
    {
        eventHelper.fireEvent(OnStartDemonize);
        taskFinished();
    }
}

/// <summary>Waits until something hits the shield that the hero's heavy wave skill gives her, and two seconds longer.</summary>
public sealed class HeavyShieldHitTask : BaseTask
{
    /// <summary>Starts to listen for the hit.</summary>
    public override void init() => eventHelper.addListener(onHeroHeavyShieldHit, onHit);

    bool onHit(CommonEvent eventObj)
    {
        StartRoutine(waitFinish());
        return false;
    }

    IEnumerator<Wait> waitFinish()
    {
        yield return Wait.Seconds(2);
        taskFinished();
    }
}

/// <summary>Waits until an enemy portal is destroyed. Continues at once if it was destroyed before.</summary>
public sealed class DestroyEnemyGateTask : BaseTask
{
    [Authored(Main = true)] readonly EnemyPortal gate = null!;

    /// <summary>Starts to watch the portal.</summary>
    public override void init() => gate.actorRemoveEvent += gateDestroyHandler;

    /// <summary>Stops watching the portal.</summary>
    public override void unInit()
    {
        base.unInit();
        gate.actorRemoveEvent -= gateDestroyHandler;
    }

    /// <summary>Finishes at once if the portal is gone. Otherwise its destruction finishes the task.</summary>
    public override void doTask()
    {
        if (!gate.hasInit) taskFinished();
    }

    void gateDestroyHandler(BaseActor actor) => taskFinished();
}
