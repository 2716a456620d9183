namespace Vorlane.Tests;

/// <summary>Tests that a scene is loaded and shown although it was requested while another one was loading.</summary>
public sealed class SceneChangeTests
{
    [Theory]
    [InlineData("Hall", "Yard")]
    [InlineData("Yard", "Hall")]
    public void LastRequestedSceneIsLoadedAndShown(string first, string last)
    {
        using var run = new GameSession(LaunchOptions.Parse("--seed", "3"), new Platform());
        Frames(60);
        List<string> dark = [];
        for (int gap = 0; gap < 200; gap += 15)
        {
            ScreenManager.Instance.LoadScene(first);
            Frames(gap);
            ScreenManager.Instance.LoadScene(last);
            Frames(12 * 60);
            string scene = run.App.Scenes.Active.Name;
            if (scene != last || ScreenManager.Instance.IsChanging || run.App.Find<ScreenFadeController>()?.IsCovering == true)
                dark.Add($"{gap}: {scene}");
        }
        Assert.Equal([], dark);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++) run.RunFrame();
        }
    }

    // What can't be read is reported, and leaves no page open for ever. Without content that every level needs, the hero is back in the
    // hub.
    [Theory]
    [InlineData("scenes/There", ScreenManager.Hall)]
    [InlineData("templates/_scene", ScreenManager.Hall)]
    [InlineData("templates/UICanvas", ScreenManager.Hall)]
    [InlineData("panels/UI_MainPanel", "There")]
    public void BrokenContentNeverLeavesTheLoadingScreenOpen(string broken, string where)
    {
        using var game = TestGame.WithRealContent([
            ("scenes/There", """
                { "is": "_scene", "/LevelDataRoot": { "/Level": { "is": "_level", "/Terrain": { "/Road": { "Ground": [0,0, 50,0] } } } } }
                """),
            ("scenes/Hall", """{ "/Home": {} }"""),
            (broken, "{ ]")]);
        ScreenManager.Instance.LoadScene("There");
        game.Frames(400);
        Assert.Equal(where, game.App.Scenes.Active.Name);
        Assert.Equal(where == "There", GamePlay.instance?.isInPlayState() == true);
        Assert.NotEqual(0, game.TakeErrors());
    }

    [Fact]
    public void HeroRestartsThoughTheFailPanelIsBroken()
    {
        using var level = new TestLevel(["0,0, 60,0"], ("panels/UI_GameFailPanel", "{ ]"));
        var fallen = level.Hero;
        fallen.doDie();
        level.Game.Frames(400);
        Assert.True(GamePlay.instance?.isInPlayState() == true && level.Hero != fallen && level.Hero.curHealth > 0);
        Assert.NotEqual(0, level.Game.TakeErrors());
    }
}
