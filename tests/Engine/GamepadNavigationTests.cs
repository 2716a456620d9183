namespace Vorlane.Tests;

/// <summary>Tests that a panel can be operated with the keys of a gamepad alone.</summary>
public sealed class GamepadNavigationTests : IDisposable
{
    readonly TestGame game = new(new Platform { Renderer = new NullRenderer(1920, 1080) }, ("templates/ui", """
        {
          "/Eye": { "Camera": 5.4 },
          "/Canvas": {
            "Canvas": {},
            "/Ground": { "size": [1920, 1080], "Button": {} },
            "/Left": { "at": [-300, 0], "size": [100, 50], "Button": {} },
            "/Right": { "at": [250, 0], "size": [100, 50], "Button": {} },
            "/Level": { "at": [300, -100], "size": [200, 50], "Slider": { "value": 5, "max": 10, "whole": true, "knob": "Knob" },
                "/Knob": { "size": [10, 10] } },
            "/Words": { "at": [-300, 100], "size": [400, 40], "Text": "see <link=\"law\">this</link>" },
            "/List": {
              "at": [-300, -300], "size": [300, 100], "ScrollList": "Rows",
              "/Rows": { "anchor": "top", "size": [300, 300],
                "/Row 1": { "anchor": "top", "at": [0, 0], "size": [300, 100], "Button": {} },
                "/Row 2": { "anchor": "top", "at": [0, -100], "size": [300, 100], "Button": {} },
                "/Row 3": { "anchor": "top", "at": [0, -200], "size": [300, 100], "Button": {} } }
            },
            "/From": { "at": [250, 300], "size": [50, 50], "Place": {} }, "/To": { "at": [500, 300], "size": [50, 50], "Place": {} },
            "/Empty": { "at": [750, 300], "size": [50, 50], "Place": {} }
          }
        }
        """), ("templates/long", """
        {
          "/Eye": { "Camera": 5.4 },
          "/Canvas": {
            "Canvas": {},
            "/List": {
              "size": [300, 200], "ScrollList": "Rows",
              "/Rows": { "anchor": "top", "size": [300, 360], "Column": 0,
                "/Row 1": { "size": [300, 60], "Button": {} }, "/Row 2": { "size": [300, 60], "Button": {} },
                "/Row 3": { "size": [300, 60], "Button": {} }, "/Row 4": { "size": [300, 60], "Button": {} },
                "/Row 5": { "size": [300, 60], "Button": {} }, "/Row 6": { "size": [300, 60], "Button": {} } }
            }
          }
        }
        """));
    readonly List<string> told = [];

    sealed class Place : Component, IDrag, IDrop
    {
        public Action<string>? Told;
        public bool HasContent => Object.Name != "Empty";
        public void OnDrag(Pointer pointer) { }
        public void OnDrop(Pointer pointer)
        {
            if (pointer.Dragged != Object) Told?.Invoke($"{pointer.Dragged!.Name} in {Object.Name}");
        }
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Right South Left South", "Right, Left")]
    [InlineData("Right Down Left South", "4")]
    [InlineData("Right Left Up South", "law")]
    [InlineData("Right Left Down South Down Down South Up South", "Row 1, Row 3, Row 2")] // rows outside the list scroll into view
    [InlineData("Right Left Down Down Down Down Down South", "Row 3")] // the selection stops at the last row
    [InlineData("Right Up West Right West", "From in To")]
    [InlineData("Right Up West Right Escape Left Down South", "Right")] // Escape cancels the drag, and the selection returns to its place
    [InlineData("Right Up West Escape Escape", "the page closes")] // only the second Escape closes the panel
    [InlineData("Right Up Right Right West Escape", "the page closes")] // there was nothing to pick up
    public void GamepadClicksDragsScrollsAndClosesPanels(string keys, string result)
    {
        var panel = game.App.Content.Spawn("ui")!;
        foreach (var button in panel.GetAllInChildren<Button>()) button.Clicked = () => told.Add(button.Object.Name);
        foreach (var place in panel.GetAllInChildren<Place>()) place.Told = told.Add;
        panel.GetInChildren<Slider>()!.Changed = value => told.Add($"{value}");
        panel.FindInChildren(static below => below.Name == "Words")!.Add(new RichTextClick { OnLinkTextClick = told.Add });
        game.Frames(1);
        foreach (string key in keys.Split(' '))
        {
            game.App.Input.Add(new(InputKind.KeyDown, Key: key == "Escape" ? key : "Pad" + key));
            game.Frames(1);
            if (game.App.Input.WentDown("Escape")) told.Add("the page closes");
        }
        Assert.Equal(result, string.Join(", ", told));
        Assert.False(game.App.Input.HasMouse);
    }

    // The edges of a list fade out whatever lies below them.
    [Fact]
    public void GamepadSelectionInAListIsScrolledClearOfTheEdges()
    {
        var panel = game.App.Content.Spawn("long")!;
        game.Frames(1);
        var list = panel.GetInChildren<ScrollList>()!.Object;
        foreach (string key in (string[])["Down", "Down", "Down", "Down", "Up", "Up"])
        {
            game.App.Input.Add(new(InputKind.KeyDown, Key: "Pad" + key));
            game.Frames(1);
            var middle = list.ToLocal(panel.GetInChildren<Camera>()!.ViewportToWorld(game.App.Pointers.Gamepad.SelectedArea!.Value.Center));
            Assert.InRange(middle.Y, -31, 31);
        }
    }

    // The selection starts at the initial focus, or else in the middle. Without an initial focus a first press of the South button belongs
    // to gameplay.
    [Theory]
    [InlineData("", "PadDown", "Right")]
    [InlineData("Left", "PadDown", "Left")]
    [InlineData("Left", "PadSouth", "Left")]
    [InlineData("", "PadSouth")]
    public void GamepadSelectionStartsWhereThePanelSays(string first, string key, params string[] chosen)
    {
        var panel = game.App.Content.Spawn("ui")!;
        foreach (var button in panel.GetAllInChildren<Button>())
        {
            button.Clicked = () => told.Add(button.Object.Name);
            if (button.Object.Name == first) button.Object.Add(new FirstStop());
        }
        game.Frames(1);
        foreach (string pressed in (string[])[key, "PadSouth"])
        {
            game.App.Input.Add(new(InputKind.KeyDown, Key: pressed));
            game.Frames(1);
        }
        Assert.Equal(chosen, told);
    }
}
