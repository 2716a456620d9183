namespace Vorlane.Tests;

public sealed class QualityTests
{
    /// Known by the number in its name; else by points for card and memory, of which the processors allow no more than theirs.
    const string Profiles = """
        { "AndroidCommonDeviceProfileConfig": {
          "GradeMatchProfileWhiteList": [
            { "QVQualityGrade": "Grade02", "Match": [
              { "SourceType": "SRC_GpuFamily", "CompareType": "CMP_Regex", "MatchString": "Reno (\\d+)" },
              { "SourceType": "SRC_PreviousRegexMatch", "CompareType": "CMP_Less", "MatchString": "500" },
              { "SourceType": "SRC_MemorySizeInGB", "CompareType": "CMP_Equal", "MatchString": "nothing has that" } ] },
            { "QVQualityGrade": "Grade05", "Match": [{ "SourceType": "SRC_DeviceMake", "CompareType": "CMP_Equal", "MatchString": "Lumo" }, { "SourceType": "SRC_DeviceModel", "CompareType": "CMP_NotEqual", "MatchString": "X 2" }] } ],
          "GradeMatchProfile": [
            { "ScoreType": "GST_GPU", "Score": 900, "Match": [{ "SourceType": "SRC_GpuFamily", "CompareType": "CMP_Regex", "MatchString": "Reno" }] },
            { "ScoreType": "GST_Memory", "Score": 100, "Match": [{ "SourceType": "SRC_MemorySizeInGB", "CompareType": "CMP_LessEqual", "MatchString": "6" }] },
            { "ScoreType": "GST_CPUCore", "Score": 300, "Match": [{ "SourceType": "SRC_CPUCoreNum", "CompareType": "CMP_Equal", "MatchString": "2" }] } ],
          "GradeScoreTypePercentage": [{ "value": 0.5 }, { "value": 0.5 }, { "value": -1 }],
          "GradeScoreProfileName": [{ "QVQualityGrade": "Grade03", "Score": 300 }, { "QVQualityGrade": "Grade06", "Score": 400 }, { "QVQualityGrade": "Grade09", "Score": 500 }]
        } }
        """;

    [Theory]
    [InlineData("Reno 430", "", 8000, 8, 2)]
    [InlineData("Reno 640", "", 8000, 8, 9)]  // (900 + 500) / 2, but no more than 500
    [InlineData("Reno 640", "", 5900, 8, 9)]  // (900 + 100) / 2
    [InlineData("Reno 640", "", 6145, 2, 3)]  // no more than 300
    [InlineData("", "", 6144, 8, 3)]          // (500 + 100) / 2
    [InlineData("", "Lumo X 1", 6144, 8, 5)]
    [InlineData("", "Lumo X 2", 6144, 8, 3)]
    public void AMachineIsKnownByNameOrJudgedByWhatItHas(string graphics, string model, int memory, int processors, int grade)
    {
        var device = new Device { Graphics = graphics, Model = model, MemoryInMB = memory, Processors = processors };
        using var game = new TestGame(new Platform { Device = device }, ("tables/AndroidCommonDeviceProfileConfig", Profiles));
        Assert.Equal(grade, DeviceProfileManager.Instance.GetDeviceGrade());
    }

    [Fact]
    public void AMachineThatNothingFitsHasTheLowestGrade()
    {
        using var game = new TestGame();
        Assert.Equal(1, DeviceProfileManager.Instance.GetDeviceGrade());
        Assert.Equal(1, game.TakeFaults());
    }

    [Fact]
    public void DistanceAndForegroundArePaintedSmallerAndTheDistanceOnlyWhileTheViewMoves()
    {
        using var field = new Field("0,0, 60,0");
        var cameras = field.Game.App.Find<LayerRenderMgr>()!.Object;
        Camera distance = cameras.FirstBelow(static below => below.Name == "Background")!.Get<Camera>()!, near = cameras.FirstBelow(static below => below.Name == "Foreground")!.Get<Camera>()!;
        PerformanceFit.Instance.SetQualityGrade(9);
        field.Game.Frames(600);
        Assert.Equal((0, true), (distance.Lines, distance.Enabled));

        PerformanceFit.Instance.SetQualityGrade(1);
        field.Game.Frames(1);
        Assert.Equal((480, false, 480, true), (distance.Lines, distance.Enabled, near.Lines, near.Enabled));
        field.Hero.Object.Place += new Vector2(20, 0);
        field.Game.Frames(1);
        Assert.True(distance.Enabled);

        PerformanceFit.Instance.SetQualityLevel(new GradeFitData { foregroundResolution = 3 }); // more than this picture has
        field.Game.Frames(1);
        Assert.Equal((0, 0), (distance.Lines, near.Lines));
    }
}
