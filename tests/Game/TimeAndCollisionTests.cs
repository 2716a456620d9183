namespace Vorlane.Tests;

public sealed class TimeAndCollisionTests
{
    // Bullet time pauses with the game, and the last call counts.
    [Fact]
    public void BulletTimeEndsByItself()
    {
        using var level = new TestLevel("0,0, 60,0");
        var events = new EventHelper();
        events.fireEvent(CommonEvent.ID.onBulletTimeBegin);
        level.Game.Frames(60);
        Assert.Equal(.05f, Time.Scale);
        events.fireEvent(CommonEvent.ID.onBulletTimeBegin, 1);
        level.Game.Frames(50);
        Time.Pause(this);
        level.Game.Frames(200);
        Time.Resume(this);
        Assert.Equal(.05f, Time.Scale);
        level.Game.Frames(15);
        Assert.Equal((1, false), (Time.Scale, TimeManager.instance!.isInBulletTime));
    }

    [Fact]
    public void CollisionMatrixKeepsItsCellsWhenTypesAreAdded()
    {
        using var game = new TestGame();
        var config = new CollisionConfig();
        config.init(new string[15]);
        (config[14, 2], config[3, 14], config[15, 0], config[-1, 3]) = (true, true, true, true);
        config.refresh();
        Assert.Equal((17, true, true, false), (config.rowNum, config[14, 2], config[3, 14], config[15, 0]));
        Assert.StartsWith("Collision Config [row=17,col=17] \n\n\n\n\nenemyWeapon <==> gearDamage,  \n\n", config.ToString());
    }

    // Pairs that meet in one frame, and whether each meeting is allowed.
    [Fact]
    public void ExclusiveColliderPairMeetsAtMostThreeTimesPerFrame()
    {
        var rules = new CollisionManager(new());
        Assert.Equal([true, true, true, false, false],
            new[] { (1, 2), (1, 2), (2, 1), (2, 1), (1, 3) }.Select(pair => rules.canPassExclusiveTest(pair.Item1, pair.Item2)));
        rules.clear();
        Assert.True(rules.canPassExclusiveTest(1, 3));
    }
}
