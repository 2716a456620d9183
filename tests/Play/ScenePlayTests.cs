using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// A person can play the game from end to end: the bot does.
[Trait("Speed", "Slow")]
public sealed class ScenePlayTests(Xunit.Abstractions.ITestOutputHelper output) : TitleRun
{
    const int MostSecondsForATask = 400; // the longest fights last more than two minutes

    /// From the title to the hub, which comes behind the last scene that there is, and on from there.
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8),
        InlineData(9), InlineData(10)]
    public void AllScenesCanBeFinished(uint seed)
    {
        Begin("--seed", $"{seed}");
        ZLog.settings.isLogOn = true;
        SignIn();
        Click(StartPanel, "Begin");
        Click(SetTouchViewScale, "Go");
        Until(static () => App.Current.Scenes.Active.Name != ScreenManager.Hall);
        new Person(run.App, seed) { Spends = true }.Play(run, output, MostSecondsForATask,
            isOver: static () => App.Current.Scenes.Active.Name == ScreenManager.Hall);
        Assert.True(UserDataManager.Instance.IsUnlockSoulDisk, "the great skills stayed locked");
        Click(StartPanel, "Continue");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }
}
