using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// Brings enemies in, one at each place, and goes on.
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

/// Brings enemies in, one at each place, and waits until these are gone.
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

/// Waits until no enemy is left, or only the one that may stay.
public sealed class KillAllEnemyTask : BaseTask
{
    [Authored(Main = true)] readonly BaseEnemy? exceptionActor;

    /// Seconds after which the beat begins, so that those who stand still come to her; 0 for never.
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

/// Wakes what stood switched off in the level: enemies, mechanisms, ground.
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

/// The possessed show what they are.
public sealed class StartDemonizeTask : BaseTask
{
    public override void doTask()
    {
        eventHelper.fireEvent(OnStartDemonize);
        taskFinished();
    }
}

/// Waits until the hero's great shield has taken a hit, and a moment longer.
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

/// Waits until a gate is gone. One that has gone before holds up nobody.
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
