using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>The mechanism that leads on from a campfire. The test decides when it opens.</summary>
sealed class TestRoad : BaseGearRoot
{
    public int Activations, Deactivations;
    public bool IsOpened;

    public override GearRootType gearRootType => GearRootType.nothing;
    public override void activateGear() => Activations++;
    public override void deactivateGear() => Deactivations++;

    public override void doGearAuto()
    {
        IsOpened = true;
        complete();
    }
}

/// <summary>Tests campfires: a hero who walks to one, and a level that begins at one.</summary>
public sealed class CampfireTests : IDisposable
{
    readonly List<(int Frame, bool On)> hub = [];
    TestGame game = null!;

    public void Dispose() => game.Dispose();

    static GamePlay Level => GamePlay.instance!;
    static TestRoad Road => (TestRoad)Level.gearManager.getGearSet()[0];
    static BaseTask Task => Level.taskManager.getCurTask()!;

    void Begin(string firstTask)
    {
        game = TestGame.WithRealContent(
            ("tables/LevelSceneConfig/Field",
                """{ "LevelSceneConfig": { "ChapterType": "Chapter02", "LevelSceneName": "Field", "LevelConfigs": [{}] } }"""),
            ("scenes/Field", $$"""
                { "is": "_scene", "/LevelDataRoot": { "/Level": {
                  "is": "_level",
                  "/Terrain": [ { "Ground": [-40,0, 90,0] } ],
                  "/Gears": { "/Road": { "TestRoad": {} } },
                  "/Script": [
                    { "{{firstTask}}": {}, "at": 6 },
                    { "name": "Fire", "is": "scripts/_rest", "RestTask": { "roadGearRoot": "Road" }, "at": 30 },
                    { "name": "After", "Standby": {} }
                  ]
                } } }
                """));
        Load();
    }

    void Load()
    {
        var before = GamePlay.instance;
        HallSceneMain.StartAt("Field", 0);
        Until(() => GamePlay.instance is { } level && level != before && level.isInPlayState());
        new EventHelper().addListener(ID.OnRestEvent, message =>
        {
            hub.Add((game.App.Clock.Frame, (bool)message.eventData!));
            return false;
        });
    }

    /// <summary>Runs the game until the condition holds, or for this many frames. Returns the frames that have passed.</summary>
    int Until(Func<bool> isSo, int frames = 900)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            if (isSo()) return frame;
            game.Frames(1);
        }
        return frames;
    }

    [Fact]
    public void HeroSitsDownAtACampfireHealsAndLeavesWhenTheRoadOpens()
    {
        Begin("FirstEnterHeroPosTask");
        var hero = Level.hero!;
        hero.ReinitHealth(20);
        float seat = 30 - 2.6f;
        Until(() => MathF.Abs(hero.Object.Position2D.X - seat) < .001f);
        int arrived = game.App.Clock.Frame;
        Until(() => hub.Count > 0);
        Assert.Equal((1, true), (hub.Count, hub[0].On));
        Assert.InRange(hub[0].Frame - arrived, 178, 186); // 3 s
        Assert.Equal(hero.MaxHealth, hero.curHealth);

        var fire = Task.Object;
        Road.complete();
        Assert.InRange(Until(static () => Task.Object.Name == "After"), 88, 92);
        Assert.Equal((false, 1, 1, true), (hub[^1].On, Road.Activations, Road.Deactivations, fire.Exists()));
    }

    // Players' hands are never still, and the camera still moves when the campfire is lit.
    [Fact]
    public void HeroSitsDownAtTheCampfireEvenWhileAStrokeIsDrawn()
    {
        Begin("FirstEnterHeroPosTask");
        Until(static () => Task is RestTask);
        var camera = CameraManager.instance!.mainCamera;
        var strokes = new StrokeSimulator(game.App, camera);
        strokes.Draw(speed: 5, 8, new(20, 6), new(24, 8));
        Until(() =>
        {
            strokes.Frame();
            return !strokes.IsBusy;
        });
        Assert.Equal("rest", Level.hero!.Object.GetInChildren<Animator>()!.State());
        var lights = Level.gameUI!.Object.FindInChildren(below => below.Name == "Dusk")!.Get<Image>()!.Values;
        Assert.Equal(camera.WorldToViewport(new(30, 0, 0)).X, lights.Get("_OffsetB"), .02f);
    }

    [Fact]
    public void CampfireHealsTheHeroEvenIfTheRoadOpensBeforeSheSits()
    {
        Begin("FirstEnterHeroPosTask");
        var hero = Level.hero!;
        hero.ReinitHealth(20);
        Until(static () => Task is RestTask);
        game.Frames(60);
        Assert.Equal(20, hero.curHealth);
        Road.complete();
        Until(static () => Task.Object.Name == "After", 5);
        Assert.Equal((hero.MaxHealth, hero.MaxHealth), (hero.curHealth, GameManager.Instance.HeroHealthCache));
    }

    // She must not stay there, in front of a campfire that isn't lit.
    [Fact]
    public void HeroStandsUpIfTheRoadOpensWhileSheSitsDown()
    {
        Begin("FirstEnterHeroPosTask");
        var looks = Level.hero!.Object.GetInChildren<Animator>()!;
        Until(() => looks.State() == "rest");
        Road.complete();
        Until(static () => Task.Object.Name == "After");
        Assert.Equal("idle", looks.State());
    }

    [Fact]
    public void NewGameLeavesItsFirstCampfireAutomatically()
    {
        Begin("HeroReachPosTask");
        Until(static () => Task is RestTask);
        Assert.Equal(30 - 2.6f, Level.hero!.Object.Position2D.X, .001f);
        Assert.Null(game.App.Scenes.FindByName("HeroReachPosTask"));
        Assert.InRange(Until(static () => Road.IsOpened), 208, 216); // 3.5 s
        Until(static () => Task.Object.Name == "After");
        Assert.Equal((1, false), (Road.Activations, hub.Exists(static told => told.On)));

        Load(); // on the second visit the hero may stay
        Until(static () => Task is RestTask);
        Until(static () => false, 400);
        Assert.Equal((1, false, true), (Road.Activations, Road.IsOpened, hub[^1].On));
    }
}
