/*
 * Checks where enemies come to rest around the hero, and where a path across the ground has to
 * jump. The first test plays a duel frame by frame; the second builds ground from text and asks
 * the terrain manager for a path from x = 12 to x = 50.
 */
namespace Vorlane.Tests;

public sealed class CrowdingAndPathTests
{
    // Two soldiers already stand at the hero's sides when enemies arrive that attack once and are gone.
    [Theory]
    [InlineData(EnemyType.MeleeWarriorVariant)]
    [InlineData(EnemyType.MeleeDogVariant)]
    public void LateEnemiesStandBesideTheHeroAndNotInsideHer(EnemyType type)
    {
        using var duel = new Duel(EnemyType.meleeWarrior, 2.9f);
        duel.Spawn(EnemyType.meleeWarrior, -2.9f);
        BaseEnemy[] late = [duel.Spawn(type, 12), duel.Spawn(type, 14), duel.Spawn(type, -14)];
        int health = duel.Hero.curHealth;
        for (int i = 0; i < 600; i++)
        {
            var before = Array.ConvertAll(late, one => one.Object.Position2D.X);
            duel.Frames(1);
            // An enemy stands if its x is exactly the same as before the frame. One that runs
            // through the hero is therefore allowed, as long as it does not stop within 1.8 units
            // of her.
            for (int k = 0; k < late.Length; k++)
                if (late[k].isAlive && late[k].Object.Position2D.X == before[k])
                    Assert.False(Math.Abs(before[k] - duel.Hero.Object.Position2D.X) < 1.8f, $"after {i} frames enemy {k} stands inside the hero");
        }
        // Without a hit the loop would also pass for enemies that stay far away.
        Assert.True(duel.Hero.curHealth < health);
    }

    // The ground of most levels is made of several pieces.
    [Theory]
    [InlineData("0,0, 10,2, 20,0, 27,0 | 27.1,0, 60,0", false)]
    [InlineData("0,0, 10,2, 20,0, 23,0 | 27,0, 60,0", true)]
    public void PathJumpsOnlyOverRealGaps(string ground, bool jumps)
    {
        // Pieces are separated by '|'. The first ground is open from 27 to 27.1, which is no jump;
        // the second from 23 to 27, which is one of 4 units.
        using var level = new TestLevel(ground.Split('|'));
        var path = GamePlay.instance!.terrainBlockManager.terrainPathFind(new(12, 1.6f), new(50, 0), 17, 10)!;
        Assert.Equal(jumps, path.Exists(part => part.pathtype == TerrainsGraph.pathType.space && part.dist() > 1));
    }
}
