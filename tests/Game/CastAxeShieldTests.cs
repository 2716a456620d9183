namespace Vorlane.Tests;

public sealed class CastAxeShieldTests
{
    [Theory]
    [InlineData(3, "prepare")] // strikes
    [InlineData(14, "aim")]    // throws its axe
    public void AxeShieldEnemyStrikesAtCloseRangeAndThrowsFromAfar(float distance, string warning)
    {
        using var duel = new Duel(EnemyType.CastAxeShield, distance);
        int health = duel.Hero.curHealth;
        duel.Beat(40);
        Assert.Equal((warning, true), (duel.Clip, duel.HasTelegraph));
        Assert.Equal(health, duel.Hero.curHealth);
        duel.Beat(90);
        Assert.True(duel.Hero.curHealth < health);
        duel.Frames(240);
        Assert.InRange(duel.Enemy.foot2AimXDistance(duel.Hero), 0, distance == 3 ? 3 : 8);
        duel.Beat(40);
        Assert.True(duel.HasTelegraph);
    }

    [Fact]
    public void AxeShieldEnemyIsInterruptedByAHitBeforeItsAttack()
    {
        using var duel = new Duel(EnemyType.CastAxeShield, 3);
        int health = duel.Hero.curHealth;
        duel.Beat(40);
        duel.Hit(5);
        duel.Frames(2);
        Assert.Equal(("interrupted", false), (duel.Clip, duel.HasTelegraph));
        duel.Beat(90);
        Assert.Equal((true, health), (duel.HasTelegraph, duel.Hero.curHealth));
    }

    // Reused from the pool, the enemy has a whole shield and finds its own way.
    [Fact]
    public void AxeShieldEnemyHasAWholeShieldOnlyWhenItSpawnsAgain()
    {
        using var duel = new Duel(EnemyType.CastAxeShield, 12);
        var shield = duel.Enemy.Object.GetInChildren<Shield>()!;
        shield.filterDamage(new(Team.playerSide, 9999));
        duel.Beat(60);
        Assert.Equal((false, true), (shield.isOn, duel.HasTelegraph));
        duel.Beat(240);
        duel.Hit(9999);
        duel.Frames(60);

        Assert.Same(duel.Enemy, duel.Spawn(EnemyType.CastAxeShield, 24));
        duel.Frames(60);
        Assert.True(shield.isOn);
        duel.Beat(60);
        duel.Beat(240);
        Assert.InRange(duel.Enemy.foot2AimXDistance(duel.Hero), 10, 18);
    }
}
