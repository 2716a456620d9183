using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>
/// Tests that levels follow each other, also across scenes. The scene Field has three levels, the second one with a campfire. Then come
/// Next, and a scene that doesn't exist.
/// </summary>
public sealed class LevelFlowTests : IDisposable
{
    const string Backgrounds = """
        "BGRootManager": [{ "ID": "Night", "BGRoot": "Night" }, { "ID": "Day", "BGRoot": "Day" }], "/Night": { "Backdrop": { "mood": "night" } },
        "/Day": { "off": true, "Backdrop": { "mood": "road" } }
        """;

    const string Level = """{ "is": "_level", "LevelData": { "BGRootID": "Night" }, "/Terrain": [{ "Ground": [0,0, 40,0] }] }""";

    const string Fight = """
        { "is": "_level", "LevelData": { "BGRootID": "Night" }, "/Terrain": [{ "Ground": [0,0, 40,0] }],
            "/Enemies": [{ "is": "enemies/warrior", "at": [30, 0] }] }
        """;

    readonly TestGame game = TestGame.WithRealContent(
        ("scenes/Hall", "{}"),
        ("scenes/Field", $$"""
            { "is": "_scene", {{Backgrounds}},
                "/LevelDataRoot": { "/A": {{Fight}}, "/B": {{Level}}, "/C": { "is": "_level", "LevelData": { "BGRootID": "Day" } } } }
            """),
        ("scenes/Next", $$"""{ "is": "_scene", "/LevelDataRoot": { "/A": {{Level}} } }"""),
        ("tables/LevelSceneConfig/5_Field", Record("Field", """{}, { "IsRestLevel": true }, {}""")),
        ("tables/LevelSceneConfig/6_Next", Record("Next", "{}")),
        ("tables/LevelSceneConfig/7_Missing", Record("Missing", "{}")));

    static string Record(string scene, string levels) =>
        $$"""{ "LevelSceneConfig": { "ChapterType": "Chapter02", "LevelSceneName": "{{scene}}", "LevelConfigs": [{{levels}}] } }""";

    public void Dispose() => game.Dispose();

    // Events in their order, and where the player is afterwards. "stays" means that the scene wasn't loaded again.
    [Theory]
    [InlineData("Field:0", "won", "Field:1 stays")]
    [InlineData("Field:0", "won won", "Field:2 stays")]
    [InlineData("Field:2", "won", "Next:0")]
    [InlineData("Next:0", "won", "Hall")]                 // the next scene doesn't exist
    [InlineData("Field:1", "won lost", "Field:1")]        // back to the last campfire
    [InlineData("Field:2", "lost", "Field:2")]            // the hero hasn't been at a campfire yet
    [InlineData("Field:0", "won>Next", "Next:0")]
    [InlineData("Field:0", "lost>Next", "Next:0")]
    [InlineData("Field:0", "won>Missing", "Hall")]
    [InlineData("Field:2", "jump", "Field:2")]
    [InlineData("Field:2", "reload", "Field:2")]
    [InlineData("Field:2", "leave", "Hall")]
    [InlineData("Field:0", "pause won", "Field:0 stays")] // nothing ends while the game is paused
    [InlineData("Field:0", "pause resume won", "Field:1 stays")]
    [InlineData("Field:0", "pause leave", "Hall")]
    [InlineData("Field:2", "vanish", "Hall")]             // an unknown reason
    [InlineData("Field:2", "over leave", "Hall")]
    [InlineData("Field:2", "over restart", "Field:2")]
    public void EveryLevelEndingLeadsToTheRightPlace(string start, string events, string end)
    {
        HallSceneMain.StartAt(start[..^2], start[^1] - '0');
        game.Frames(60);
        var scene = GamePlay.instance;
        Assert.Equal(start, Place());
        foreach (string happening in events.Split(' '))
        {
            Fire(happening);
            game.Frames(240);
        }
        Assert.Equal(end, Place() + (scene.Exists() ? " stays" : ""));
        Assert.Equal(events.StartsWith("pause won") ? "PauseState" : "PlayState", GamePlay.instance?.fsm?.getStateName() ?? "PlayState");
    }

    // The hero has opened an exit, but goes home before she is through it. The next exit that she takes leads to another chapter.
    [Fact]
    public void UnusedLevelExitIsForgotten()
    {
        HallSceneMain.StartAt("Field", 0);
        game.Frames(60);
        GameManager.Instance.SetNextJumpLevel(ChapterType.Chapter01, "Elsewhere", 3);
        Fire("leave");
        game.Frames(240);
        HallSceneMain.StartAt("Field", 0);
        game.Frames(60);
        Fire("won>Next");
        game.Frames(240);
        Assert.Equal(new(ChapterType.Chapter02, "Next", 0), GameManager.Instance.CurJumpLevel);
    }

    [Fact]
    public void EachLevelShowsItsOwnBackground()
    {
        HallSceneMain.StartAt("Field", 0);
        game.Frames(60);
        List<string> seen = [Behind()];
        for (int i = 0; i < 2; i++)
        {
            Fire("won");
            game.Frames(240);
            seen.Add(Behind());
        }
        Assert.Equal(["Night", "Night", "Day"], seen);

        string Behind()
        {
            List<Backdrop> active = [];
            game.App.Scenes.FindAll(active);
            return string.Join(' ', active.Select(backdrop => backdrop.Object.Name));
        }
    }

    [Fact]
    public void EnteringAndLeavingLevelsLeaksNothing()
    {
        List<string> level = [], hub = [];
        for (int i = 0; i < 10; i++)
        {
            HallSceneMain.StartAt("Field", 0);
            game.Frames(240);
            level.Add(Everything());
            Fire("leave");
            game.Frames(240);
            hub.Add(Everything());
        }
        Assert.Single(level.Skip(1).Distinct()); // some managers are created by the first level and stay
        Assert.Single(hub.Distinct());
    }

    string Everything()
    {
        var app = game.App;
        return $"{app.Scenes.Active.Name}: {app.Scenes.Count()}, {EventDispatcher.instance.handlerNum} handlers, "
            + $"{FSMManager.instance.allFSM.Count} machines, {app.Physics.ColliderCount} colliders, {app.Routines.Count} routines, "
            + $"{app.Tweens.Count} tweens, {app.Graphics.Cameras.Count} cameras, {GamePlay.instance?.vfxFactory.pooledNum} pooled";
    }

    string Place() => GamePlay.instance is null ? game.App.Scenes.Active.Name : GameManager.Instance.CurJumpLevel is var level
        ? $"{level.SceneName}:{level.LevelIndex}" : "";

    static void Fire(string happening)
    {
        if (happening == "over")
        {
            GamePlay.instance!.fsm!.changeState(new LevelFlow.GameOverState());
            return;
        }
        var bus = new EventHelper();
        string[] parts = happening.Split('>');
        if (parts.Length > 1) GameManager.Instance.SetNextJumpLevel(ChapterType.None, parts[1], 0);
        (ID id, object data) = parts[0] switch
        {
            "won" => (ID.onLevelFinish, new LevelFinishParam(true, parts.Length > 1)),
            "lost" => (ID.onLevelFinish, new LevelFinishParam(false, parts.Length > 1)),
            "jump" => (ID.onLevelJump, true),
            "reload" => (ID.onExitGame, ExitGameReason.ReloadScene),
            "restart" => (ID.onRestartGame, true),
            "vanish" => (ID.onExitGame, (ExitGameReason)9),
            "leave" => (ID.onExitGame, ExitGameReason.PlayerLeave),
            _ => (ID.onPauseGame, (object)(parts[0] == "pause")),
        };
        bus.fireEvent(id, data);
    }

    [Fact]
    public void LevelWithoutEnemiesGearsOrScriptReturnsEmptyLists()
    {
        var level = game.Add(new LevelData()).Get<LevelData>()!;
        Assert.Equal((0, 0, 0, 0),
            (level.enemyData.getData().Count, level.gearData.getData().Count, level.taskData.getData().Count,
            level.terrainBlockData.getData().Count));
    }
}
