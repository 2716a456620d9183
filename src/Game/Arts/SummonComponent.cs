namespace Vorlane;

/// Brings ordinary enemies to fixed places for a boss: who may come, where, and how many at once, for each level of what it does.
public sealed class SummonComponent : Component
{
    public sealed class SummonEnemyConfig
    {
        public EnemyType EnemyType;

        /// Its children are the places.
        public SceneObject SpawnPositionParent = null!;
        public int MaxSummonCount;
    }

    public sealed class SummonEnemyConfigGroup
    {
        public SummonEnemyConfig[] SummonEnemyConfigs = [];
    }

    [Authored(Main = true)] readonly SummonEnemyConfigGroup[] _SummonEnemyConfigGroups = [];

    readonly Dictionary<EnemyType, EnemySlot[]> enemySlotDic = [];
    readonly Dictionary<EnemyType, int> enemySummonCountDic = [];

    /// Kinds and levels share what lies at one place.
    readonly Dictionary<Vector2, EnemySlot> usingSlotDic = [];
    SummonEnemyConfigGroup? currentEnemyConfigGroup;

    /// As they were when the level began: whoever carries the places may move.
    readonly Dictionary<SceneObject, Vector2[]> spawnPositions = [];

    static Journal journal => App.Current.Journal;

    protected override void Start()
    {
        foreach (var group in _SummonEnemyConfigGroups)
            foreach (var config in group.SummonEnemyConfigs)
                spawnPositions[config.SpawnPositionParent] = [.. config.SpawnPositionParent.Children.Select(static place => place.Position2D)];
    }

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
            place => usingSlotDic.TryGetValue(place, out var slot) ? slot : usingSlotDic[place] = new(place));

    // ---- whether somebody can come, and where

    /// Only the first kind that is short of its number counts, even where its places are taken and another's are free.
    public bool IsCanSummon()
    {
        if (currentEnemyConfigGroup is null)
        {
            journal.Error("_CurrentEnemyConfigGroup is null");
            return false;
        }
        return Array.Find(currentEnemyConfigGroup.SummonEnemyConfigs, isBelowLimit) is { } config && IsHasEmtpySlot(config.EnemyType);
    }

    public SummonEnemyConfig? GetSummonEnemyConfig(EnemyType enemyType)
    {
        var config = Array.Find(currentEnemyConfigGroup?.SummonEnemyConfigs ?? [], config => config.EnemyType == enemyType);
        if (config is null) journal.Error(StringHelper.Format("找不到类型为{0}的召唤配置！", enemyType));
        return config;
    }

    bool isBelowLimit(SummonEnemyConfig config) =>
        enemySummonCountDic.GetValueOrDefault(config.EnemyType)
            < Math.Min(config.MaxSummonCount, spawnPositions[config.SpawnPositionParent].Length);

    public bool IsHasEmtpySlot(EnemyType enemyType) => firstFree(enemyType) is not null;

    EnemySlot? firstFree(EnemyType enemyType) => Array.Find(enemySlotDic.GetValueOrDefault(enemyType, []), static slot => slot.Enemy is null);

    /// Of a kind drawn among those that can come. The place is only taken once somebody has.
    public EnemySlot? RandomAndReturnSlot()
    {
        List<SummonEnemyConfig> candidates = [.. currentEnemyConfigGroup?.SummonEnemyConfigs ?? []];
        while (candidates.Count > 0)
        {
            var drawn = App.Current.Random.Pick(candidates);
            if (isBelowLimit(drawn) && firstFree(drawn.EnemyType) is { } slot) return drawFor(slot, drawn);
            candidates.Remove(drawn);
        }
        return null;
    }

    /// Draws once: where that kind cannot come, nobody does.
    public EnemySlot? RandomAndReturnSlotOld()
    {
        if (currentEnemyConfigGroup is not { SummonEnemyConfigs: { Length: > 0 } configs }) return null;
        var drawn = App.Current.Random.Pick(configs);
        if (!isBelowLimit(drawn)) journal.Info(StringHelper.Format("怪物{0}在场数达到上限", drawn.EnemyType));
        else if (firstFree(drawn.EnemyType) is { } slot) return drawFor(slot, drawn);
        else journal.Info(StringHelper.Format("怪物{0}没有可用的位置槽", drawn.EnemyType));
        return null;
    }

    static EnemySlot drawFor(EnemySlot slot, SummonEnemyConfig config)
    {
        slot.EnemyType = config.EnemyType;
        return slot;
    }

    // ---- coming and going

    public BaseEnemy? SummonEnemy(EnemySlot enemySlot, Vector2 position)
    {
        if (GamePlay.instance!.enemyManager.generateEnemy(enemySlot.EnemyType, position) is not { } enemy)
        {
            journal.Error(StringHelper.Format("召唤失败，EnemyFactory里没有类型为{0}的怪物", enemySlot.EnemyType));
            return null;
        }
        enemySlot.Take(enemy);
        enemy.actorRemoveEvent += OnEnemyRemoved;
        count(enemy, 1);
        return enemy;
    }

    void OnEnemyRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnEnemyRemoved;
        count((BaseEnemy)actor, -1);
    }

    /// By his own kind: his place may have been given to another before he fell.
    void count(BaseEnemy enemy, int change) =>
        enemySummonCountDic[enemy.getType()] = enemySummonCountDic.GetValueOrDefault(enemy.getType()) + change;
}
