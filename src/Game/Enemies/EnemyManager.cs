using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Manages the live enemies of the level: spawns and removes them, tells them of beats, and gives them their common targets.</summary>
public sealed class EnemyManager : BaseActorManager, IManager
{
    SceneObject? generateEnemyRoot;
    EventHelper? eventHelper;
    List<BaseActor>? curTargets;

    static GamePlay game => GamePlay.instance!;

    /// <summary>Starts the manager without enemies, and subscribes to changes of the targets.</summary>
    public override void init()
    {
        base.init();
        eventHelper = new EventHelper();
        eventHelper.addListener(ID.onEnemyTargetAdd, onTargetAdd);
        eventHelper.addListener(ID.onEnemyTargetLost, onTargetLost);
    }

    /// <summary>Ends the manager and takes all enemies out of play. Their objects stay.</summary>
    public override void unInit()
    {
        base.unInit();
        UnInitAllActor();
        eventHelper?.removeAllListener();
        eventHelper = null;
    }

    /// <summary>Removes the enemies of the last level and puts those of the new one into play. Their target is the hero.</summary>
    public void afterLevelLoad()
    {
        removeAllActor();
        generateEnemyRoot = game.getLevelRoot(LevelRootType.enemy);
        generateEnemyRoot!.Active = true;
        addActor(game.levelManager.getLevelEnemy());
        setTarget([game.hero!]);
    }

    /// <summary>Makes the enemies of the next level visible. They aren't put into play yet.</summary>
    public override void PreSetNextLevel()
    {
        if (game.levelManager.NextLevelData?.enemyData is not { } next) return;
        next.Object.Active = true;
        next.Preset();
    }

    // ---- spawning and removing

    /// <summary>
    /// Returns all enemies that are in play, in the order in which they were added. This isn't a copy: the list changes when
    /// enemies are added or removed.
    /// </summary>
    public IReadOnlyList<BaseActor> getEnemySet() => activeActors;

    /// <summary>
    /// Removes all enemies at once, without playing their deaths and without counting them as killed. Still raises the event
    /// onEnemyDie for each.
    /// </summary>
    public void removeAllEnemy() => removeAllActor();

    /// <summary>Spawns an enemy of this type at this position and puts it into play. Returns null if the scene has no prefab of this type.</summary>
    public BaseEnemy? generateEnemy(EnemyType type, Vector2 dstPosition)
    {
        if (game.enemyFactory.getObject(type, generateEnemyRoot, new(dstPosition, 0), isLocalPos: false) is not { } enemy) return null;
        enemy.beforeGenerate(type);
        putIntoPlay(enemy);
        return enemy;
    }

    /// <summary>Puts an enemy into play that was waiting in the level, inactive. Null does nothing.</summary>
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

    /// <summary>Returns the enemy's object to the pool, and raises the event onEnemyDie, even if nobody has defeated it.</summary>
    protected override void destroyActor(BaseActor actor)
    {
        var enemy = (BaseEnemy)actor;
        game.enemyFactory.returnObject(enemy.getType(), enemy);
        eventHelper?.fireEvent(ID.onEnemyDie, actor);
    }

    /// <summary>Raises the event that an enemy was hurt. Doesn't hurt the enemy.</summary>
    public void EnemyHurt(BaseEnemy baseEnemy, DamageInfo damageInfo)
    {
        if (HasInit) eventHelper?.fireEvent(ID.onEnemyHurt, new EnemyDamageParam(baseEnemy, damageInfo, damageInfo.DamageProvider));
    }

    /// <summary>
    /// True if enemies are in play but all of them are defeated. Defeated bosses stay in play for a while. False if there are no
    /// enemies.
    /// </summary>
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
        var target = (BaseActor)eventObj.eventData!;
        forEachActor(enemy => ((BaseEnemy)enemy).lostTarget(target));
        curTargets?.Remove(target);
        return false;
    }

    // ---- beat

    /// <summary>Called on each beat, the moment at which all enemies act. Passes it on to all enemies except frozen ones.</summary>
    public override void onTurn() => forEachActor(static enemy =>
    {
        if (!((BaseEnemy)enemy).isFrozen) enemy.onTurn();
    });
}
