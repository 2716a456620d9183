namespace Vorlane.Tests;

/// <summary>
/// Tests a scene of four levels, each of which is loaded as a scene of its own, and background pieces that come and go with them.
/// </summary>
public sealed class LevelStreamingTests : IDisposable
{
    static readonly string[] names = ["Long/a", "Long/b", "Long/c", "Long/d"];

    readonly TestGame game = TestGame.WithRealContent(
        ("scenes/Hall", "{}"),
        ("tables/LevelSceneConfig/5_Long",
            """{ "LevelSceneConfig": { "ChapterType": "Chapter02", "LevelSceneName": "Long", "LevelConfigs": [{}, {}, {}, {}] } }"""),
        ("scenes/Long", """
            {
              "is": "_scene", "LevelManager": { "LevelNames": ["Long/a", "Long/b", "Long/c", "Long/d"] },
              "/Hill": { "BGManager": {
                "backgroundRoot": ["Hill"],
                "gameBGConfig": { "gameBGDatas": [{ "shortPath": "right", "position": [230, 0, 5],
                    "bounds": { "center": [230, 5, 5], "extents": [5, 5, 0] } }] },
                "levelBackgroundConfig": [
                  { "levelBackgroundDatas": [{ "templateName": "first", "shortPath": "left" }] },
                  { "levelBackgroundDatas": [{ "templateName": "second", "shortPath": "left" }] },
                  { "levelBackgroundDatas": [{ "templateName": "third", "shortPath": "left" }] },
                  { "levelBackgroundDatas": [{ "templateName": "second", "shortPath": "left" }] }
                ]
              } },
              "/Vale": { "Backdrop": { "mood": "night" } }, "BGLoader": { "backgroundRoot": ["Vale"] }
            }
            """),
        Level("a", 0), Level("b", 100), Level("c", 200), Level("d", 300),
        Layout(0, ("left", 0), ("shared", 40)), Layout(1, ("middle", 100)), Layout(2, ("shared", 40), ("right", 200)),
        Piece("left"), Piece("middle"), Piece("right"), Piece("shared"));

    static (string, string) Level(string name, int at) => ($"scenes/Long/{name}", $$"""
        { "is": "_level", "at": [{{at}}, 0], "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Enemies": [{ "is": "enemies/warrior", "at": [60, 0] }],
            "/Gears": [{ "is": "gears/slates", "at": [80, 0] }] }
        """);

    static (string, string) Piece(string name) => ($"templates/{name}", """{ "layer": "Far", "FarProp": "props/hut" }""");

    static (string, string) Layout(int level, params (string Piece, int At)[] pieces) => ($"tables/BGConfigs/Long_Copy/Level{level}BGConfig",
        $$"""{ "LevelBackgroundConfig": { "levelBackgroundDatas": [{{string.Join(", ", pieces.Select(One))}}] } }""");

    static string One((string Piece, int At) one) =>
        $$"""
        { "templateName": "{{one.Piece}}", "shortPath": "{{one.Piece}}", "position": [{{one.At}}, 0, 5],
            "bounds": { "center": [{{one.At}}, 5, 5], "extents": [5, 5, 0] } }
        """;

    public void Dispose() => game.Dispose();

    void Begin()
    {
        HallSceneMain.StartAt("Long", 0);
        game.Frames(120);
    }

    void Win()
    {
        new EventHelper().fireEvent(CommonEvent.ID.onLevelFinish, new LevelFinishParam(true, false));
        game.Frames(240);
    }

    [Fact]
    public void OnlyTheCurrentLevelAndItsNeighboursAreLoaded()
    {
        Begin();
        for (int level = 0; level < 4; level++)
        {
            var levels = GamePlay.instance!.levelManager;
            Assert.Equal(names.Where((_, i) => Math.Abs(i - level) <= 1), game.App.Scenes.Loaded.Skip(1).Select(scene => scene.Name).Order());
            Assert.Equal(level * 100, levels.CurrentLevelData!.Object.Position2D.X);
            Assert.Equal((level < 3, level < 3), (levels.NextLevel(), levels.NextLevelData is not null));
            Assert.Single(GamePlay.instance.enemyManager.getEnemySet()); // only those of the current level
            Assert.Equal(level > 0 ? 2 : 1, GamePlay.instance.gearManager.getGearSet().Count); // and those of the previous level
            Assert.NotNull(GamePlay.instance.terrainBlockManager.terrainPathFind(new(level * 100 + 5, 1), new(level * 100 + 50, 1), 17, 2));
            Win();
        }
    }

    [Theory]
    [InlineData(0, "left middle shared", "first second")]  // pieces of this level and the next
    [InlineData(1, "left middle right shared", "first second third")]
    [InlineData(2, "middle right shared", "right second third")] // pieces that only the first level uses are out of sight and gone
    public void BackgroundPiecesAreLoadedAroundTheCurrentLevel(int end, string loaded, string managed)
    {
        Begin();
        for (int level = 0; level < end; level++)
        {
            GamePlay.instance!.hero!.Object.Position2D = new((level + 1) * 100 + 20, 0);
            game.Frames(60);
            Win();
        }
        Assert.Equal((loaded, managed), (PiecesOf("Vale"), PiecesOf("Hill")));

        string PiecesOf(string root) =>
            string.Join(" ", game.App.Scenes.FindByName(root)!.Children.Where(child => child.Get<FarProp>() is not null)
                .Select(child => child.Name).Order());
    }
}
