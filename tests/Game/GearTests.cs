namespace Vorlane.Tests;

public sealed class GearTests
{
    static T Gear<T>() where T : BaseGearRoot => GamePlay.instance!.gearManager.getGearSet().OfType<T>().Single();

    static void Send(float x) => new EventHelper().fireEvent(CommonEvent.ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0)));

    /// Whoever runs over crumbling ground gets across; what was stepped on falls once, and with the last piece the way is gone.
    [Theory]
    [InlineData(70, true)]
    [InlineData(30, false)] // whoever stays on it falls
    public void CrumblingGroundCarriesForAMoment(float goal, bool lives)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [41,0, 80,0] } ],
            "/Gears": { "/Loose": { "is": "gears/crumbling", "at": [20.5, 0], "InstableGroundRoot": { "length": 20 } } }
            """);
        var terrain = GamePlay.instance!.terrainBlockManager;
        int blocks = terrain.getAllTerrainBlocks().Count;
        var rocks = Gear<InstableGroundRoot>().Object.GetAllBelow<InstableGround>().ConvertAll(static piece => piece.Object.Child("Rock")!);
        field.Hero.Object.Place = new(10, 0);
        field.Hero.setCanBeHurt(true);
        bool hasFallen = false;
        new EventHelper().addListener(CommonEvent.ID.onHeroDieReq, told => (hasFallen = told.eventData is HeroDeathType.Fall) && false);
        Send(goal);
        List<float> lowest = [.. rocks.Select(static rock => rock.Place.Y)];
        for (int frame = 0; frame < 400 && !hasFallen; frame++)
        {
            field.Game.Frames(1);
            for (int i = 0; i < rocks.Count; i++)
            {
                Assert.True(rocks[i].Place.Y <= lowest[i] + .08f, "a fallen rock has come back"); // it shakes a little before
                lowest[i] = Math.Min(lowest[i], rocks[i].Place.Y);
            }
        }
        Assert.Equal(lives, !hasFallen);
        if (lives) Assert.Equal((9, blocks - 1), (lowest.Count(static y => y == -20), terrain.getAllTerrainBlocks().Count));
    }

    /// Switches that close again have to be hit soon after each other.
    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void ABridgeRisesWhenAllItsSwitchesAreOpenAtOnce(int framesBetween, bool rises)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 20,0] }, { "Ground": [45,0, 80,0] } ],
            "/Gears": { "/Bridge": {
              "is": "gears/bridge", "at": [20, 0], "/EndPos": { "at": [25, 0] },
              "BridgeRoot": { "bridgeTriggers": ["Switch", "Second"], "initActivate": true },
              "/Switch": { "TriggerGear": { "recoverSecond": 3 } },
              "/Second": { "is": "gears/switch", "at": [-6, 0], "TriggerGear": { "recoverSecond": 3 } }
            } }
            """);
        var bridge = Gear<BridgeRoot>();
        bridge.Object.Child("Switch")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Single(bridge.getWeaknessPoint()!);
        field.Game.Frames(framesBetween);
        bridge.Object.Child("Second")!.Get<TriggerGear>()!.onGearTrigger();
        Assert.Equal(rises, bridge.isCompleted);
        if (!rises) return;
        field.Hero.Object.Place = new(10, 0);
        Send(60); // she may set off at once
        field.Game.Frames(300);
        Assert.Equal(60, field.Hero.Object.Place.X, .01f);
        var pieces = bridge.Object.GetAllBelow<BridgeElementAni>();
        Assert.Equal(11, pieces.Count); // 25 units of 2.4 each
        Assert.All(pieces, static piece => Assert.Equal(0, piece.Object.Child("Board")!.Place.Y, .01f));
    }

    /// Once an exit is taken the others are dead; the level ends, and the journey goes on where it leads.
    [Theory]
    [InlineData("Left", "Field", 1)]
    [InlineData("Right", "Field", 0)] // nobody knows that level
    public void ACrossroadsLeadsWhereItsFirstExitSays(string exit, string scene, int level)
    {
        using var field = Field.Of("""
            "/Terrain": [ { "Ground": [0,0, 80,0] } ],
            "/Gears": { "/Cross": {
              "MazeStone": {
                "allTriggerInfo": [
                  { "DstSceneName": "Field", "DstLevelName": "second", "MazeTips": "左", "trigger": "Left", "StoryMarkID": "left" },
                  { "DstSceneName": "Field", "DstLevelName": "third", "MazeTips": "右", "trigger": "Right" }
                ],
                "TriggerMarkTemplate": "gears/exit-words", "TextColorHit": "#888888"
              },
              "/Left": { "is": "gears/switch", "at": [20, 0] }, "/Right": { "is": "gears/switch", "at": [40, 0] }
            } },
            "/Script": [ { "WaitGearTask": "Cross" } ]
            """);
        field.Game.Frames(40);
        var cross = Gear<MazeStone>();
        Assert.Equal(2, cross.getWeaknessPoint()!.Count);
        var taken = cross.Object.Child(exit)!;
        taken.Get<TriggerGear>()!.onGearTrigger();
        Assert.All(cross.Object.GetAllBelow<TriggerGear>(), static trigger => Assert.False(trigger.Get<Collider>()!.Enabled));
        Assert.Equal((scene, level), (GameManager.Instance.NextJumpLevel.SceneName, GameManager.Instance.NextJumpLevel.LevelIndex));
        Assert.Equal(exit == "Left", GameManager.Instance.CheckStoryMark("left"));
        Assert.Equal(exit == "Left" ? 0 : 1, field.Game.TakeFaults());

        if (level > 0) return; // this scene has only one
        var before = GamePlay.instance;
        field.Game.Frames(400);
        Assert.NotSame(before, GamePlay.instance);
        Assert.Equal(level, GameManager.Instance.CurJumpLevel.LevelIndex);
        var words = App.Current.Scenes.FindByName("Cross")!.Child(exit)!.GetBelow<Text>()!;
        Assert.Equal(new Color(0x88 / 255f, 0x88 / 255f, 0x88 / 255f), words.Tint); // she has been there
    }
}
