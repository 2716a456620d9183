using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>Creates an enemy at each position and continues at once.</summary>
public sealed class GenerateEnemyTask : BaseTask
{
    [Authored] readonly EnemyType enemyType;
    [Authored(Main = true)] readonly SceneObject[] generatePosArray = [];

    public override void doTask()
    {
        foreach (var place in generatePosArray) level.enemyManager.generateEnemy(enemyType, place.Position2D);
        taskFinished();
    }
}

/// <summary>Creates an enemy at each position and waits until all of them are gone.</summary>
public sealed class GenerateAndKillEnemyTask : BaseTask
{
    [Authored] readonly EnemyType enemyType;
    [Authored(Main = true)] readonly SceneObject[] generatePosArray = [];

    readonly List<BaseActor> enemyToKill = [];

    public override void init() => level.enemyManager.actorRemoveEvent += onActorRemoved;

    public override void unInit()
    {
        base.unInit();
        level.enemyManager.actorRemoveEvent -= onActorRemoved;
    }

    public override void doTask()
    {
        foreach (var place in generatePosArray)
            if (level.enemyManager.generateEnemy(enemyType, place.Position2D) is { } enemy) enemyToKill.Add(enemy);
        if (enemyToKill.Count == 0) taskFinished();
    }

    void onActorRemoved(BaseActor actor)
    {
        if (enemyToKill.Remove(actor) && enemyToKill.Count == 0) taskFinished();
    }
}

/// <summary>Waits until no enemy is left, or only exceptionActor.</summary>
public sealed class KillAllEnemyTask : BaseTask
{
    [Authored(Main = true)] readonly BaseEnemy? exceptionActor;

    /// <summary>Seconds after which the beat starts, so that enemies who stand still come to the hero. 0 for never.</summary>
    [Authored] readonly float patience;

    static EnemyManager enemies => level.enemyManager;

    public override void init() => enemies.actorRemoveEvent += onActorRemoved;

    public override void unInit()
    {
        base.unInit();
        enemies.actorRemoveEvent -= onActorRemoved;
    }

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

/// <summary>Activates enemies, gears and ground that were inactive in the level.</summary>
public sealed class ActivateEnemyTask : BaseTask
{
    [Authored(Main = true)] readonly BaseEnemy[] inactiveEnemy = [];
    [Authored] readonly BaseGearRoot[] inactiveGear = [];
    [Authored] readonly SceneObject[] inactiveTerrain = [];

    public override void doTask()
    {
        level.enemyManager.addInactiveEnemy(inactiveEnemy);
        level.gearManager.addInactiveGear(inactiveGear);
        foreach (var ground in inactiveTerrain) level.terrainBlockManager.showGround(ground);
        eventHelper.fireEvent(OnStartDemonize);
        taskFinished();
    }
}

/// <summary>Lets demonized enemies reveal themselves.</summary>
public sealed class StartDemonizeTask : BaseTask
{
    public override void doTask()
    {
        eventHelper.fireEvent(OnStartDemonize);
        taskFinished();
    }
}

/// <summary>Waits until the shield of the heavy wave has been hit, and two seconds longer.</summary>
public sealed class HeavyShieldHitTask : BaseTask
{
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

/// <summary>Waits until an enemy portal is gone. Continues at once if it was gone before.</summary>
public sealed class DestroyEnemyGateTask : BaseTask
{
    [Authored(Main = true)] readonly EnemyPortal gate = null!;

    public override void init() => gate.actorRemoveEvent += gateDestroyHandler;

    public override void unInit()
    {
        base.unInit();
        gate.actorRemoveEvent -= gateDestroyHandler;
    }

    public override void doTask()
    {
        if (!gate.hasInit) taskFinished();
    }

    void gateDestroyHandler(BaseActor actor) => taskFinished();
}
