namespace Vorlane.Tests;

public sealed class DevToolsTests : IDisposable
{
    readonly Run run = new(Launch.Parse("--level", "1_Guide:3"), new Platform());
    readonly List<string> faults = [];

    public DevToolsTests()
    {
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error && !entry.Text.Contains("ReportExcute")) faults.Add(entry.Text); }; // notices for a test have no number
        while (GamePlay.instance?.isInPlayState() != true) run.Frame();
    }

    public void Dispose() => run.Dispose();

    void Frames(int count)
    {
        for (int i = 0; i < count; i++) run.Frame();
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
    public void QuickTapsInTheCornerStopTheGameForThePanel(int taps, int framesBetween, bool opens)
    {
        Tap(taps, framesBetween);
        Assert.Equal(opens, !GamePlay.instance!.isInPlayState());
    }

    /// At the title most have nothing to do.
    [Fact]
    public void EveryCommandDoesWhatItSaysTwiceWithoutAFault()
    {
        var tools = new UI_GMTools(run.App, new Overlay(run.App, new FrameMeter()), new LogWindowNew(run.App), new Inspector(run.App));
        ClickAll(tools);
        run.App.Scenes.Load(ScreenManager.Hall);
        Frames(2);
        ClickAll(tools);
        Assert.Equal([], faults);
    }

    void ClickAll(UI_GMTools tools)
    {
        foreach (var button in tools.Buttons)
            for (int i = 0; i < 2; i++)
            {
                button.Click();
                Frames(2);
            }
        Frames(300);
    }

    [Fact]
    public void AChapterIsOpenedWholeWhateverWasOpenBefore()
    {
        var user = UserDataManager.Instance;
        var levels = ConfigManager.Instance.LevelSceneConfigDic[ChapterType.Chapter01];
        for (int i = 0; i < 2; i++) user.UnlockFirstChapter(ChapterType.Chapter01, isFinish: true);
        var scenes = user.GetUserInfo()!.SceneLevelDatas.Where(scene => scene.ChapterType == ChapterType.Chapter01).OrderBy(scene => scene.SceneIndex).ToList();
        Assert.Equal(levels.Select(scene => scene.LevelConfigs.Length), scenes.Select(scene => scene.LevelNodeDatas.Count(node => node.IsFinish)));
        Assert.Single(user.GetUserInfo()!.SceneLevelDatas, scene => scene.ChapterType == ChapterType.Chapter02);
    }
}
