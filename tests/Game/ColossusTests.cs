using Stage = Vorlane.HSGuardian.Stage;

namespace Vorlane.Tests;

public sealed class ColossusTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Script": [{ "DirectorTask": ["Colossus.idleAppear"] }, "Standby"],
        "/Enemies": { "/Colossus": { "is": "enemies/colossus", "at": [60, 0] } }
        """);

    readonly HSGuardian colossus;
    readonly HSGuardianArm[] arms; // left, right

    public ColossusTests()
    {
        GamePlay.instance!.metronome.pause();
        colossus = level.Game.App.Scenes.Find<HSGuardian>()!;
        arms = [.. colossus.getWeaknessPoint().Cast<HSGuardianArm>()];
        level.Game.Frames(60); // until it is awake
    }

    public void Dispose() => level.Dispose();

    string Motion => colossus.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        level.Game.Frames((int)(seconds * 60));
    }

    static int HealthOf(HSGuardianArm arm) => arm.Object.Get<StatusHealth>()!.curHealth;
    static void Hit(HSGuardianArm arm, int damage) => arm.filterDamage(new(Team.playerSide, damage));

    [Fact]
    public void ColossusPlaysItsFirstAttackPatternInOrderAtTheFirstMeeting()
    {
        Assert.True(UserDataManager.Instance.CheckTaskHasBeenRun(77853564));
        List<string> seen = [];
        for (int i = 0; i < 3; i++)
        {
            Beat(1);
            seen.Add(Motion);
            Beat(5.1f);
        }
        Assert.Equal(["prepareL", "prepareLR", "prepareRL"], seen);
    }

    [Fact]
    public void ColossusShowsTheHealthOfBothArmsOnceItIsHurt()
    {
        Assert.Empty(Bars());
        Hit(arms[1], HealthOf(arms[1]) / 2);
        level.Game.Frames(2);
        var bars = Bars();
        Assert.Equal(2, bars.Count);
        Assert.Equal(bars[0].progressBarWidth / 2, bars[1].progressBarWidth, .1f);
        Assert.Equal(colossus.Object.Position2D.X, (bars[0].Object.Position2D.X + bars[1].Object.Position2D.X) / 2, 1e-3f);
        Assert.All(bars, bar => Assert.True(bar.Object.Position2D.Y < 0 && bar.Object.Position2D.Y == bars[0].Object.Position2D.Y));

        List<ProgressBar> Bars() => colossus.Object.GetAllInChildren<ProgressBar>();
    }

    [Theory]
    [InlineData(1, Stage.LTwo)]
    [InlineData(0, Stage.RTwo)]
    public void ColossusFightsOnWithOneArmAndDiesWithoutBoth(int lost, Stage stage)
    {
        var left = arms[1 - lost];
        int whole = HealthOf(left);
        Hit(left, whole * 3 / 4);
        int before = HealthOf(left);
        Beat(1);
        Hit(arms[lost], whole * 2); // while its sword is raised
        Assert.Equal((stage, before + whole / 2), (colossus.stage, HealthOf(left)));
        Assert.Equal([left], colossus.getWeaknessPoint());

        Beat(6.5f); // the beat is ignored during the change
        Assert.True(colossus.fsm!.getStateName() == "ChangeStageState");
        level.Game.Frames(60);
        Beat(1);
        Assert.Contains(Motion, new[] { "prepareUp", "prepareLow" });

        Hit(left, whole * 2);
        level.Game.Frames(4 * 60);
        Assert.True(colossus.hasInit);
        level.Game.Frames(60);
        Assert.False(colossus.hasInit);
    }

    [Fact]
    public void LostColossusArmRemovesItsTelegraph()
    {
        Beat(1); // its first attack is one of the left arm
        Assert.Single(colossus.Object.GetAllInChildren<StatusBar>());
        Hit(arms[0], 9999);
        level.Game.Frames(1);
        Assert.Empty(colossus.Object.GetAllInChildren<StatusBar>());
    }

    [Fact]
    public void LightBladeHurtsOnlyAfterItsTelegraph()
    {
        var blade = level.Game.App.Content.Spawn("weapons/light-blade")!.Get<HSGLightSingle>()!;
        blade.Object.Position2D = level.Hero.Object.Position2D;
        blade.init(colossus);
        int health = level.Hero.curHealth;
        blade.shoot(2);
        level.Game.Frames(115);
        Assert.Equal(health, level.Hero.curHealth);
        level.Game.Frames(15);
        Assert.True(level.Hero.curHealth < health);

        health = level.Hero.curHealth;
        blade.shoot(2);
        level.Game.Frames(60);
        blade.stop();
        level.Game.Frames(120);
        Assert.Equal(health, level.Hero.curHealth);
    }

    [Theory]
    [InlineData(true, 8, 0, -.1f, 0)]
    [InlineData(true, -8, 0, .1f, 0)]
    [InlineData(true, .3f, 0, 0, 0)] // close enough to stay where it is
    [InlineData(true, -1, 4.45f, 0, 0)] // already on the slanted line through its target
    [InlineData(false, 8, 3, 0, -.1f)]
    public void LightBladeFollowsTheHeroForHalfOfItsTelegraph(bool isHorizontal, float x, float y, float stepX, float stepY)
    {
        var blade = level.Game.App.Content.Spawn("weapons/light-blade")!.Get<HSGLightSingle>()!;
        blade.init(colossus);
        blade.Object.Position2D = level.Hero.Object.Position2D + new Vector2(x, y);
        blade.setFollow(level.Hero.Object, .1f, .5f, isHorizontal);
        var from = blade.Object.Position2D;
        blade.shoot(.5f);
        level.Game.Frames(40);
        var way = blade.Object.Position2D - from;
        Assert.Equal(stepX * 15, way.X, .11f);
        Assert.Equal(stepY * 15, way.Y, .11f);
    }
}
