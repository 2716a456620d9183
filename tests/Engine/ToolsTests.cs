namespace Vorlane.Tests;

public sealed class ToolsTests
{
    sealed class Panel : Component
    {
        public int Clicks;
        public float Amount;

        protected override void Update()
        {
            var tools = App.Current.Tools;
            using (tools.Area(0, 0, 400))
            {
                using (tools.Row())
                    for (int i = 1; i <= 100; i *= 10)
                        if (tools.Button("", 100, 100)) Clicks += i;
                Amount = tools.Slider("", Amount, 0, 10);
            }
        }
    }

    /// The picture is 1600 by 900 pixels, the tools count 1920 by 1080.
    [Fact]
    public void ToolsAnswerInTheirOwnFrameAndKeepFingersFromPlay()
    {
        using var game = new TestGame();
        var panel = game.Make(new Panel()).Get<Panel>()!;
        bool began = false;
        game.App.Input.FingerDown += finger => began = finger.BeganOverInterface;
        game.Frames(1);
        Click(150, 50);  // the second button
        Assert.Equal(10, panel.Clicks);
        Assert.True(began);
        Click(150, 700);
        Assert.Equal((10, false), (panel.Clicks, began));
        game.App.Input.Add(new(InputKind.Press, At(100, 165)));
        game.Frames(1);
        game.App.Input.Add(new(InputKind.Move, At(300, 400))); // it stays in the hand
        game.Frames(1);
        Assert.Equal(7.5f, panel.Amount, .01f);

        void Click(float x, float y)
        {
            game.App.Input.Add(new(InputKind.Press, At(x, y)));
            game.App.Input.Add(new(InputKind.Release, At(x, y)));
            game.Frames(1);
        }

        static Vector2 At(float x, float y) => new(x / 1920, 1 - y / 1080);
    }
}
