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

    // The window has 1600 by 900 pixels; the tools measure in 1920 by 1080.
    [Fact]
    public void DeveloperToolsReactInTheSameFrameAndBlockTouchesBelow()
    {
        using var game = new TestGame();
        var panel = game.Add(new Panel()).Get<Panel>()!;
        bool began = false;
        game.App.Input.FingerDown += finger => began = finger.BeganOverInterface;
        game.Frames(1);
        // These areas are measured from the bottom of the screen.
        Assert.Equal((false, true), (game.App.Tools.IsFree(new(0, 700, 300, 200)), game.App.Tools.IsFree(new(0, 0, 300, 200))));
        Click(150, 50);  // the second button
        Assert.Equal(10, panel.Clicks);
        Assert.True(began);
        Click(150, 700);
        Assert.Equal((10, false), (panel.Clicks, began));
        game.App.Input.Add(new(InputKind.Press, At(100, 165)));
        game.Frames(1);
        game.App.Input.Add(new(InputKind.Move, At(300, 400))); // the slider follows the finger beyond its own area
        game.Frames(1);
        Assert.Equal(7.5f, panel.Amount, .01f);

        void Click(float x, float y) => ToolsTests.Click(game, x, y);
    }

    static void Click(TestGame game, float x, float y)
    {
        game.App.Input.Add(new(InputKind.Press, At(x, y)));
        game.App.Input.Add(new(InputKind.Release, At(x, y)));
        game.Frames(1);
    }

    static Vector2 At(float x, float y) => new(x / 1920, 1 - y / 1080);

    sealed class Form : Component
    {
        public readonly TextEdit Name = new("ab");
        public int Chosen, Done, Covered;

        protected override void Update()
        {
            var tools = App.Current.Tools;
            using (tools.Area(0, 0, 400))
            {
                if (tools.Field(Name, 200)) Done++;                                  // y from 0 to 36
                tools.Choice(ref Chosen, ["one", "two", "three"], 200);              // y from 44 to 80, its open list to 188
                if (tools.Button("", 200, 100)) Covered++;                           // y from 88
            }
        }
    }

    [Fact]
    public void FocusedTextFieldReceivesAllKeysUntilDone()
    {
        using var game = new TestGame();
        var form = game.Add(new Form()).Get<Form>()!;
        var input = game.App.Input;
        game.Frames(1);
        Write("no");
        Click(game, 190, 20);
        Write("剑 1");
        Press("Left", "Backspace", "Home", "Delete");
        Assert.Equal("b剑1", form.Name.Text);
        Assert.False(Press("Escape"));
        Assert.Equal("ab", form.Name.Text);
        Click(game, 190, 20);
        Press("Shift+Left");
        Write("\n9\t");
        Press("Return");
        Assert.Equal(("a9", 1), (form.Name.Text, form.Done));
        Assert.True(Press("Escape"));
        Write("no");
        Assert.Equal("a9", form.Name.Text);

        void Write(string text)
        {
            input.Add(new(InputKind.Text, Key: text));
            game.Frames(1);
        }

        bool Press(params ReadOnlySpan<string> keys)
        {
            foreach (string key in keys) input.Add(new(InputKind.KeyDown, Key: key));
            game.Frames(1);
            return input.WentDown(keys[^1]);
        }
    }

    // The letters "jian" become one character. Until then they are shown, and keys change only them.
    [Fact]
    public void ComposedTextIsShownButNotInsertedUntilConfirmed()
    {
        using var game = new TestGame();
        var name = game.Add(new Form()).Get<Form>()!.Name;
        game.Frames(1);
        Click(game, 190, 20);
        Do(InputKind.KeyDown, "Left");
        Do(InputKind.Compose, "jian");
        Do(InputKind.KeyDown, "Backspace");
        Assert.Equal(("ab", "ajianb"), (name.Text, Seen()));
        Do(InputKind.Text, "剑");
        Do(InputKind.Compose, "x");
        Do(InputKind.Compose, "");
        Assert.Equal(("a剑b", "a剑b"), (name.Text, Seen()));

        string Seen() => name.GetVisiblePart(game.App.Graphics.Fonts.Default, 20, 500).Words;

        void Do(InputKind kind, string key)
        {
            game.App.Input.Add(new(kind, Key: key));
            game.Frames(1);
        }
    }

    [Fact]
    public void OpenDropdownBlocksClicksOnWhatItCovers()
    {
        using var game = new TestGame();
        var form = game.Add(new Form()).Get<Form>()!;
        game.Frames(1);
        Click(game, 50, 60);
        game.Frames(1);
        Click(game, 50, 170);  // the entry "three", which lies over the button
        Assert.Equal((2, 0), (form.Chosen, form.Covered));
        game.Frames(1);
        Click(game, 50, 170);
        Assert.Equal((2, 1), (form.Chosen, form.Covered));
    }
}
