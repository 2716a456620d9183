using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests that the game can be played from start to end: a bot does it.</summary>
[Trait("Speed", "Slow")]
public sealed class FullPlaythroughTests(Xunit.Abstractions.ITestOutputHelper output) : GameRunTestBase
{
    const int MostSecondsForATask = 400; // the longest fights last more than two minutes

    // From the title through all scenes back to the hub, and on from there.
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
        new CampaignBot(run.App, seed) { SpendsSouls = true }.Play(run, output, MostSecondsForATask,
            isOver: static () => App.Current.Scenes.Active.Name == ScreenManager.Hall);
        Assert.True(UserDataManager.Instance.IsUnlockSoulDisk, "the soul disk, and with it the ultimate skills, was never unlocked");
        Click(StartPanel, "Continue");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
    }
}
