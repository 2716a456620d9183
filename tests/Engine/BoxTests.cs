namespace Vorlane.Tests;

public sealed class BoxTests
{
    // The parent is 400 wide and 200 high. The box is at [10, -20] and 60 by 40.
    [Theory]
    [InlineData("center", 180, 60, 60, 40)]
    [InlineData("top left", 10, 140, 60, 40)]
    [InlineData("right", 350, 60, 60, 40)]
    [InlineData("fill", 10 - 30, -20 - 20, 460, 240)]
    [InlineData("top fill", 10 - 30, 140, 460, 40)]
    [InlineData("middle fill 50 0", 10 + 20, 60, 360, 40)]
    [InlineData("left fill 10 20 30 40", 10, -20 + 0, 60, 180)]
    public void BoxIsPlacedByItsAnchorOffsetAndSize(string anchor, float x, float y, float width, float height)
    {
        using var game = new TestGame(("templates/page",
            $$"""{ "size": [400, 200], "/Part": { "anchor": "{{anchor}}", "at": [10, -20], "size": [60, 40] } }"""));
        var panel = game.App.Content.Spawn("page")!;
        Assert.Equal(new Rect(x, y, width, height), InParent(panel.Child("Part")!));
    }

    /// <summary>Returns the area of the object's box, measured from the lower left corner of its parent.</summary>
    static Rect InParent(SceneObject created)
    {
        var (box, parent) = (created.Get<Box>()!, created.Parent!.Get<Box>()!);
        var corner = new Vector2(created.LocalPosition.X, created.LocalPosition.Y) + box.Area.Min - parent.Area.Min;
        return new(corner.X, corner.Y, box.Size.X, box.Size.Y);
    }

    [Fact]
    public void ResizingAParentBoxMovesItsDescendantsAtOnce()
    {
        using var game = new TestGame(("templates/page", """
            { "size": [400, 200], "/Frame": { "anchor": "fill 20", "/Corner": { "anchor": "top right", "at": [-5, -5], "size": [10, 10] } } }
            """));
        var panel = game.App.Content.Spawn("page")!;
        var corner = panel.Child("Frame/Corner")!;
        Assert.Equal(new(175, 75), corner.Position2D);
        panel.Get<Box>()!.Size = new(800, 200);
        Assert.Equal(new(375, 75), corner.Position2D);
        corner.Position2D += new Vector2(-7, 0); // as a tween does; later resizes keep this offset
        panel.Get<Box>()!.Size = new(400, 200);
        Assert.Equal(new(168, 75), corner.Position2D);
    }

    [Fact]
    public void CopiedBoxKeepsItsAnchorAndReparentedBoxItsPositionAndSize()
    {
        using var game = new TestGame(("templates/page", """
            { "size": [400, 200], "/Bar": { "anchor": "top fill 10", "size": [0, 30] }, "/Narrow": { "anchor": "left", "size": [100, 100] } }
            """));
        var panel = game.App.Content.Spawn("page")!;
        var copy = panel.Child("Bar")!.Copy();
        panel.Child("Narrow")!.Add(copy);
        Assert.Equal(new Rect(10, 70, 80, 30), InParent(copy));
        var (position, size) = (panel.Child("Bar")!.Position2D, new Vector2(380, 30));
        var bar = panel.Child("Bar")!;
        bar.SetParent(panel.Child("Narrow"), keepWorldTransform: true);
        Assert.Equal((position, size), (bar.Position2D, bar.Get<Box>()!.Size));
    }

    [Fact]
    public void RowLayoutLeavesNoGapForInactiveChildren()
    {
        using var game = new TestGame(("templates/page", """
            { "size": [400, 100], "Row": { "gap": 10, "align": "right" },
              "/A": { "size": [50, 20] }, "/B": { "off": true, "size": [70, 20] }, "/C": { "size": [30, 60] } }
            """));
        var panel = game.App.Content.Spawn("page")!;
        game.Frames(1);
        Assert.Equal([new Rect(310, 40, 50, 20), new Rect(370, 20, 30, 60)], new[] { "A", "C" }.Select(name => InParent(panel.Child(name)!)));
    }
}
