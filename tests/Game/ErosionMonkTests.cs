namespace Vorlane.Tests;

public sealed class ErosionMonkTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": { "/Monk": { "is": "bosses/monk", "at": [40, 0] } },
        "/Script": [{ "DirectorTask": ["Monk.Standup"] }, "KillAllEnemyTask"]
        """);

    readonly ErosionMonk monk;

    public ErosionMonkTests()
    {
        GamePlay.instance!.metronome.pause();
        monk = level.Game.App.Scenes.Find<ErosionMonk>()!;
    }

    public void Dispose() => level.Dispose();

    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        Seconds(seconds);
    }

    string Motion => monk.Body.Playing()!.Clip;
    void Hit(int damage) => monk.filterDamage(new(Team.playerSide, damage));

    /// <summary>Triggers beats until the monk prepares the skill with this clip.</summary>
    void Await(string motion)
    {
        for (int i = 0; i < 20 && Motion != motion; i++) Beat(3);
        Assert.Equal(motion, Motion);
    }

    [Fact]
    public void ErosionMonkKneelsUntilTheScriptWakesHim()
    {
        Beat(3);
        Assert.Equal(("standUp", false), (Motion, monk.canBeAimingAt));
        Seconds(8);
        Beat(.1f);
        Assert.True(monk.canBeAimingAt && Motion != "idle");
    }

    [Fact]
    public void ErosionMonkEntersHisRageStageOnlyAtRest()
    {
        Seconds(10);
        Await("summonReady");
        Hit(monk.health!.maxHealth * 5 / 9);
        Seconds(.7f);
        Assert.Equal("hit", Motion);
        Seconds(.3f);
        Assert.Equal("change", Motion);
        Assert.Null(monk.Object.GetInChildren<Shield>()); // he has no shield meanwhile
        Beat(6.1f);
        Assert.Equal("rage", Motion);
    }

    [Fact]
    public void ErosionMonkRockDisappearsWhenHeDies()
    {
        Seconds(10);
        Await("summonReady");
        Seconds(1);
        Beat(.8f);
        var rock = GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet().OfType<HugeStoneWeapon>().Single();
        Assert.True(rock.IsFired);
        Hit(9999);
        int health = level.Hero.curHealth;
        Seconds(4);
        Assert.Equal((false, health), (rock.hasInit, level.Hero.curHealth));
    }

    [Fact]
    public void ErosionMonkFallsToTheGroundWhenKilledInALeap()
    {
        Seconds(11);
        float ground = monk.Object.Position2D.Y;
        monk.Object.Position2D += new Vector2(0, 6);
        Hit(9999);
        Seconds(1);
        Assert.Equal(ground, monk.Object.Position2D.Y, .01f);
    }

    // The change waits until the monk himself is visible again, since copies fight in his place.
    [Fact]
    public void ErosionMonkEntersHisRageStageOnlyWhileVisible()
    {
        Seconds(10);
        Await("divideReady");
        Hit(monk.health!.maxHealth * 5 / 9);
        Seconds(3);
        Beat(4);
        Assert.Equal("change", Motion);
        Seconds(6);
        Assert.True(monk.Object.Child("Heart/Wrath")!.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ErosionMonkReturnsWhenHisRealHandIsHit(bool isFound)
    {
        Seconds(10);
        Await("divideReady");
        Seconds(3);
        var hands = GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet().OfType<MonkHandWeapon>().ToList();
        Assert.Equal((3, false), (hands.Count, monk.IsVisible));
        var hand = hands.Find(hand => hand.IsRealHand == isFound)!;
        hand.OnHurt(hand.filterDamage(new(Team.playerSide, 9999)));
        Seconds(.3f);
        Assert.Equal(isFound ? 0 : 2, hands.Count(hand => hand.hasInit));
        Assert.Equal(isFound, monk.IsVisible);
        Beat(4);
        Assert.True(monk.IsVisible); // the hands that were thrown are gone again
    }
}

public sealed class MonkCopyTests
{
    [Fact]
    public void MonkCopyDivesOnceAndDisappears()
    {
        using var duel = new Duel(EnemyType.ErosionMonkDivide, 12);
        int health = duel.Hero.curHealth;
        duel.Beat(30);
        Assert.Equal(("sprintReady", true), (duel.Clip, duel.HasTelegraph));
        duel.Beat(80);
        Assert.True(duel.Hero.curHealth < health && !duel.Enemy.hasInit);
    }

    // Only the monk himself flashes, so that players find him among his copies.
    [Fact]
    public void MonkCopyDoesNotFlashWhenHit()
    {
        using var duel = new Duel(EnemyType.ErosionMonkDivide, 12);
        duel.Hit(10);
        duel.Frames(2);
        Assert.Equal(Color.Clear, duel.Enemy.Object.GetInChildren<Figure>()!.Fill);
    }

    [Theory, InlineData(12, 0), InlineData(12, 9), InlineData(-12, 9)]
    public void MonkCopyLeansInItsDivingDirection(float x, float y)
    {
        using var duel = new Duel(EnemyType.ErosionMonkDivide, x);
        var likeness = duel.Enemy.Object;
        likeness.Position2D += new Vector2(0, y);
        duel.Enemy.tiltTowards(duel.Hero.Object.Position2D);
        var ahead = Utils.Direction(likeness.Position2D, likeness.ToWorld(new(-1, 0)));
        Assert.True(Vector2.Distance(ahead, Utils.Direction(likeness.Position2D, duel.Hero.Object.Position2D)) < .01f);
    }
}
