namespace Vorlane.Tests;

public sealed class LurkerTests
{
    static Shield Fence(Duel duel) => duel.Enemy.Object.GetInChildren<Shield>(withInactive: true)!;

    [Fact]
    public void LurkerStrikesWhereTheHeroStoodABeatEarlier()
    {
        using var duel = new Duel(EnemyType.lurker, 12);
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        Assert.Equal((true, false), (duel.HasTelegraph, Fence(duel).isOn));
        duel.Beat(90);
        Assert.True(duel.Hero.curHealth < health);
        duel.Frames(60);
        Assert.True(Fence(duel).isOn);

        health = duel.Hero.curHealth;
        duel.Beat(60);
        duel.Hero.Object.Position2D += new Vector2(20, 0); // to the other side of the lurker, so that it turns round
        duel.Beat(150);
        Assert.Equal(health, duel.Hero.curHealth);
    }

    [Theory]
    [InlineData(EnemyType.lurker)]
    [InlineData(EnemyType.lurkerDemon)]
    public void LurkerHitDuringItsTelegraphLosesTheAttackAndASecond(EnemyType type)
    {
        using var duel = new Duel(type, 12);
        int health = duel.Hero.curHealth;
        duel.Beat(60);
        duel.Hit(5);
        Assert.Equal(("interrupted", false), (duel.Clip, duel.HasTelegraph));
        duel.Beat(20);
        duel.Beat(20); // this beat comes too early as well
        Assert.False(duel.HasTelegraph);
        duel.Frames(60);
        duel.Beat(10);
        Assert.True(duel.HasTelegraph);
        Assert.Equal(health, duel.Hero.curHealth);
    }

    [Fact]
    public void LurkerWeaponDisappearsWhenTheLurkerDies()
    {
        using var duel = new Duel(EnemyType.lurker, 12);
        duel.Beat(60);
        duel.Beat(56);
        Assert.NotNull(duel.Enemy.Object.GetInChildren<LurkerWeapon>());
        int health = duel.Hero.curHealth;
        duel.Hit(9999);
        Assert.Null(duel.Enemy.Object.GetInChildren<LurkerWeapon>());
        duel.Frames(60);
        Assert.Equal(health, duel.Hero.curHealth);
    }

    [Fact]
    public void DarkLurkerHealsTheMostWoundedAllyUnlessInterrupted()
    {
        using var duel = new Duel(EnemyType.lurkerDemon, 12);
        int[] losses = [20, 60, 40, 0];
        BaseEnemy[] others = [.. losses.Select((_, i) => duel.Spawn(EnemyType.meleeWarrior, 16 + 2 * i))];
        duel.Frames(5);
        foreach (var (other, loss) in others.Zip(losses)) other.restoreHealth(other.health!.maxHealth - loss);

        Prepare();
        duel.Hit(1);
        Strike();
        Assert.Equal(losses, Lost());
        duel.Enemy.restoreHealth(999);
        duel.Frames(90);
        duel.Beat(2);

        Prepare();
        Strike();
        Assert.Equal([20, 20, 0, 0], Lost());

        void Prepare() => duel.Beat(30);
        void Strike() => duel.Beat(5);
        int[] Lost() => [.. others.Select(other => other.health!.maxHealth - other.health.curHealth)];
    }
}
