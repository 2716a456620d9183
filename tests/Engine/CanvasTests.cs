namespace Vorlane.Tests;

public sealed class CanvasTests
{
    /// <summary>Records the pointer events that it receives.</summary>
    sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public static List<string> Heard => App.Current.Shared<List<string>>();

        public void OnPointerDown(Pointer pointer) => Heard.Add($"{Object.Name} down");
        public void OnPointerUp(Pointer pointer) => Heard.Add($"{Object.Name} up");
        public void OnPointerClick(Pointer pointer) => Heard.Add($"{Object.Name} click");
        public void OnPointerEnter(Pointer pointer) => Heard.Add($"{Object.Name} enter");
        public void OnPointerExit(Pointer pointer) => Heard.Add($"{Object.Name} exit");
    }

    sealed class Source : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(Pointer pointer) => Ear.Heard.Add($"{Object.Name} begin");
        public void OnDrag(Pointer pointer) { }
        public void OnEndDrag(Pointer pointer) => Ear.Heard.Add($"{Object.Name} end");
    }

    sealed class Target : Component, IDrop
    {
        public void OnDrop(Pointer pointer) => Ear.Heard.Add($"{Object.Name} takes {pointer.Dragged?.Name}");
    }

    /// <summary>
    /// Spawns a canvas in a window of 1600 by 900 pixels. The elements are measured in canvas units, of which there are 1920 by 1080.
    /// </summary>
    static TestGame Show(string elements)
    {
        var game = new TestGame(("templates/ui", $$"""
            { "/Eye": { "at": [-1000, 0], "Camera": 5.4 }, "/Canvas": { "Canvas": {}, {{elements}} } }
            """));
        game.App.Content.Spawn("ui");
        return game;
    }

    static void Do(TestGame game, params ReadOnlySpan<(InputKind Kind, float X, float Y)> done)
    {
        foreach (var (kind, x, y) in done) game.App.Input.Add(new(kind, new(x, y)));
        game.Frames(1);
    }

    static string Heard()
    {
        string heard = string.Join(", ", Ear.Heard);
        Ear.Heard.Clear();
        return heard;
    }

    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(2560, 1080, 2560, 1080)]
    [InlineData(1880, 1000, 2030.4f, 1080)] // just wide enough to keep the height of 1080
    [InlineData(1870, 1000, 1920, 1026.738f)]
    [InlineData(1600, 1000, 1920, 1200)]
    public void CanvasSizeFollowsTheAspectRatioOfTheWindow(int width, int height, float unitsWide, float unitsHigh)
    {
        using var game = new TestGame(new Platform { Renderer = new NullRenderer(width, height) });
        game.Add(new Camera { Size = 5.4f }).Position2D = new(-1000, 0);
        var canvas = game.Add(new Canvas());
        Assert.Equal(unitsWide, canvas.Get<Box>()!.Size.X, .01f);
        Assert.Equal(unitsHigh, canvas.Get<Box>()!.Size.Y, .01f);
        Assert.Equal(new(-1000, 5.4f), Vector2.Round(canvas.ToWorld(new(0, unitsHigh / 2)) * 10) / 10);
    }

    [Fact]
    public void UiElementsAreDrawnInHierarchyOrder()
    {
        using var game = Show("""
            "/A": { "size": [9, 9], "Image": { "tint": "#100000" }, "/B": { "size": [9, 9], "Image": { "tint": "#200000" } } },
            "/C": { "Canvas": { "order": 10 }, "/D": { "size": [9, 9], "Image": { "tint": "#300000" } } },
            "/E": { "size": [9, 9], "Image": { "tint": "#400000" }, "CanvasGroup": { "opacity": 0.5 } }
            """);
        Assert.Equal([16, 32, 32, 48], Reds());
        var canvas = game.App.Scenes.Find<Canvas>()!.Object;
        canvas.Child("A")!.SetAsLastSibling();
        Assert.Equal([32, 16, 32, 48], Reds());
        canvas.Child("E")!.SetParent(null); // still drawn, but no longer at half opacity
        canvas.Child("C/D")!.Active = false;
        Assert.Equal([16, 32, 64], Reds().Order());

        int[] Reds()
        {
            game.Renderer.Vertices.Clear();
            game.App.Graphics.Draw();
            return [.. game.Renderer.RedTints.Select(red => (int)MathF.Round(red * 255))];
        }
    }

    [Fact]
    public void PressAndReleaseWithinOneFrameCountAsAClick()
    {
        using var game = Show("""
            "/Key": { "size": [100, 100], "Ear": {}, "/Label": { "anchor": "fill", "Image": {} } }
            """);
        Do(game, (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f), (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f));
        Assert.Equal("Key enter, Key down, Key up, Key click, Key down, Key up, Key click, Key exit", Heard());
        Do(game, (InputKind.Press, .5f, .5f));
        Do(game, (InputKind.Move, .9f, .5f), (InputKind.Release, .9f, .5f));
        Assert.Equal("Key enter, Key down, Key exit, Key up", Heard());
    }

    [Fact]
    public void DropTargetIsNotifiedBeforeTheDragSource()
    {
        using var game = Show("""
            "/Soul": { "at": [-400, 0], "size": [100, 100], "Source": {}, "/Picture": { "anchor": "fill", "Image": {} } },
            "/Slot": { "at": [400, 0], "size": [100, 100], "Target": {} }
            """);
        game.App.Clock.Scale = 0;
        Do(game, (InputKind.Press, .3f, .5f));
        Do(game, (InputKind.Move, .301f, .5f));
        Assert.Equal("", Heard()); // too short to count as a drag
        Do(game, (InputKind.Move, .4f, .5f), (InputKind.Move, .7f, .5f), (InputKind.Release, .7f, .5f));
        Assert.Equal("Soul begin, Slot takes Soul, Soul end", Heard());
    }

    [Theory]
    [InlineData("", "Front", true)]
    [InlineData("\"CanvasGroup\": { \"blocks\": false },", "Back", true)]
    [InlineData("\"CanvasGroup\": { \"blocks\": false }, \"off\": true,", "Back", true)]
    public void CanvasGroupThatDoesNotBlockLetsTouchesThrough(string group, string expected, bool isOverInterface)
    {
        using var game = Show($$"""
            "/Back": { "anchor": "fill", "Ear": {} },
            "/Group": { {{group}} "size": [200, 200], "/Front": { "anchor": "fill", "Ear": {} } }
            """);
        Do(game, (InputKind.Press, .5f, .5f));
        Assert.Equal($"{expected} enter, {expected} down", Heard());
        Assert.Equal(isOverInterface, game.App.Input.Touching[0].BeganOverInterface);
    }

    [Fact]
    public void GameplayReceivesTouchesAfterTheInterface()
    {
        using var game = Show("\"/Key\": { \"size\": [100, 100], \"Ear\": {} }");
        var input = game.App.Input;
        input.FingerDown += finger => Ear.Heard.Add($"{finger.Index} down{(finger.BeganOverInterface ? " on the interface" : "")}");
        input.FingerHeld += finger => Ear.Heard.Add($"{finger.Index} held at {finger.PixelPosition.X:0}");
        input.FingerUp += finger => Ear.Heard.Add($"{finger.Index} up");
        Do(game, (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f), (InputKind.Press, .1f, .5f));
        Assert.Equal("Key enter, Key down, 0 down on the interface, Key up, Key click, 0 up, Key exit, 0 down, 0 held at 160", Heard());
        input.Add(new(InputKind.Press, new(.3f, .5f), 1));
        game.Frames(1);
        Assert.Equal("1 down, 0 held at 160, 1 held at 480", Heard());
        Assert.Equal(new(.2f, .5f), input.Center);
        game.App.SetPaused(true); // fingers may be lifted over another window
        game.App.SetPaused(false);
        game.Frames(1);
        Assert.Equal("0 up, 1 up", Heard());
    }

    [Fact]
    public void DraggingAScrollListByAButtonDoesNotClickTheButton()
    {
        using var game = Show("""
            "/List": { "size": [300, 300], "ScrollList": {},
                "/Content": { "anchor": "top fill", "size": [0, 900], "/Key": { "size": [300, 300], "Ear": {} } } }
            """);
        var list = game.App.Scenes.Find<ScrollList>()!;
        list.Position = .5f; // the button now fills the visible part of the list
        Do(game, (InputKind.Press, .5f, .5f));
        Do(game, (InputKind.Move, .5f, .45f), (InputKind.Move, .5f, .4f), (InputKind.Release, .5f, .4f));
        Assert.Equal("Key enter, Key down, Key up, Key exit", Heard());
        Assert.InRange(list.Position, .3f, .45f);
        Do(game, (InputKind.Press, .5f, .2f)); // this part of the button is clipped by the list
        Assert.Equal("", Heard());
    }

    [Fact]
    public void ScrollListClosedUnderTheMouseIgnoresTheWheelWhenReopened()
    {
        using var game = Show("""
            "/List": { "size": [300, 300], "ScrollList": {}, "/Content": { "anchor": "top fill", "size": [0, 900] } }
            """);
        var list = game.App.Scenes.Find<ScrollList>()!;
        void Turn() => game.App.Input.Add(new(InputKind.KeyDown, Key: "WheelDown"));
        Turn();
        Do(game, (InputKind.Move, .5f, .5f));
        float reached = list.Position;
        Assert.True(reached > 0);
        list.Object.Active = false;
        Do(game, (InputKind.Move, .1f, .1f));
        list.Object.Active = true;
        Turn();
        game.Frames(1);
        Assert.Equal(reached, list.Position);
    }

    [Fact]
    public void ToggleGroupKeepsExactlyOneToggleOn()
    {
        using var game = Show("""
            "/Choice": { "ToggleGroup": {}, "/A": { "Toggle": true }, "/B": { "Toggle": {} }, "/C": { "size": [50, 50], "Toggle": {} } }
            """);
        var group = game.App.Scenes.Find<ToggleGroup>()!;
        List<int> chosen = [];
        group.Changed += chosen.Add;
        group.SelectedIndex = 0;
        group.SelectedIndex = 1;
        for (int i = 0; i < 2; i++) Do(game, (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f));
        Assert.Equal([1, 2], chosen);
        Assert.Equal([false, false, true], group.Object.GetAllInChildren<Toggle>().Select(toggle => toggle.IsOn));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void SecondFingerClicksButSecondMouseButtonDoesNot(bool isMouse, int expected)
    {
        using var game = Show("\"/Key\": { \"size\": [50, 50], \"Button\": {} }");
        int clicks = 0;
        game.App.Scenes.Find<Button>()!.Clicked = () => clicks++;
        if (isMouse) game.App.Input.Add(new(InputKind.Move, new(.5f)));
        game.App.Input.Add(new(InputKind.Press, new(.5f), 1));
        game.App.Input.Add(new(InputKind.Release, new(.5f), 1));
        game.Frames(1);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void ControlInANonInteractableGroupCannotBePressed()
    {
        using var game = Show("""
            "/Page": { "anchor": "fill", "CanvasGroup": { "interactable": false }, "/Key": { "size": [50, 50], "Button": {} } }
            """);
        var button = game.App.Scenes.Find<Button>()!;
        int clicks = 0;
        (button.Clicked, button.Pressed) = (() => clicks++, () => clicks++);
        Do(game, (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f));
        Assert.Equal((0, ControlState.Disabled), (clicks, button.State));
        button.Object.GetInParents<CanvasGroup>()!.Enabled = false;
        Do(game, (InputKind.Press, .5f, .5f), (InputKind.Release, .5f, .5f));
        Assert.Equal(2, clicks);
    }
}
