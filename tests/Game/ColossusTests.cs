using Stage = Vorlane.HSGuardian.Stage;

namespace Vorlane.Tests;

public sealed class ColossusTests : IDisposable
{
    readonly Field field = Field.Of("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Script": [{ "DirectorTask": ["Colossus.idleAppear"] }, "Standby"],
        "/Enemies": { "/Colossus": { "is": "enemies/colossus", "at": [60, 0] } }
        """);

    readonly HSGuardian colossus;
    readonly HSGuardianArm[] arms; // left, right

    public ColossusTests()
    {
        GamePlay.instance!.metronome.pause();
        colossus = field.Game.App.Scenes.Find<HSGuardian>()!;
        arms = [.. colossus.getWeaknessPoint().Cast<HSGuardianArm>()];
        field.Game.Frames(60); // until it is awake
    }

    public void Dispose() => field.Dispose();

    string Motion => colossus.Object.GetInChildren<Figure>()!.Playing()!.Clip;

    void Beat(float seconds)
    {
        GamePlay.instance!.enemyManager.onTurn();
        field.Game.Frames((int)(seconds * 60));
    }

    static int HealthOf(HSGuardianArm arm) => arm.Object.Get<StatusHealth>()!.curHealth;
    static void Hit(HSGuardianArm arm, int damage) => arm.filterDamage(new(Team.playerSide, damage));

    [Fact]
    public void WhoMeetsItFirstSeesItsFirstPatternInOrder()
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
    public void OneStrokeInTheGroundBelowItShowsWhatItsArmsBearOnceItIsHurt()
    {
        Assert.Empty(Bars());
        Hit(arms[1], HealthOf(arms[1]) / 2);
        field.Game.Frames(2);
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
    public void WithoutAnArmItFightsOnWithTheOtherAndWithoutBothItFalls(int lost, Stage stage)
    {
        var left = arms[1 - lost];
        int whole = HealthOf(left);
        Hit(left, whole * 3 / 4);
        int before = HealthOf(left);
        Beat(1);
        Hit(arms[lost], whole * 2); // while its sword is raised
        Assert.Equal((stage, before + whole / 2), (colossus.stage, HealthOf(left)));
        Assert.Equal([left], colossus.getWeaknessPoint());

        Beat(6.5f); // it has other things to do
        Assert.True(colossus.fsm!.getStateName() == "ChangeStageState");
        field.Game.Frames(60);
        Beat(1);
        Assert.Contains(Motion, new[] { "prepareUp", "prepareLow" });

        Hit(left, whole * 2);
        field.Game.Frames(4 * 60);
        Assert.True(colossus.hasInit);
        field.Game.Frames(60);
        Assert.False(colossus.hasInit);
    }

    [Fact]
    public void AnArmThatIsLostThreatensNoMore()
    {
        Beat(1); // its first chop is one of the left arm
        Assert.Single(colossus.Object.GetAllInChildren<StatusBar>());
        Hit(arms[0], 9999);
        field.Game.Frames(1);
        Assert.Empty(colossus.Object.GetAllInChildren<StatusBar>());
    }

    [Fact]
    public void ALightBladeHurtsOnlyAfterItsMark()
    {
        var blade = field.Game.App.Content.Spawn("weapons/light-blade")!.Get<HSGLightSingle>()!;
        blade.Object.Position2D = field.Hero.Object.Position2D;
        blade.init(colossus);
        int health = field.Hero.curHealth;
        blade.shoot(2);
        field.Game.Frames(115);
        Assert.Equal(health, field.Hero.curHealth);
        field.Game.Frames(15);
        Assert.True(field.Hero.curHealth < health);

        health = field.Hero.curHealth;
        blade.shoot(2);
        field.Game.Frames(60);
        blade.stop();
        field.Game.Frames(120);
        Assert.Equal(health, field.Hero.curHealth);
    }

    [Theory]
    [InlineData(true, 8, 0, -.1f, 0)]
    [InlineData(true, -8, 0, .1f, 0)]
    [InlineData(true, .3f, 0, 0, 0)] // near enough
    [InlineData(true, -1, 4.45f, 0, 0)] // on the slanted line through its target
    [InlineData(false, 8, 3, 0, -.1f)]
    public void ABladeFollowsForHalfItsMark(bool isHorizontal, float x, float y, float stepX, float stepY)
    {
        var blade = field.Game.App.Content.Spawn("weapons/light-blade")!.Get<HSGLightSingle>()!;
        blade.init(colossus);
        blade.Object.Position2D = field.Hero.Object.Position2D + new Vector2(x, y);
        blade.setFollow(field.Hero.Object, .1f, .5f, isHorizontal);
        var from = blade.Object.Position2D;
        blade.shoot(.5f);
        field.Game.Frames(40);
        var way = blade.Object.Position2D - from;
        Assert.Equal(stepX * 15, way.X, .11f);
        Assert.Equal(stepY * 15, way.Y, .11f);
    }
}
