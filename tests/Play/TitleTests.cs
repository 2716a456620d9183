using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests the way from the start of the program into the first level.</summary>
public sealed class TitleTests : GameRunTestBase
{
    [Fact]
    public void NewGameAsksForConsentAndResumesAtTheFirstCampfire()
    {
        Click(BigCommonTips, "One"); // refuses consent
        Click(CommonTips, "Two");
        Click(StartPanel, "Guest");
        Click(StartPanel, "Begin");
        Wait<Toggle>(SetTouchViewScale, "SuperHard").IsOn = true;
        Click(SetTouchViewScale, "Go");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        var fire = GameManager.Instance.CurJumpLevel;
        Until(() =>
        {
            ContinueDialogue();
            return GameManager.Instance.CurJumpLevel != fire; // the hero goes on by herself
        });

        Begin();
        Click(StartPanel, "Continue"); // the player is signed in automatically
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        Assert.Equal(fire, GameManager.Instance.CurJumpLevel);
        Assert.Equal(UserDataManager.DiffLevel.superHard, UserDataManager.Instance.GetUserInfo()!.gameDiffLevel);
    }

    [Fact]
    public void DifficultyCanBeChosenAtALaterStartAndLeftAgain()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        Begin();
        Click(StartPanel, "Begin");
        Wait<Toggle>(SetTouchViewScale, "Easy");
        for (int i = 0; i < 60; i++) run.RunFrame(); // until the ink has gone
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        Click(StartPanel, "Begin");
        Wait<Toggle>(SetTouchViewScale, "Easy");
    }

    [Fact]
    public void RefusingConsentTwiceQuitsAndTheNextStartAsksAgain()
    {
        Click(BigCommonTips, "One");
        Click(CommonTips, "One");
        Assert.True(run.IsOver);
        Begin();
        Wait<Button>(BigCommonTips, "Two");
    }

    [Fact]
    public void SettingsAreSavedWhenTheirPanelCloses()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Wait<Slider>(Setting, "Slider").Value = 1.7f;
        var rows = Top!.Object.GetAllInChildren<ToggleGroup>();
        for (int i = 0; i < rows.Count; i++) rows[i].SelectedIndex = 1;
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        Wait<Button>(StartPanel, "Settings");

        Begin();
        var kept = UserDataManager.Instance.SettingConfig;
        Assert.Equal((1.7f, false, false, false, 1u),
            (kept.TouchScaleFactor, kept.IsShowPower, kept.IsVibrate, kept.IsOpenTutorial, kept.QualityLevel));
    }

    [Fact]
    public void SettingsPanelClosesThoughTheDiskIsFull()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Wait<Slider>(Setting, "Slider");
        Directory.CreateDirectory(data + "/ClientServer/Setting.data.new"); // keeps the file from being written
        run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
        Wait<Button>(StartPanel, "Settings");
        Assert.Single(errors);
        errors.Clear();
    }

    [Fact]
    public void EndingCanBeReplayedAndLeavesNothingBehind()
    {
        SignIn();
        Wait<Button>(StartPanel, "Begin");
        int scenes = run.App.Scenes.Loaded.Count;
        HallSceneMain.Instance.ViewEndingAnim();
        Until(static () => App.Current.Find<EndSceneLogic>() is not null);
        Until(() => run.App.Scenes.Loaded.Count == scenes);
        Wait<Button>(StartPanel, "Begin");
    }

    [Fact]
    public void FinishedSceneShowsItsClosingWords()
    {
        Begin("--level", "1_LostRoad1:4");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        new EventHelper().fireEvent(CommonEvent.ID.onLevelFinish, new LevelFinishParam(true, false));
        Until(static () => ScreenManager.Instance.LoadingPanel is { IsShowing: true });
        string said = ConfigManager.Instance.GetSceneConfig(ChapterType.Chapter02, "1_LostRoad1")!.LevelEndTips;
        Assert.Contains(ScreenManager.Instance.LoadingPanel!.Object.GetAllInChildren<Text>(), text => text.Words == said);
    }

    // This also holds while the page between two scenes is still visible.
    [Fact]
    public void UiCameraIsThatOfTheCurrentScene()
    {
        Begin("--level", "2_ForestMaze:0");
        Until(static () => CameraManager.instance?.uiCamera is not null);
        Assert.Equal("UICanvas", CameraManager.instance!.uiCamera!.Object.Parent!.Name);
    }

    // The newest choice counts: custom quality is selected only by a change on its own page.
    [Fact]
    public void CustomQualityIsSelectedOnlyWhenItWasChanged()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Assert.Equal(2, Through("QualityCustomButton", CustomGraphic));
        Assert.Equal(3, Through("QualityCustomButton", CustomGraphic, static () => Choice("Main").SelectedIndex = 1));
        Quality.SelectedIndex = 0;
        Assert.Equal(0, Through("AssistModeButton", CustomHelp));

        int Through(string button, UIPanelType page, Action? change = null)
        {
            Click(Setting, button);
            Wait<Button>(page, "CloseButton");
            change?.Invoke();
            Click(page, "CloseButton");
            return Quality.SelectedIndex;
        }
    }

    // Custom quality begins with the settings that are in use. Players find it again on the title, and after trying another one.
    [Fact]
    public void CustomQualitySettingsAreKept()
    {
        SignIn();
        Click(StartPanel, "Settings");
        Wait<Button>(Setting, "CloseButton");
        var seen = PerformanceFit.Instance.curFitData;
        Quality.SelectedIndex = 3;
        Assert.Equal(seen with { grade = -1 }, UserDataManager.Instance.SettingConfig.CreateGradeFitData());
        Click(Setting, "QualityCustomButton");
        Wait<Button>(CustomGraphic, "CloseButton");
        Choice("Distance").SelectedIndex = 2;
        Click(CustomGraphic, "CloseButton");
        Click(Setting, "CloseButton");
        Wait<Button>(StartPanel, "Settings");

        Begin();
        Click(StartPanel, "Settings");
        Wait<Button>(Setting, "CloseButton");
        Assert.Equal(2, PerformanceFit.Instance.curFitData.backgroundResolution);
        Quality.SelectedIndex = 0;
        Quality.SelectedIndex = 3;
        Assert.Equal(2, PerformanceFit.Instance.curFitData.backgroundResolution);
    }

    static ToggleGroup Quality => Choice("Quality");

    static ToggleGroup Choice(string setting) => Top!.Object.FindInChildren(below => below.Name == setting)!.GetInChildren<ToggleGroup>()!;
}
