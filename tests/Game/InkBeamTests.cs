namespace Vorlane.Tests;

/// <summary>Tests what stops a beam that is fired at the hero, and that an interrupted beam does no harm.</summary>
public sealed class InkBeamTests : IDisposable
{
    readonly TestLevel level = new("0,0, 80,0");
    readonly InkLaserWeapon beam;
    readonly BaseEnemy owner;

    public InkBeamTests()
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(30, 0);
        owner = GamePlay.instance.enemyManager.generateEnemy(EnemyType.Dummy, new(70, 0))!;
        beam = level.Game.App.Content.Spawn("weapons/ink-beam")!.Get<InkLaserWeapon>()!;
        beam.init();
    }

    public void Dispose() => level.Dispose();

    void Fire(float seconds = 2)
    {
        var target = level.Hero.getAimPos().AsVector2();
        (beam.owner, beam.Object.Position2D) = (owner, target + new Vector2(20, 0));
        beam.SetDamage(10);
        beam.SetDamageInterval(.1f, seconds);
        beam.Object.Right = Vector2.UnitX;
        beam.Fire(default, target, true);
    }

    int Cost(float seconds)
    {
        int health = level.Hero.curHealth;
        level.Game.Frames((int)(seconds * 60));
        return health - level.Hero.curHealth;
    }

    [Theory]
    [InlineData(SwordType.heavySword, Sword.Holder.Hero, true)]
    [InlineData(SwordType.heavySword, Sword.Holder.None, false)]
    [InlineData(SwordType.lightSword, Sword.Holder.Hero, false)]
    public void InkBeamIsCutOnlyByAHeavySwordInTheHerosControl(SwordType type, Sword.Holder holder, bool isCut)
    {
        var between = level.Hero.getAimPos().AsVector2() + new Vector2(8, 0);
        var sword = GamePlay.instance!.swordManager.generateSword(type, between, 90, Team.playerSide)!;
        Fire();
        int cost = 0;
        for (int i = 0; i < 60 && sword.hasInit; i++)
        {
            sword.Object.Position2D = between; // it would circle, or fall
            if (holder != Sword.Holder.None) sword.catchDirectly(ControlPower.high, holder);
            cost += Cost(1 / 60f);
        }
        Assert.Equal(isCut, cost == 0);
    }

    [Fact]
    public void InterruptedInkBeamHurtsNobody()
    {
        Fire();
        Cost(.3f);
        beam.DestroySelf();
        Assert.Equal((0, true), (Cost(3), beam.FireEnd));
        Fire();
        Cost(1);
        beam.DestroySelf();
        Assert.Equal(0, Cost(.7f));
        level.Hero.Object.Position2D -= new Vector2(0, 20);
        beam.Fire(default, new(10, 20), true); // the next beam isn't aimed at the hero
        Assert.Equal(0, Cost(2));
    }
}
