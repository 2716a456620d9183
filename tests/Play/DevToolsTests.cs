namespace Vorlane.Tests;

public sealed class DevToolsTests : IDisposable
{
    readonly GameSession run = new(LaunchOptions.Parse("--level", "1_Guide:3"), new Platform());
    readonly List<string> faults = [];

    public DevToolsTests()
    {
        // Test notices have no ID, which logs an error.
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error && !entry.Text.Contains("ReportExcute")) faults.Add(entry.Text); };
        while (GamePlay.instance?.isInPlayState() != true) run.RunFrame();
    }

    public void Dispose() => run.Dispose();

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) run.RunFrame();
    }

    void Tap(int times, int framesBetween)
    {
        for (int i = 0; i < times; i++)
        {
            run.Input.Add(new(InputKind.Press, new(.01f, .99f)));
            Frames(1);
            run.Input.Add(new(InputKind.Release, new(.01f, .99f)));
            Frames(framesBetween - 1);
        }
    }

    [Theory]
    [InlineData(5, 12, false)]
    [InlineData(6, 12, true)]
    [InlineData(12, 20, false)]
    public void QuickTapsInTheCornerOpenTheDeveloperPanel(int taps, int framesBetween, bool opens)
    {
        Tap(taps, framesBetween);
        Assert.Equal(opens, !GamePlay.instance!.isInPlayState());
    }

    [Fact]
    public void DeveloperPanelOpensAndClosesInEveryFrameOfALoadingLevel()
    {
        using var loading = new GameSession(LaunchOptions.Parse("--level", "1_Guide:3"), new Platform());
        for (int i = 0; i < 60; i++)
        {
            loading.Input.Add(new(InputKind.KeyDown, Key: "F4"));
            loading.RunFrame();
        }
        for (int i = 0; i < 300; i++) loading.RunFrame();
        Assert.True(GamePlay.instance!.isInPlayState());
    }

    // On the title screen most commands have nothing to do.
    [Fact]
    public void EveryDeveloperCommandWorksTwiceWithoutAnError()
    {
        var tools = MakeTools();
        ClickAll(tools);
        run.App.Scenes.Load(ScreenManager.Hall);
        Frames(2);
        ClickAll(tools);
        Assert.Equal([], faults);
    }

    UI_GMTools MakeTools() => new(run.App, new Overlay(run.App, new FrameMeter()), new LogWindowNew(run.App), new Inspector(run.App));

    static void Click(UI_GMTools tools, string name) => tools.Commands.OfType<GMButton>().First(button => button.Text == name).Click();

    // If the panel always resumed the beat, opening it in a quiet stretch would start that of a fight.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DeveloperPanelRestoresTheBeatWhenClosed(bool beats)
    {
        var (tools, metronome) = (MakeTools(), GamePlay.instance!.metronome);
        metronome.pause();
        if (beats) metronome.resume();
        tools.Show();
        Frames(5);
        Assert.True(metronome.isPaused);
        tools.Hide();
        Frames(5);
        Assert.Equal(beats, !metronome.isPaused);
    }

    // Closing the panel lets the level go on, but not its enemies.
    [Fact]
    public void NoBeatPassesDuringADeveloperFlightThroughTheLevel()
    {
        var tools = MakeTools();
        tools.Show();
        Frames(5);
        Click(tools, "巡航");
        tools.Level.navigateNext();
        for (int i = 0; i < 240; i++)
        {
            run.RunFrame();
            tools.Draw();
            Assert.True(GamePlay.instance!.metronome.isPaused);
        }
    }

    [Fact]
    public void HiddenEffectsKeepPlayingAndReappear()
    {
        var tools = MakeTools();
        Frames(120); // until the swords have landed and glow
        Click(tools, "关闭特效");
        var (playing, hidden) = Effects();
        Assert.Equal(playing, hidden);
        Assert.NotEqual(0, playing);
        Click(tools, "显示特效");
        Assert.Equal((playing, 0), Effects());

        (int Playing, int Hidden) Effects()
        {
            List<Particles> found = [];
            run.App.Scenes.FindAll(found);
            return (found.Count(static one => one.IsPlaying), found.Count(static one => one is { IsPlaying: true, IsHidden: true }));
        }
    }

    void ClickAll(UI_GMTools tools)
    {
        foreach (var button in tools.Commands)
            for (int i = 0; i < 2; i++)
            {
                button.Click();
                Frames(2);
            }
        Frames(300);
    }

    [Fact]
    public void UnlockingAChapterCompletesAllItsLevels()
    {
        var user = UserDataManager.Instance;
        var levels = ConfigManager.Instance.LevelSceneConfigDic[ChapterType.Chapter01];
        for (int i = 0; i < 2; i++) user.UnlockFirstChapter(ChapterType.Chapter01, isFinish: true);
        var scenes = user.GetUserInfo()!.SceneLevelDatas.Where(scene => scene.ChapterType == ChapterType.Chapter01)
            .OrderBy(scene => scene.SceneIndex).ToList();
        Assert.Equal(levels.Select(scene => scene.LevelConfigs.Length), scenes.Select(scene => scene.LevelNodeDatas.Count(node => node.IsFinish)));
        Assert.Single(user.GetUserInfo()!.SceneLevelDatas, scene => scene.ChapterType == ChapterType.Chapter02);
    }
}
