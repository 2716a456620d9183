namespace Vorlane;

/// <summary>The face on the belly of a twin, in the older version of these bosses: it summons enemies, at most one of each kind at a time.</summary>
public sealed class Summoner : OxHeadPart
{
    /// <summary>Kinds of enemies that can be summoned at one level of the attack.</summary>
    public sealed class EnemyTypeGroup
    {
        /// <summary>The kinds to choose from. A kind is left out while an enemy of that kind that was summoned before is still alive.</summary>
        public EnemyType[] EnemyTypes = [];
    }

    // Children mark the positions of the enemies.
    [Authored] readonly SceneObject _SpawnPointsParent = null!;
    [Authored] readonly int _MaxEnemyCount = 2, _CountPerSummon = 1;

    // Enemies that can be summoned, one group for each level.
    [Authored] readonly EnemyTypeGroup[] _EnemyTypeGroups = [];

    EnemySlot[] enemySlots = [];

    // Number of summoned enemies that are still alive.
    int walking => enemySlots.Count(static slot => slot.Enemy is not null);

    /// <summary>Puts the face into play, and finds the marked positions where enemies can appear.</summary>
    public override void init()
    {
        base.init();
        enemySlots = EnemySlot.CreateAll(_SpawnPointsParent.Children.Where(static mark => mark.Active).Select(static mark => mark.Position2D));
    }

    /// <summary>
    /// Routine that summons enemies, if there is room for them. The level that the boss has ordered decides which kinds can
    /// appear.
    /// </summary>
    protected override IEnumerator<Wait> CoAttack()
    {
        yield return Wait.Frame;
        if (walking >= Math.Min(_MaxEnemyCount, enemySlots.Length)) ZLog.log("当前不可召唤！");
        else
            for (int i = 0; i < _CountPerSummon; i++) SummonEnemy();
    }

    void SummonEnemy()
    {
        var free = EnemySlot.FindFree(enemySlots);
        if (free.Length == 0) ZLog.log("已经没有空闲召唤位置了!");
        else if (currentActionLevel < 0 || currentActionLevel >= _EnemyTypeGroups.Length) ZLog.log("技能等级配置错误");
        else
        {
            var kinds = Array.FindAll(_EnemyTypeGroups[currentActionLevel].EnemyTypes,
                kind => !Array.Exists(enemySlots, slot => slot.Enemy?.getType() == kind));
            if (kinds.Length == 0) return;
            var slot = App.Current.Random.Pick(free);
            if (game.enemyManager.generateEnemy(App.Current.Random.Pick(kinds),
                game.terrainBlockManager.GetTerrainPositionInXY(slot.Position)) is { } enemy) slot.Occupy(enemy);
        }
    }
}
