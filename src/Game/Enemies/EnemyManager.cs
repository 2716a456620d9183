using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Manages the live enemies of the level. They share one list of targets, and their objects are pooled, never destroyed while the level
/// runs.
/// </summary>
public sealed class EnemyManager : BaseActorManager, IManager
{
    SceneObject? generateEnemyRoot;
    EventHelper? eventHelper;
    List<BaseActor>? curTargets;

    static GamePlay game => GamePlay.instance!;

    public override void init()
    {
        base.init();
        eventHelper = new EventHelper();
        eventHelper.addListener(ID.onEnemyTargetAdd, onTargetAdd);
        eventHelper.addListener(ID.onEnemyTargetLost, onTargetLost);
    }

    public override void unInit()
    {
        base.unInit();
        UnInitAllActor();
        eventHelper?.removeAllListener();
        eventHelper = null;
    }

    /// <summary>Removes the enemies of the last level and puts those of the new one into play.</summary>
    public void afterLevelLoad()
    {
        removeAllActor();
        generateEnemyRoot = game.getLevelRoot(LevelRootType.enemy);
        generateEnemyRoot!.Active = true;
        addActor(game.levelManager.getLevelEnemy());
        setTarget([game.hero!]);
    }

    public override void PreSetNextLevel()
    {
        if (game.levelManager.NextLevelData?.enemyData is not { } next) return;
        next.Object.Active = true;
        next.Preset();
    }

    // ---- spawning and removing

    public IReadOnlyList<BaseActor> getEnemySet() => activeActors;
    public void removeAllEnemy() => removeAllActor();

    /// <summary>Spawns an enemy at this position. Returns null if the scene has no prefab of this type.</summary>
    public BaseEnemy? generateEnemy(EnemyType type, Vector2 dstPosition)
    {
        if (game.enemyFactory.getObject(type, generateEnemyRoot, new(dstPosition, 0), isLocalPos: false) is not { } enemy) return null;
        enemy.beforeGenerate(type);
        putIntoPlay(enemy);
        return enemy;
    }

    /// <summary>Puts an enemy into play that was waiting in the level, inactive.</summary>
    public void addInactiveEnemy(BaseEnemy? enemy)
    {
        if (enemy is not null) putIntoPlay(enemy);
    }

    /// <summary>Puts enemies into play that were waiting in the level, inactive.</summary>
    public void addInactiveEnemy(IEnumerable<BaseEnemy> enemies)
    {
        foreach (var enemy in enemies) putIntoPlay(enemy);
    }

    void putIntoPlay(BaseEnemy enemy)
    {
        addActor(enemy);
        enemy.Appear();
        enemy.setTargetList(curTargets ?? [game.hero!]);
    }

    protected override void destroyActor(BaseActor actor)
    {
        var enemy = (BaseEnemy)actor;
        game.enemyFactory.returnObject(enemy.getType(), enemy);
        eventHelper?.fireEvent(ID.onEnemyDie, actor);
    }

    /// <summary>Raises the event that an enemy was hurt, for everything that keeps score.</summary>
    public void EnemyHurt(BaseEnemy baseEnemy, DamageInfo damageInfo)
    {
        if (HasInit) eventHelper?.fireEvent(ID.onEnemyHurt, new EnemyDamageParam(baseEnemy, damageInfo, damageInfo.DamageProvider));
    }

    /// <summary>True if all enemies that are left are defeated. Bosses remain for a while after that. False if there are none.</summary>
    public bool areAllDefeated
    {
        get
        {
            foreach (var enemy in activeActors)
                if (!((BaseEnemy)enemy).isDefeated) return false;
            return activeActors.Count > 0;
        }
    }

    // ---- targets

    /// <summary>Sets the targets of all enemies, including those that spawn later.</summary>
    public void setTarget(List<BaseActor> targets)
    {
        curTargets = targets;
        forEachActor(enemy => ((BaseEnemy)enemy).setTargetList(targets));
    }

    bool onTargetAdd(CommonEvent eventObj)
    {
        curTargets ??= [];
        if (eventObj.eventData is IEnumerable<BaseActor> added) curTargets.AddRange(added);
        setTarget(curTargets);
        return false;
    }

    bool onTargetLost(CommonEvent eventObj)
    {
        var lost = (BaseActor)eventObj.eventData!;
        forEachActor(enemy => ((BaseEnemy)enemy).lostTarget(lost));
        curTargets?.Remove(lost);
        return false;
    }

    // ---- beat

    public override void onTurn() => forEachActor(static enemy =>
    {
        if (!((BaseEnemy)enemy).isFrozen) enemy.onTurn();
    });
}
