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

    /// A place for one enemy at a time.
    public sealed class EnemySlot(Vector2 position)
    {
        public readonly Vector2 Position = position;
        public BaseEnemy? Enemy;

        /// Whom it was drawn for.
        public EnemyType EnemyType;
    }

    [Authored(Main = true)] readonly SummonEnemyConfigGroup[] _SummonEnemyConfigGroups = [];

    readonly Dictionary<EnemyType, EnemySlot[]> _EnemySlotDic = [];
    readonly Dictionary<EnemyType, int> _EnemySummonCountDic = [];

    /// Kinds and levels share what lies at one place.
    readonly Dictionary<Vector2, EnemySlot> _UsingSlotDic = [];
    SummonEnemyConfigGroup? _CurrentEnemyConfigGroup;

    /// As they were when the level began: whoever carries the places may move.
    readonly Dictionary<SceneObject, Vector2[]> _SpawnPositions = [];

    static Journal journal => App.Current.Journal;

    protected override void Start()
    {
        foreach (var group in _SummonEnemyConfigGroups)
            foreach (var config in group.SummonEnemyConfigs)
                _SpawnPositions[config.SpawnPositionParent] = [.. config.SpawnPositionParent.Children.Select(static place => place.Place)];
    }

    public void SetActionLevel(int level)
    {
        if (level < 0 || level >= _SummonEnemyConfigGroups.Length)
        {
            journal.Error("传入等级大于配置数组! 修改传入等级或检查SummonEnemyConfigGroups配置。");
            return;
        }
        _CurrentEnemyConfigGroup = _SummonEnemyConfigGroups[level];
        _EnemySlotDic.Clear();
        foreach (var config in _CurrentEnemyConfigGroup.SummonEnemyConfigs)
        {
            if (_EnemySlotDic.ContainsKey(config.EnemyType)) journal.Error("同一组里不能配置两种相同类型的怪物!");
            else _EnemySlotDic[config.EnemyType] = slotsOf(config);
        }
    }

    EnemySlot[] slotsOf(SummonEnemyConfig config) =>
        Array.ConvertAll(_SpawnPositions[config.SpawnPositionParent], place => _UsingSlotDic.TryGetValue(place, out var slot) ? slot : _UsingSlotDic[place] = new(place));

    // ---- whether somebody can come, and where

    /// Only the first kind that is short of its number counts, even where its places are taken and another's are free.
    public bool IsCanSummon()
    {
        if (_CurrentEnemyConfigGroup is null)
        {
            journal.Error("_CurrentEnemyConfigGroup is null");
            return false;
        }
        return Array.Find(_CurrentEnemyConfigGroup.SummonEnemyConfigs, isBelowLimit) is { } config && IsHasEmtpySlot(config.EnemyType);
    }

    bool isBelowLimit(SummonEnemyConfig config) =>
        _EnemySummonCountDic.GetValueOrDefault(config.EnemyType) < Math.Min(config.MaxSummonCount, _SpawnPositions[config.SpawnPositionParent].Length);

    public bool IsHasEmtpySlot(EnemyType enemyType) => firstFree(enemyType) is not null;

    EnemySlot? firstFree(EnemyType enemyType) => Array.Find(_EnemySlotDic.GetValueOrDefault(enemyType, []), static slot => slot.Enemy is null);

    /// Of a kind drawn among those that can come. The place is only taken once somebody has.
    public EnemySlot? RandomAndReturnSlot()
    {
        List<SummonEnemyConfig> candidates = [.. _CurrentEnemyConfigGroup?.SummonEnemyConfigs ?? []];
        while (candidates.Count > 0)
        {
            var drawn = App.Current.Dice.Pick(candidates);
            if (isBelowLimit(drawn) && firstFree(drawn.EnemyType) is { } slot)
            {
                slot.EnemyType = drawn.EnemyType;
                return slot;
            }
            candidates.Remove(drawn);
        }
        return null;
    }

    // ---- coming and going

    public BaseEnemy? SummonEnemy(EnemySlot enemySlot, Vector2 position)
    {
        if (GamePlay.instance!.enemyManager.generateEnemy(enemySlot.EnemyType, position) is not { } enemy)
        {
            journal.Error(StringHelper.Format("召唤失败，EnemyFactory里没有类型为{0}的怪物", enemySlot.EnemyType));
            return null;
        }
        enemy.actorRemoveEvent += OnEnemyRemoved;
        enemySlot.Enemy = enemy;
        _EnemySummonCountDic[enemySlot.EnemyType] = _EnemySummonCountDic.GetValueOrDefault(enemySlot.EnemyType) + 1;
        return enemy;
    }

    void OnEnemyRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnEnemyRemoved;
        foreach (var slot in _UsingSlotDic.Values)
        {
            if (slot.Enemy != actor) continue;
            _EnemySummonCountDic[slot.EnemyType]--;
            (slot.Enemy, slot.EnemyType) = (null, EnemyType.nothing);
        }
    }
}
