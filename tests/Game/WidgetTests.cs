namespace Vorlane.Tests;

public sealed class WidgetTests
{
    [Theory]
    [InlineData(0, "零")]
    [InlineData(10, "十")]
    [InlineData(19, "十九")]
    [InlineData(21, "二十一")]
    [InlineData(101, "一百零一")]
    [InlineData(110, "一百一十")]
    [InlineData(1010, "一千零一十")]
    [InlineData(10005, "一万零五")]
    [InlineData(11000, "一万一千")]
    [InlineData(20010, "二万零一十")]
    [InlineData(100000, "一十万")]
    [InlineData(100000000, "一亿")]
    public void NumbersAreWrittenAsInAText(int number, string words) => Assert.Equal(words, ChineseNumberConvert.NumberToChinese(number));

    [Theory]
    [InlineData(200, "剑墓山麓", "剑墓山麓")]
    [InlineData(100, "剑墓山麓", "剑墓…")]
    [InlineData(10, "剑墓山麓", "…")]
    [InlineData(10, null, "")]
    public void WhatHasNoRoomEndsInAnEllipsis(float width, string? words, string seen)
    {
        using var game = new TestGame();
        var text = new Text { Wraps = false };
        game.Make(new Box(size: new(width, 40)), text);
        text.SetTextWithEllipsis(words);
        Assert.Equal(seen, text.Words);
    }

    [Fact]
    public void WhatIsTakenFromASourceFollowsTheFingerToItsTarget()
    {
        using var game = new TestGame(("templates/ui", """
            { "/Eye": { "at": [-1000, 0], "Camera": 5.4 }, "/Canvas": { "Canvas": {},
              "/From": { "at": [-400, 0], "size": [100, 100], "UIDrag": {} }, "/To": { "at": [400, 0], "size": [100, 100], "UIDropNew": {} }, "/Soul": { "size": [20, 20] } } }
            """));
        var canvas = game.App.Content.Spawn("ui")!.Child("Canvas")!;
        SceneObject soul = canvas.Child("Soul")!, target = canvas.Child("To")!;
        string heard = "";
        var source = canvas.Child("From")!.Get<UIDrag>()!;
        source.OnBeginDragAction = _ => source.SetDragObject(soul);
        source.OnEndDragAction = _ => heard += "end";
        target.Get<UIDropNew>()!.OnDropAction = pointer => heard += pointer.Dragged!.Name + " ";

        float from = .5f - 400 / 1920f, to = .5f + 400 / 1920f;
        foreach (var (kind, x) in new[] { (InputKind.Press, from), (InputKind.Move, .5f), (InputKind.Move, to), (InputKind.Release, to) })
        {
            game.App.Input.Add(new(kind, new(x, .5f)));
            game.Frames(1);
        }
        Assert.Equal("From end", heard);
        Assert.True(Vector2.Distance(soul.Place, target.Place) < .01f);
    }
}
