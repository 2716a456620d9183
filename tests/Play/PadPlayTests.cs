using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// The game can be played with nothing but a game pad, from its first page on.
public sealed class PadPlayTests : TitleRun
{
    [Fact]
    public void FromTheConsentPageThroughTheFirstFight()
    {
        Thumbs thumbs = new(run.App);
        foreach (var (panel, name) in ((UIPanelType, string)[])[(BigCommonTips, "Two"), (StartPanel, "Guest"), (StartPanel, "Begin"),
            (SetTouchViewScale, "Go")])
        {
            var button = Wait<Button>(panel, name);
            bool isClicked = false;
            button.Clicked += () => isClicked = true;
            for (int frame = 0; frame < 600 && !isClicked; frame++)
            {
                thumbs.Reach(button.Object);
                run.Frame();
            }
            Assert.True(isClicked, $"{name} can't be reached");
        }
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        var bot = new Bot(run.App, 1) { Thumbs = thumbs };
        Until(() =>
        {
            bot.Frame();
            return GamePlay.instance?.levelManager.CurrentLevelData?.Object.Name == "Pincer"; // behind the straw and the sentry
        }, 60 * 400);
    }
}
