namespace Vorlane;

/// <summary>
/// Spawns ordinary enemies at fixed positions, as an attack of a boss. Each level of the attack defines which types may spawn,
/// where, and how many at once.
/// </summary>
public sealed class SummonComponent : Component
{
    /// <summary>Settings for one type of enemy that a boss can spawn.</summary>
    public sealed class SummonEnemyConfig
    {
        /// <summary>The type of the enemy.</summary>
        public EnemyType EnemyType;

        /// <summary>The object whose children mark the spawn positions. Their positions are read once, at the start of the level.</summary>
        public SceneObject SpawnPositionParent = null!;

        /// <summary>The maximum number of living enemies of this type. The number of its spawn positions is a further limit.</summary>
        public int MaxSummonCount;
    }

    /// <summary>One level of the attack: the types of enemies that can be spawned.</summary>
    public sealed class SummonEnemyConfigGroup
    {
        /// <summary>The types of enemies that can be spawned, with a single entry for each type.</summary>
        public SummonEnemyConfig[] SummonEnemyConfigs = [];
    }

    [Authored(Main = true)] readonly SummonEnemyConfigGroup[] _SummonEnemyConfigGroups = [];

    readonly Dictionary<EnemyType, EnemySlot[]> enemySlotDic = [];
    readonly Dictionary<EnemyType, int> enemySummonCountDic = [];

    // Slots by position. Types and levels that use the same position share its slot.
    readonly Dictionary<Vector2, EnemySlot> usingSlotDic = [];
    SummonEnemyConfigGroup? currentEnemyConfigGroup;

    // Positions at the start of the level, since the marks may be attached to something that moves.
    readonly Dictionary<SceneObject, Vector2[]> spawnPositions = [];

    static Journal journal => App.Current.Journal;

    /// <summary>Stores the spawn positions, because the objects that mark them may move later.</summary>
    protected override void Start()
    {
        foreach (var group in _SummonEnemyConfigGroups)
            foreach (var config in group.SummonEnemyConfigs)
                spawnPositions[config.SpawnPositionParent] = [.. config.SpawnPositionParent.Children.Select(static point => point.Position2D)];
    }

    /// <summary>
    /// Selects the level of the attack, from 0, and with it the enemies that can be spawned. Call this before anything else. Only
    /// logs an error if there is no such level.
    /// </summary>
    public void SetActionLevel(int level)
    {
        if (level < 0 || level >= _SummonEnemyConfigGroups.Length)
        {
            journal.Error("传入等级大于配置数组! 修改传入等级或检查SummonEnemyConfigGroups配置。");
            return;
        }
        currentEnemyConfigGroup = _SummonEnemyConfigGroups[level];
        enemySlotDic.Clear();
        foreach (var config in currentEnemyConfigGroup.SummonEnemyConfigs)
        {
            if (enemySlotDic.ContainsKey(config.EnemyType)) journal.Error("同一组里不能配置两种相同类型的怪物!");
            else enemySlotDic[config.EnemyType] = slotsOf(config);
        }
    }

    EnemySlot[] slotsOf(SummonEnemyConfig config) =>
        Array.ConvertAll(spawnPositions[config.SpawnPositionParent],
            position => usingSlotDic.TryGetValue(position, out var slot) ? slot : usingSlotDic[position] = new(position));

    // ---- choosing a type and a slot

    /// <summary>
    /// Returns true if an enemy can be spawned. Can wrongly return false: it only checks the positions of one type of enemy,
    /// although another type may have a free one.
    /// </summary>
    public bool IsCanSummon()
    {
        if (currentEnemyConfigGroup is null)
        {
            journal.Error("_CurrentEnemyConfigGroup is null");
            return false;
        }
        return Array.Find(currentEnemyConfigGroup.SummonEnemyConfigs, isBelowLimit) is { } config && IsHasEmtpySlot(config.EnemyType);
    }

    /// <summary>Returns the settings for a type of enemy at the current level. Returns null, and logs an error, if there are none.</summary>
    public SummonEnemyConfig? GetSummonEnemyConfig(EnemyType enemyType)
    {
        var config = Array.Find(currentEnemyConfigGroup?.SummonEnemyConfigs ?? [], config => config.EnemyType == enemyType);
        if (config is null) journal.Error(StringHelper.Format("找不到类型为{0}的召唤配置！", enemyType));
        return config;
    }

    bool isBelowLimit(SummonEnemyConfig config) =>
        enemySummonCountDic.GetValueOrDefault(config.EnemyType)
            < Math.Min(config.MaxSummonCount, spawnPositions[config.SpawnPositionParent].Length);

    /// <summary>Returns true if one of the spawn positions for this type of enemy is free. (Misspelt: "empty".)</summary>
    public bool IsHasEmtpySlot(EnemyType enemyType) => firstFree(enemyType) is not null;

    EnemySlot? firstFree(EnemyType enemyType) => Array.Find(enemySlotDic.GetValueOrDefault(enemyType, []), static slot => slot.Enemy is null);

    /// <summary>
    /// Picks a random type of enemy that can be spawned now, and returns a free slot for it. Null if there is none. Doesn't spawn
    /// anything: pass the slot to SummonEnemy.
    /// </summary>
    public EnemySlot? RandomAndReturnSlot()
    {
        List<SummonEnemyConfig> candidates = [.. currentEnemyConfigGroup?.SummonEnemyConfigs ?? []];
        while (candidates.Count > 0)
        {
            var drawn = App.Current.Random.Pick(candidates);
            if (isBelowLimit(drawn) && firstFree(drawn.EnemyType) is { } slot) return assignType(slot, drawn);
            candidates.Remove(drawn);
        }
        return null;
    }

    /// <summary>
    /// Picks a type of enemy at random and returns a free slot for it, or null if this type can't be spawned now.
    /// RandomAndReturnSlot tries the other types, too.
    /// </summary>
    public EnemySlot? RandomAndReturnSlotOld()
    {
        if (currentEnemyConfigGroup is not { SummonEnemyConfigs: { Length: > 0 } configs }) return null;
        var drawn = App.Current.Random.Pick(configs);
        if (!isBelowLimit(drawn)) journal.Info(StringHelper.Format("怪物{0}在场数达到上限", drawn.EnemyType));
        else if (firstFree(drawn.EnemyType) is { } slot) return assignType(slot, drawn);
        else journal.Info(StringHelper.Format("怪物{0}没有可用的位置槽", drawn.EnemyType));
        return null;
    }

    static EnemySlot assignType(EnemySlot slot, SummonEnemyConfig config)
    {
        slot.EnemyType = config.EnemyType;
        return slot;
    }

    // ---- spawning

    /// <summary>
    /// Spawns an enemy of the slot's type at this position. The enemy occupies the slot until it is removed. Returns null, and
    /// logs an error, if there is no such enemy.
    /// </summary>
    public BaseEnemy? SummonEnemy(EnemySlot enemySlot, Vector2 position)
    {
        if (GamePlay.instance!.enemyManager.generateEnemy(enemySlot.EnemyType, position) is not { } enemy)
        {
            journal.Error(StringHelper.Format("召唤失败，EnemyFactory里没有类型为{0}的怪物", enemySlot.EnemyType));
            return null;
        }
        enemySlot.Occupy(enemy);
        enemy.actorRemoveEvent += OnEnemyRemoved;
        count(enemy, 1);
        return enemy;
    }

    void OnEnemyRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnEnemyRemoved;
        count((BaseEnemy)actor, -1);
    }

    // Counts by the enemy's own type, since the slot may have been given to another type before the enemy died.
    void count(BaseEnemy enemy, int change) =>
        enemySummonCountDic[enemy.getType()] = enemySummonCountDic.GetValueOrDefault(enemy.getType()) + change;
}
