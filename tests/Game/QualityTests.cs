namespace Vorlane.Tests;

public sealed class QualityTests
{
    /// <summary>
    /// A device is recognised by the number in its name. All others get points for graphics card and memory, of which the processors allow
    /// no more than theirs.
    /// </summary>
    const string Profiles = """
        { "FAndroidCommonDeviceProfileConfig": {
          "GradeMatchProfileWhiteList": [
            { "Profile": "typo", "QVQualityGrade": "Grade07",
                "Match": [{ "SourceType": "SRC_GpuFamily", "CompareType": "CMP_StartWith", "MatchString": "" }] },
            { "Profile": "old", "QVQualityGrade": "Grade02", "Match": [
              { "SourceType": "SRC_GpuFamily", "CompareType": "CMP_Regex", "MatchString": "Reno (\\d+)" },
              { "SourceType": "SRC_PreviousRegexMatch", "CompareType": "CMP_Less", "MatchString": "500" },
              { "SourceType": "SRC_MemorySizeInGB", "CompareType": "CMP_Equal", "MatchString": "nothing has that" } ] },
            { "Profile": "lumo", "QVQualityGrade": "Grade05", "Match": [{ "SourceType": "SRC_DeviceMake", "CompareType": "CMP_Equal",
                "MatchString": "Lumo" }, { "SourceType": "SRC_DeviceModel", "CompareType": "CMP_NotEqual", "MatchString": "X 2" }] },
            { "Profile": "twelve", "QVQualityGrade": "Grade04",
                "Match": [{ "SourceType": "SRC_AndroidVersion", "CompareType": "CMP_Regex", "MatchString": "^12" }] } ],
          "GradeMatchProfileBlackList": [{ "Profile": "slow",
              "Match": [{ "SourceType": "SRC_GpuFamily", "CompareType": "CMP_Regex", "MatchString": "Reno [1-3]" }] }],
          "GradeMatchProfile": [
            { "ScoreType": "GST_GPU", "Score": 900, "Match": [{ "SourceType": "SRC_GpuFamily", "CompareType": "CMP_Regex", "MatchString": "Reno" }] },
            { "ScoreType": "GST_Memory", "Score": 100,
                "Match": [{ "SourceType": "SRC_MemorySizeInGB", "CompareType": "CMP_LessEqual", "MatchString": "6" }] },
            { "ScoreType": "GST_CPUCore", "Score": 300,
                "Match": [{ "SourceType": "SRC_CPUCoreNum", "CompareType": "CMP_Equal", "MatchString": "2" }] } ],
          "GradeScoreTypePercentage": [{ "value": 0.5 }, { "value": 0.5 }, { "value": -1 }],
          "GradeScoreProfileName": [{ "ProfileName": "c", "QVQualityGrade": "Grade03", "Score": 300 },
              { "ProfileName": "b", "QVQualityGrade": "Grade06", "Score": 400 }, { "ProfileName": "a", "QVQualityGrade": "Grade09", "Score": 500 }]
        } }
        """;

    [Theory]
    [InlineData("Reno 430", "", 8000, 8, 2)]
    [InlineData("Reno 640", "", 8000, 8, 9)]  // (900 + 500) / 2, but at most 500
    [InlineData("Reno 640", "", 5900, 8, 9)]  // (900 + 100) / 2
    [InlineData("Reno 640", "", 6145, 2, 3)]  // at most 300
    [InlineData("", "", 6144, 8, 3)]          // (500 + 100) / 2
    [InlineData("Reno 230", "", 6144, 8, 2)]
    [InlineData("", "Lumo X 1", 6144, 8, 5)]
    [InlineData("", "Lumo X 2", 6144, 8, 3)]
    [InlineData("", "", 6144, 8, 4, "Android OS 12 / API-31")]
    public void DeviceGradeComesFromItsNameOrItsHardwareScore(string graphics, string model, int memory, int processors, int grade,
        string system = "Linux")
    {
        var device = new DeviceInfo { GraphicsCard = graphics, Model = model, MemoryInMB = memory, ProcessorCount = processors, System = system };
        using var game = new TestGame(new Platform { Device = device }, ("tables/AndroidCommonDeviceProfileConfig", Profiles));
        Assert.Equal(grade, DeviceProfileManager.Instance.GetDeviceGrade());
        Assert.Equal(graphics == "Reno 230", DeviceProfileManager.Instance.IsInBlackList());
    }

    // An unknown word must not count as some other value, or its profile would match.
    [Theory]
    [InlineData("SRC_Gpu", "CMP_Equal", "GST_GPU")]
    [InlineData("SRC_GpuFamily", "0", "GST_GPU")]
    [InlineData("SRC_GpuFamily", "CMP_Equal", "GST_MAX")]
    public void UnknownWordInADeviceProfileIsReportedAndMatchesNothing(string source, string comparison, string slot)
    {
        using var game = new TestGame(("tables/AndroidCommonDeviceProfileConfig", $$"""
            { "FAndroidCommonDeviceProfileConfig": {
              "GradeMatchProfile": [{ "ScoreType": "{{slot}}", "Score": 900,
                  "Match": [{ "SourceType": "{{source}}", "CompareType": "{{comparison}}", "MatchString": "" }] }],
              "GradeScoreTypePercentage": [{ "value": 1 }],
              "GradeScoreProfileName": [{ "ProfileName": "usual", "QVQualityGrade": "Grade05", "Score": 0 },
                  { "ProfileName": "good", "QVQualityGrade": "Grade09", "Score": 600 }]
            } }
            """));
        Assert.Equal(5, DeviceProfileManager.Instance.GetDeviceGrade());
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void UnknownDeviceGetsTheLowestGrade()
    {
        using var game = new TestGame();
        Assert.Equal(1, DeviceProfileManager.Instance.GetDeviceGrade());
        Assert.Equal(2, game.TakeErrors());
    }

    [Theory]
    [InlineData("Tablet7,11", "tablet", 8, true)]
    [InlineData("Tablet7,12", "NEW_UNKNOW", 6, false)]
    [InlineData("Tablet", "oldest", 1, false)]
    [InlineData("Phone7,1", "NEW_UNKNOW", 6, false)]
    public void TabletGradeComesFromItsModelNumber(string model, string profile, int grade, bool isBlack)
    {
        using var game = new TestGame(new Platform { Device = new() { Model = model } }, ("tables/IOSCommonDeviceProfileConfig", """
            { "FIOSCommonDeviceProfileConfig": {
              "GradeMatchProfileWhiteList": [
                { "Profile": "tablet", "QVQualityGrade": "Grade08",
                    "Match": { "StartWith": "Tablet", "MajorBegin": "7", "MajorEnd": "9", "MinorBegin": "1", "MinorEnd": "11" } },
                { "Profile": "oldest", "QVQualityGrade": "Grade01", "Match": { "StartWith": "Tablet" } } ],
              "GradeMatchProfileBlackList": ["tablet"]
            } }
            """));
        var selector = new IOSDeviceProfileSelector();
        selector.InitData();
        Assert.Equal((profile, grade, isBlack), (selector.FindMatchingProfile(), selector.GetDeviceGrade(), selector.IsInBlackList()));
    }

    [Fact]
    public void LowQualityRendersLayersSmallerAndTheBackgroundOnlyWhenTheViewMoves()
    {
        using var level = new TestLevel("0,0, 60,0");
        var cameras = level.Game.App.Find<LayerRenderMgr>()!.Object;
        Camera distance = cameras.FindInChildren(static below => below.Name == "Background")!.Get<Camera>()!,
            near = cameras.FindInChildren(static below => below.Name == "Foreground")!.Get<Camera>()!;
        PerformanceFit.Instance.SetQualityGrade(9);
        level.Game.Frames(600);
        Assert.Equal((0, true), (distance.Lines, distance.Enabled));

        PerformanceFit.Instance.SetQualityGrade(1);
        level.Game.Frames(1);
        Assert.Equal((480, false, 480, true), (distance.Lines, distance.Enabled, near.Lines, near.Enabled));
        level.Hero.Object.Position2D += new Vector2(20, 0);
        level.Game.Frames(1);
        Assert.True(distance.Enabled);

        PerformanceFit.Instance.SetQualityLevel(new GradeFitData { foregroundResolution = 3 }); // more than this screen has
        level.Game.Frames(1);
        Assert.Equal((0, 0), (distance.Lines, near.Lines));

        PerformanceFit.Instance.SetQualityGrade(1); // the grade was 1 before the custom settings
        level.Game.Frames(1);
        Assert.Equal(480, near.Lines);
    }

    // On a slow device the view may have moved and stopped again before the next frame is drawn.
    [Fact]
    public void BackgroundIsRedrawnAfterEachChangeEvenAtALowFrameRate()
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", "1_LostRoad1:2"),
            new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        void frames(int count)
        {
            for (int i = 0; i < count; i++) run.RunFrame();
        }
        while (GamePlay.instance?.isInPlayState() != true) run.RunFrame();
        PerformanceFit.Instance.SetQualityGrade(1);
        frames(600);
        run.Draw();
        int pictures = 0;
        run.App.Find<LayerRenderMgr>()!.Object.FindInChildren(static below => below.Name == "Background")!
            .Get<Camera>()!.PixelsCounted += _ => pictures++;
        run.Draw();
        Assert.Equal(0, pictures);
        GamePlay.instance.hero!.Object.Position2D += new Vector2(6, 0);
        frames(600);
        run.Draw();
        Assert.Equal(1, pictures);
        UI_GMTools.ShowLandscape(false);
        frames(2);
        run.Draw();
        run.Draw();
        Assert.Equal(2, pictures);
    }
}
