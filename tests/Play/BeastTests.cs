namespace Vorlane.Tests;

/// Those who come on four feet, and their like.
public sealed class BeastTests
{
    [Fact]
    public void AHoundCrouchesRunsBitesAndRunsBack()
    {
        using var duel = new Duel(EnemyType.meleeDog, 14);
        float lair = duel.Enemy.Object.Place.X;
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        Assert.Equal(("prepare", true), (duel.Motion, duel.IsMarked));
        duel.Hit(5); // does not impress it now
        duel.Beat(20);
        Assert.Equal(("run", true), (duel.Motion, duel.IsMarked));
        duel.Frames(120);
        Assert.True(duel.Hero.curHealth < health);
        duel.Frames(120);
        Assert.Equal(("idle", false, lair), (duel.Motion, duel.IsMarked, duel.Enemy.Object.Place.X));
    }

    [Fact]
    public void AHitOnTheWayTurnsAHoundRound()
    {
        using var duel = new Duel(EnemyType.meleeDog, 14);
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        duel.Beat(20);
        float reached = duel.Enemy.Object.Place.X;
        duel.Hit(5);
        duel.Frames(10);
        Assert.True(duel.Enemy.Object.Place.X > reached);
        duel.Frames(200);
        Assert.Equal(("idle", health), (duel.Motion, duel.Hero.curHealth));
    }

    /// Neither beats nor wounds change what they do.
    [Theory]
    [InlineData(EnemyType.MeleeDogVariant)]
    public void SomeStrikeOnceAndAreGone(EnemyType type)
    {
        using var duel = new Duel(type, 2.5f);
        int health = duel.Hero.curHealth;
        duel.Beat(0);
        duel.Hit(5);
        duel.Frames(30);
        Assert.Equal(("idle", health), (duel.Motion, duel.Hero.curHealth));
        duel.Frames(240);
        Assert.True(duel.Hero.curHealth < health);
        Assert.False(duel.Enemy.hasInit);
    }
}
