namespace Vorlane.Tests;

/// <summary>A test level of flat ground with the hero in it and all systems that a real level has.</summary>
public sealed class TestLevel : IDisposable
{
    public readonly TestGame Game;

    /// <summary>Creates a level from ground lines, each as "0,0, 30,0". The hero stands near the left end of the first one.</summary>
    public TestLevel(params string[] ground) : this(ground, []) { }

    public TestLevel(string[] ground, params (string Key, string Text)[] files)
        : this($$"""" "/Terrain": [{{string.Join(", ", ground.Select(line => $$"""{ "Ground": [{{line}}] }"""))}}] """", files) =>
        Hero.Object.Position2D = GamePlay.instance!.terrainBlockManager.getAllTerrainBlocks()[0].leftSurfacePointPos + new Vector2(2, 0);

    TestLevel(string level, (string Key, string Text)[] files, string scene = "")
    {
        Game = TestGame.WithRealContent([
            .. files,
            ("tables/LevelSceneConfig/Field",
                """{ "LevelSceneConfig": { "ChapterType": "Chapter02", "LevelSceneName": "Field", "LevelConfigs": [{}, { "Name": "second" }] } }"""),
            ("scenes/Field", $$"""{ "is": "_scene", {{scene}} "/LevelDataRoot": { "/Level": { "is": "_level", {{level}} } } }""")]);
        Game.App.Scenes.Load("Field");
        for (int i = 0; i < 200 && GamePlay.instance?.isInPlayState() != true; i++) Game.Frames(1);
        Game.Frames(2);
    }

    /// <summary>
    /// Creates a level from its JSON, without the outer braces. <paramref name="scene"/> is JSON for the scene around it; each of its
    /// entries ends with a comma.
    /// </summary>
    public static TestLevel FromJson(string level, string scene = "") => new(level, [], scene);

    public Hero Hero => GamePlay.instance!.hero!;

    /// <summary>Returns the level's only mechanism of this type. Fails if there are none or several.</summary>
    public static T FindGear<T>() where T : BaseGearRoot => GamePlay.instance!.gearManager.getGearSet().OfType<T>().Single();

    public void Dispose() => Game.Dispose();
}
