namespace Vorlane.Tests;

/// A level of nothing but ground, with all that the game has in its levels, and the hero in it.
public sealed class Field : IDisposable
{
    public readonly TestGame Game;

    /// ground: the lines of its pieces, as "0,0, 30,0". The hero stands near the left end of the first.
    public Field(params string[] ground) : this(ground, []) { }

    public Field(string[] ground, params (string Key, string Text)[] files)
        : this($$"""" "/Terrain": [{{string.Join(", ", ground.Select(line => $$"""{ "Ground": [{{line}}] }"""))}}] """", files) =>
        Hero.Object.Position2D = GamePlay.instance!.terrainBlockManager.getAllTerrainBlocks()[0].leftSurfacePointPos + new Vector2(2, 0);

    Field(string level, (string Key, string Text)[] files, string scene = "")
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

    /// A level as its file would have it, without the braces. scene: what its scene says besides, each with a comma behind it.
    public static Field Of(string level, string scene = "") => new(level, [], scene);

    public Hero Hero => GamePlay.instance!.hero!;

    /// The only one of its kind.
    public static T Gear<T>() where T : BaseGearRoot => GamePlay.instance!.gearManager.getGearSet().OfType<T>().Single();

    public void Dispose() => Game.Dispose();
}
