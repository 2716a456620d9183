using static Vorlane.UIPanelType;
using static Vorlane.UserDataManager;

namespace Vorlane.Tests;

/// <summary>Tests the map as players use it: by the text on its buttons.</summary>
public sealed class MapTests : IDisposable
{
    readonly TestGame game = TestGame.WithRealContent(
        ("scenes/Hall", """
            { "/Cover": "interface/cover", "/Interface": { "is": "interface/root", "/Canvas": { "/Panels": "interface/panels" } } }
            """),
        ("scenes/1_Guide", Scene(levels: 10)),
        ("scenes/2_NormalSword", Scene(levels: 8)));

    const string Level = """{ "is": "_level", "/Terrain": [{ "Ground": [0,0, 40,0] }] }""";

    static string Scene(int levels) =>
        $$"""{ "is": "_scene", "/LevelDataRoot": [{{string.Join(", ", Enumerable.Repeat(Level, levels))}}] }""";

    public void Dispose() => game.Dispose();

    static UI_Panel? Top => UIPanelManager.Instance.PanelStack.First?.Value;

    /// <summary>
    /// Opens the map in the hub, or in a level from its menu. The save contains so many levels of each of the first scenes; the last one of
    /// each isn't finished.
    /// </summary>
    void Begin(string place, params int[] levels)
    {
        HallSceneMain.StartAt(place == "Hall" ? "1_Guide" : place[..^2], place == "Hall" ? 0 : place[^1] - '0');
        game.Frames(60);
        var scenes = UserDataManager.Instance.GetUserInfo()!.SceneLevelDatas;
        scenes.Clear();
        for (int i = 0; i < levels.Length; i++)
            scenes.Add(new(ChapterType.Chapter01, i,
                Enumerable.Range(0, levels[i]).Select(level => new LevelNodeData(level, level < levels[i] - 1))));
        if (place == "Hall")
        {
            ScreenManager.Instance.LoadScene("Hall");
            game.Frames(240);
            UIPanelManager.Instance.Push(ChapterSelect);
        }
        else Press("停 地图");
        game.Frames(60);
    }

    void Press(string words)
    {
        foreach (string word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "Esc")
            {
                Escape();
                continue;
            }
            var button = Top!.Object.GetAllInChildren<Button>()
                .Find(button => button.Object.GetAllInChildren<Text>().Exists(text => text.Words == word));
            Assert.True(button?.IsInteractable, word);
            button!.OnPointerClick(new Pointer(new Finger(0)));
            game.Frames(60);
        }
    }

    /// <summary>Presses Escape more often than intended, as hasty players do.</summary>
    void Escape()
    {
        for (int i = 0; i < 60; i++)
        {
            if (i < 8) game.App.Input.Add(new(i % 2 == 0 ? InputKind.KeyDown : InputKind.KeyUp, Key: "Escape"));
            game.Frames(1);
        }
    }

    static string Place => GamePlay.instance is null
        ? "Hall" : StringHelper.Format("{0}:{1}", GameManager.Instance.CurJumpLevel.SceneName, GameManager.Instance.CurJumpLevel.LevelIndex);

    [Theory]
    [InlineData("Hall", "剑墓 墓底 炉火", "1_Guide:5")]
    [InlineData("Hall", "剑墓 山麓", "2_NormalSword:0")]       // no campfire burns there yet
    [InlineData("Hall", "剑墓 墓底 夹击", "Hall LevelSelect")] // a level without a campfire
    [InlineData("Hall", "封", "Hall ChapterSelect")]
    [InlineData("Hall", "剑墓 封", "Hall LevelSelect")]       // reached, but the scene doesn't exist yet
    [InlineData("Hall", "剑墓 墓底 回 回", "Hall ChapterSelect")]
    [InlineData("Hall", "剑墓 墓底 回 回 剑墓 回 回", "Hall")]
    [InlineData("Hall", "剑墓 墓底 Esc Esc", "Hall ChapterSelect")]
    [InlineData("1_Guide:2", "炉火", "1_Guide:5")]
    [InlineData("1_Guide:2", "回 山麓", "2_NormalSword:0")]
    [InlineData("1_Guide:2", "回 回 剑墓 墓底 余烬", "1_Guide:1")]
    [InlineData("1_Guide:2", "续", "1_Guide:2 InGame")]
    [InlineData("1_Guide:2", "Esc", "1_Guide:2 InGame")]
    [InlineData("1_Guide:2", "回 回 续", "1_Guide:2 InGame")]
    public void EveryMapButtonLeadsToTheRightPlace(string start, string pressed, string end)
    {
        Begin(start, 7, 1, 1);
        Press(pressed);
        game.Frames(240);
        Assert.Equal(end, end.Contains(' ') ? $"{Place} {Top?.Type}" : Place);
    }

    // In the first scene: campfires that burn, and the level with the marker.
    [Theory]
    [InlineData("Hall", 1, "", 0)]
    [InlineData("Hall", 3, "余烬", 2)]
    [InlineData("Hall", 10, "余烬 炉火", 9)]
    [InlineData("1_Guide:1", 10, "余烬 炉火", 1)] // the hero's own level
    public void MapShowsReachedLevelsAndBurningFires(string place, int reached, string lit, int latest)
    {
        Begin(place, reached);
        if (place == "Hall") ((UI_LevelSceneSelect)Shown(LevelSelect)).SelectChapter(ChapterType.Chapter01, 0);
        var levels = Top!.Object.GetAllInChildren<UILevelButton>();
        string[] fires = [.. levels.Where(level => level.Object.Child("Fire")!.Active)
            .Select(level => level.Object.Child("Name")!.Get<Text>()!.Words)];
        Assert.Equal(lit, string.Join(' ', fires));
        Assert.Equal([latest], levels.Index()
            .Where(level => level.Item.Object.Child("Hearth/Here")!.Active || level.Item.Object.Child("Drop/Here")!.Active)
            .Select(level => level.Index));
        Assert.Equal(reached - 1, Top.Object.GetAllInChildren<MapLevelLine>().Count);
    }

    UI_Panel Shown(UIPanelType type)
    {
        UIPanelManager.Instance.Push(type);
        game.Frames(5);
        return Top!;
    }

    [Fact]
    public void ChapterWithoutAMapCanBeLeft()
    {
        Begin("Hall", 1);
        ((UI_LevelSceneSelect)Shown(LevelSelect)).SelectChapter(ChapterType.Chapter03);
        Press("回");
        Assert.Equal(ChapterSelect, Top!.Type);
    }
}
