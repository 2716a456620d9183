namespace Vorlane.Tests;

public sealed class CenserTests
{
    [Fact]
    public void CenserGuardsItselfOnEverySecondStop()
    {
        using var duel = new Duel(EnemyType.Censer, 30);
        var shield = duel.Enemy.Object.GetInChildren<Shield>()!;
        List<(string, bool)> seen = [(duel.Clip, shield.isOn)];
        for (int i = 0; i < 2; i++)
        {
            duel.Beat(20);
            Assert.Equal(("walk", false), (duel.Clip, shield.isOn));
            duel.Frames(220);
            seen.Add((duel.Clip, shield.isOn));
        }
        Assert.Equal([("guard", true), ("idle", false), ("guard", true)], seen);
    }

    [Fact]
    public void GuardedCenserIsOpenedByBreakingItsShield()
    {
        using var duel = new Duel(EnemyType.Censer, 12);
        var (body, shield) = (duel.Enemy.Get<CollideAbility>()!, duel.Enemy.Object.GetInChildren<Shield>()!);
        Assert.False(body.canReceiveCollision);
        shield.filterDamage(new(Team.playerSide, 9999));
        Assert.Equal(("idle", true), (duel.Clip, body.canReceiveCollision));
    }

    [Fact]
    public void CenserAttacksOnEveryBeatAndCannotBeInterrupted()
    {
        using var duel = new Duel(EnemyType.Censer, 3.5f);
        duel.Beat(30);
        for (int i = 0; i < 2; i++)
        {
            int health = duel.Hero.curHealth;
            duel.Hit(5);
            Assert.Equal("prepare", duel.Clip);
            duel.Beat(120);
            Assert.True(duel.Hero.curHealth < health);
        }
    }
}
