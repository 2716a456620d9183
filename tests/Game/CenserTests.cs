namespace Vorlane.Tests;

public sealed class CenserTests
{
    [Fact]
    public void ItRestsUnderItsLidEveryOtherTime()
    {
        using var duel = new Duel(EnemyType.Censer, 30);
        var shield = duel.Enemy.Object.GetInChildren<Shield>()!;
        List<(string, bool)> seen = [(duel.Motion, shield.isOn)];
        for (int i = 0; i < 2; i++)
        {
            duel.Beat(20);
            Assert.Equal(("walk", false), (duel.Motion, shield.isOn));
            duel.Frames(220);
            seen.Add((duel.Motion, shield.isOn));
        }
        Assert.Equal([("guard", true), ("idle", false), ("guard", true)], seen);
    }

    [Fact]
    public void UnderItsLidOnlyTheSmokeIsStruckAndMoreOpensIt()
    {
        using var duel = new Duel(EnemyType.Censer, 12);
        var (body, shield) = (duel.Enemy.Get<CollideAbility>()!, duel.Enemy.Object.GetInChildren<Shield>()!);
        Assert.False(body.canReceiveCollision);
        shield.filterDamage(new(Team.playerSide, 9999));
        Assert.Equal(("idle", true), (duel.Motion, body.canReceiveCollision));
    }

    [Fact]
    public void ItStrikesOnEveryBeatAndNoHitStopsIt()
    {
        using var duel = new Duel(EnemyType.Censer, 3.5f);
        duel.Beat(30);
        for (int i = 0; i < 2; i++)
        {
            int health = duel.Hero.curHealth;
            duel.Hit(5);
            Assert.Equal("prepare", duel.Motion);
            duel.Beat(120);
            Assert.True(duel.Hero.curHealth < health);
        }
    }
}
