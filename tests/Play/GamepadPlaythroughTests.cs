using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests that the game can be played with a gamepad alone, from its first page on.</summary>
public sealed class GamepadPlaythroughTests : GameRunTestBase
{
    [Fact]
    public void GamepadAlonePlaysFromTheConsentPageThroughTheFirstFight()
    {
        SimulatedGamepad gamepad = new(run.App);
        foreach (var (panel, name) in ((UIPanelType, string)[])[(BigCommonTips, "Two"), (StartPanel, "Guest"), (StartPanel, "Begin"),
            (SetTouchViewScale, "Go")])
        {
            var button = Wait<Button>(panel, name);
            bool isClicked = false;
            button.Clicked += () => isClicked = true;
            for (int frame = 0; frame < 600 && !isClicked; frame++)
            {
                gamepad.SelectAndPress(button.Object);
                run.RunFrame();
            }
            Assert.True(isClicked, $"{name} can't be reached");
        }
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        var bot = new Bot(run.App, 1) { Gamepad = gamepad };
        Until(() =>
        {
            bot.Frame();
            return GamePlay.instance?.levelManager.CurrentLevelData?.Object.Name == "Pincer"; // the level after training dummies and the sentry
        }, 60 * 400);
    }
}
