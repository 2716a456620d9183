namespace Vorlane.Tests;

public sealed class TimeAndCollisionTests
{
    /// It rests with the game, and the last call counts.
    [Fact]
    public void BulletTimeEndsByItself()
    {
        using var field = new Field("0,0, 60,0");
        var events = new EventHelper();
        events.fireEvent(CommonEvent.ID.onBulletTimeBegin);
        field.Game.Frames(60);
        Assert.Equal(.05f, Time.Scale);
        events.fireEvent(CommonEvent.ID.onBulletTimeBegin, 1);
        field.Game.Frames(50);
        Time.Pause(this);
        field.Game.Frames(200);
        Time.Resume(this);
        Assert.Equal(.05f, Time.Scale);
        field.Game.Frames(15);
        Assert.Equal((1, false), (Time.Scale, TimeManager.instance!.isInBulletTime));
    }

    [Fact]
    public void AMatrixKeepsItsCellsWhenKindsAreAdded()
    {
        using var game = new TestGame();
        var config = new CollisionConfig();
        config.init(new string[15]);
        (config[14, 2], config[3, 14], config[15, 0], config[-1, 3]) = (true, true, true, true);
        config.refresh();
        Assert.Equal((17, true, true, false), (config.rowNum, config[14, 2], config[3, 14], config[15, 0]));
        Assert.StartsWith("Collision Config [row=17,col=17] \n\n\n\n\nenemyWeapon <==> gearDamage,  \n\n", config.ToString());
    }

    /// Each with whom it meets in one frame, and whether it may.
    [Fact]
    public void TwoMeetThriceInAFrameAndNoThird()
    {
        var rules = new CollisionManager(new());
        Assert.Equal([true, true, true, false, false],
            new[] { (1, 2), (1, 2), (2, 1), (2, 1), (1, 3) }.Select(pair => rules.canPassExclusiveTest(pair.Item1, pair.Item2)));
        rules.clear();
        Assert.True(rules.canPassExclusiveTest(1, 3));
    }
}
