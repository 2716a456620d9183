using System.Reflection;

namespace Vorlane.Tests;

public sealed class PoolTests
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;

    // A subscription that one life of an enemy leaves behind would deliver events twice in the next.
    [Fact]
    public void ReusedEnemySubscribesToEveryEventOnlyOnce()
    {
        using var level = new TestLevel("0,0, 90,0");
        foreach (var kind in Enum.GetValues<EnemyType>().Where(static kind => !StandsInItsLevel(kind)))
        {
            var hearers = new int[3];
            for (int life = 0; life < 3; life++)
            {
                var enemy = GamePlay.instance!.enemyManager.generateEnemy(kind, new(40, 0));
                Assert.True(enemy is not null, $"there is no prefab for {kind}");
                level.Game.Frames(100); // until the effect of its appearance is over
                hearers[life] = enemy.Object.GetAllInChildren<Component>(withInactive: true).Sum(HearersOf);
                enemy.dispose();
                level.Game.Frames(2);
            }
            Assert.True(hearers[2] <= hearers[1], $"{kind}"); // the first life may add permanent ones
        }
    }

    /// <summary>Returns true for bosses and for characters that only talk: they have no prefab to spawn.</summary>
    static bool StandsInItsLevel(EnemyType kind) =>
        kind is EnemyType.nothing or EnemyType.Gemini or EnemyType.GeminiDemon or EnemyType.ErosionSwordsma
        || $"{kind}".EndsWith("boss", StringComparison.OrdinalIgnoreCase) || $"{kind}".StartsWith("NPC_", StringComparison.Ordinal);

    static int HearersOf(Component component)
    {
        int count = 0;
        for (var type = component.GetType(); type != typeof(object); type = type!.BaseType)
            foreach (var field in type!.GetFields(Own))
                if (field.GetValue(component) is Delegate handlers) count += handlers.GetInvocationList().Length;
        return count;
    }
}
