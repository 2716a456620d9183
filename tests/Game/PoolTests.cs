using System.Reflection;

namespace Vorlane.Tests;

public sealed class PoolTests
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;

    /// Whatever one life of an enemy has listened to and not let go of, the next one would hear twice.
    [Fact]
    public void WhoComesOutOfThePoolHearsEverythingOnce()
    {
        using var field = new Field("0,0, 90,0");
        foreach (var kind in Enum.GetValues<EnemyType>().Where(static kind => !StandsInItsLevel(kind)))
        {
            var hearers = new int[3];
            for (int life = 0; life < 3; life++)
            {
                var enemy = GamePlay.instance!.enemyManager.generateEnemy(kind, new(40, 0));
                Assert.True(enemy is not null, $"{kind} has no template");
                field.Game.Frames(100); // what shows that he comes is over
                hearers[life] = enemy.Object.GetAllInChildren<Component>(withInactive: true).Sum(HearersOf);
                enemy.dispose();
                field.Game.Frames(2);
            }
            Assert.True(hearers[2] <= hearers[1], $"{kind}"); // the first life may have made some for good
        }
    }

    /// Bosses, and whoever only talks: they have no template.
    static bool StandsInItsLevel(EnemyType kind) =>
        kind is EnemyType.nothing or EnemyType.Gemini or EnemyType.GeminiDemon or EnemyType.ErosionSwordsma
        || $"{kind}".EndsWith("boss", StringComparison.OrdinalIgnoreCase) || $"{kind}".StartsWith("NPC_", StringComparison.Ordinal);

    static int HearersOf(Component component)
    {
        int count = 0;
        for (var type = component.GetType(); type != typeof(object); type = type!.BaseType)
            foreach (var field in type!.GetFields(Own))
                if (field.GetValue(component) is Delegate hearers) count += hearers.GetInvocationList().Length;
        return count;
    }
}
