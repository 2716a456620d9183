namespace Vorlane.Tests;

public sealed class WinejarTests
{
    [Fact]
    public void WinejarHopsNearAndAttacksOnEveryBeatWhereverTheHeroIs()
    {
        using var duel = new Duel(EnemyType.Winejar, 8);
        int health = duel.Hero.curHealth;
        duel.Beat(20);
        Assert.Equal("hop", duel.Clip);
        duel.Frames(60);
        Assert.True(duel.Enemy.isInAttackRange(duel.Hero));

        duel.Beat(30);
        Assert.Equal(("prepare", true), (duel.Clip, duel.HasTelegraph));
        duel.Beat(40);
        Assert.True(duel.Hero.curHealth < health);
        duel.Hero.Object.Position2D -= new Vector2(20, 0);
        duel.Frames(60);
        Assert.Equal(("prepare", true), (duel.Clip, duel.HasTelegraph));
        duel.Beat(20);
        Assert.Equal("strike", duel.Clip);
    }

    [Theory]
    [InlineData(false, "hurt")]
    [InlineData(true, "hurtBack")]
    public void WinejarIsInterruptedByAHitUnlessTheBeatComesFirst(bool fromBehind, string motion)
    {
        using var duel = new Duel(EnemyType.Winejar, 2.5f);
        duel.Beat(30);
        duel.Hit(5, fromBehind);
        Assert.Equal((motion, true), (duel.Clip, duel.HasTelegraph));
        duel.Frames(60);
        Assert.Equal(("idle", false), (duel.Clip, duel.HasTelegraph));

        duel.Beat(30);
        duel.Hit(5, fromBehind);
        duel.Beat(25);
        Assert.Equal("strike", duel.Clip);
    }

    [Fact]
    public void WinejarUnderScriptControlIgnoresTheBeatUntilItDies()
    {
        using var duel = new Duel(EnemyType.Winejar, 2.5f);
        duel.Enemy.setOnTurnEnable(false);
        duel.Beat(30);
        Assert.Equal("idle", duel.Clip);
        duel.Hit(9999);
        duel.Frames(60);
        Assert.Same(duel.Enemy, duel.Spawn(EnemyType.Winejar, 2.5f));
        duel.Beat(30);
        Assert.Equal("prepare", duel.Clip);
    }

    [Fact]
    public void DeadWinejarHurtsNobody()
    {
        using var duel = new Duel(EnemyType.Winejar, 2.5f);
        duel.Beat(30);
        duel.Hero.Object.Position2D -= new Vector2(20, 0);
        duel.Beat(20);
        Assert.Equal("strike", duel.Clip);
        duel.Hit(9999);
        int health = duel.Hero.curHealth;
        duel.Hero.Object.Position2D += new Vector2(20, 0);
        duel.Frames(10);
        Assert.Equal((true, health), (duel.Enemy.hasInit, duel.Hero.curHealth));
    }
}
