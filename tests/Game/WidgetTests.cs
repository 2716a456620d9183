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
    public void NumbersAreWrittenInChineseWords(int number, string words) => Assert.Equal(words, ChineseNumberConvert.NumberToChinese(number));

    [Theory]
    [InlineData(200, "剑墓山麓", "剑墓山麓")]
    [InlineData(100, "剑墓山麓", "剑墓…")]
    [InlineData(10, "剑墓山麓", "…")]
    [InlineData(10, null, "")]
    public void TextWithoutRoomEndsInAnEllipsis(float width, string? words, string seen)
    {
        using var game = new TestGame();
        var text = new Text { Wraps = false };
        game.Add(new Box(size: new(width, 40)), text);
        text.SetTextWithEllipsis(words);
        Assert.Equal(seen, text.Words);
    }

    // The bar is visible before any health is lost, and when hardly any is left.
    [Theory]
    [InlineData(1)]
    [InlineData(.02f)]
    public void ActorHealthBarStaysVisibleAndMatchesTheHealth(float left)
    {
        using var game = TestGame.WithRealContent();
        var bar = game.App.Content.Spawn("actor-bar")!.Get<ProgressBar>()!;
        var stroke = bar.Object.Children.First(child => child.Name == "Value").Get<Sprite>()!;
        var (full, tint) = (stroke.Size!.Value.X, stroke.Alpha);
        bar.init();
        bar.updateValue(left);
        game.Frames(300);
        Assert.Equal((full * left, tint), (stroke.Size!.Value.X, stroke.Alpha));
    }

    // Videos are made for 16:9.
    [Theory]
    [InlineData(2048, 1536, 190), InlineData(1920, 1080, 0), InlineData(2400, 1080, 0)]
    public void VideosInNarrowWindowsHaveBlackBarsAboveAndBelow(int width, int height, float bar)
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(UIAdaptMask).Assembly),
            new Platform { Renderer = new NullRenderer(width, height) });
        var bars = app.Content.Spawn("panels/UI_FullScreenVideo")!.GetInChildren<UIAdaptMask>()!.Object.Children.Where(static one => one.Active);
        Assert.Equal(bar == 0 ? [] : [bar, bar], bars.Select(static one => one.Get<Box>()!.Size.Y));
    }

    [Theory]
    [InlineData("jar")]
    [InlineData("axeman")]
    [InlineData("reaper")]
    [InlineData("worm")]
    public void EnemyHealthBarStaysAboveItsOwnersHead(string enemy)
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(ProgressBar).Assembly),
            new Platform { Renderer = new NullRenderer(1920, 1080) { IsHeadless = false } });
        var created = app.Content.Spawn("enemies/" + enemy)!;
        var (bar, figure) = (created.GetInChildren<ProgressBar>()!, created.GetInChildren<Figure>()!);
        var bed = bar.Object.Child("Back")!.Get<Sprite>()!;
        bar.init();
        for (int height = 0; height < 3; height++, figure.Object.Position2D += Vector2.UnitY)
        {
            Frames(60);
            Assert.True(bed.Bounds.Y > figure.HeadArea!.Value.Max.Y, $"{height}");
        }
        float aside = bar.Object.Position2D.X;
        foreach (float leans in (float[])[50, 0])
        {
            created.Rotation = leans;
            Frames(60);
        }
        Assert.Equal(aside, bar.Object.Position2D.X, .001f);
        figure.Alpha = .5f;
        Frames(1);
        Assert.InRange(bed.Alpha, .1f, .5f);
        bar.updateValue(0);
        Frames(60);
        Assert.Equal(0, bed.Alpha);

        void Frames(int count)
        {
            for (; count > 0; count--) app.RunFrame();
        }
    }

    [Fact]
    public void CatchProgressIsClearedWhenASwordIsNoLongerPulled()
    {
        using var game = TestGame.WithRealContent();
        var row = game.App.Content.Spawn("skills/display")!.GetInChildren<SwordStreamUI>(withInactive: true)!;
        row.setUIType(SwordStreamUI.StreamUIType.catchUI, StreamData.StreamType.normal);
        row.setCatchCount(5);
        row.addCatchValues(2, [.2f, .5f]);
        Assert.Equal([false, false, true, true, false], Filled());
        row.addCatchValues(0, [.1f]);
        Assert.Equal([true, false, false, false, false], Filled());

        IEnumerable<bool> Filled() => row.Object.Child("Swords")!.Children.Select(static spot => spot.Children[^1].Get<Box>()!.Size.X > 0);
    }

    [Fact]
    public void SlotsAddedLaterHaveTheColourOfTheOthers()
    {
        using var game = TestGame.WithRealContent();
        var row = game.App.Content.Spawn("skills/display")!.GetInChildren<SwordStreamUI>(withInactive: true)!;
        row.setCatchCount(2);
        row.setUIType(SwordStreamUI.StreamUIType.catchUI, StreamData.StreamType.heavy);
        row.setCatchCount(9);
        Assert.Single(row.Object.Child("Swords")!.Children.Select(static slot => slot.Children[^1].Get<Image>()!.Tint).Distinct());
    }

    /// <summary>Offers the object beside it for dragging, and records what happens to it.</summary>
    sealed class Bowl : DragSlot
    {
        public bool IsEmpty;
        public string Heard = "";

        protected override SceneObject? take() => IsEmpty ? null : Object.Parent!.Child("Soul");
        protected override void putBack(SceneObject dragged) => Heard += "back ";
        protected override void receive(DragSlot sourceSlot) => Heard += $"{sourceSlot.Object.Name} {(sourceSlot.IsDraging ? "full" : "empty")} ";
        protected override void hover(SceneObject dragged, DragSlot sourceSlot, bool isOver) => Heard += isOver ? "in " : "out ";
    }

    [Fact]
    public void DraggedItemFollowsTheFingerToItsTarget()
    {
        using var game = new TestGame(("templates/ui", """
            { "/Eye": { "at": [-1000, 0], "Camera": 5.4 }, "/Canvas": { "Canvas": {},
              "/From": { "at": [-400, 0], "size": [100, 100], "Bowl": {}, "Image": { "catches": true } },
              "/To": { "at": [400, 0], "size": [100, 100], "Bowl": {}, "Image": { "catches": true } }, "/Soul": { "size": [20, 20] } } }
            """));
        var canvas = game.App.Content.Spawn("ui")!.Child("Canvas")!;
        Bowl from = canvas.Child("From")!.Get<Bowl>()!, to = canvas.Child("To")!.Get<Bowl>()!;
        drag();
        Assert.Equal(("back ", "in From full "), (from.Heard, to.Heard));
        Assert.True(Vector2.Distance(canvas.Child("Soul")!.Position2D, to.Object.Position2D) < .01f);

        (from.IsEmpty, from.Heard, to.Heard) = (true, "", "");
        drag(); // the target still decides how to respond
        Assert.Equal(("", "From empty "), (from.Heard, to.Heard));

        void drag()
        {
            float start = .5f - 400 / 1920f, end = .5f + 400 / 1920f;
            foreach (var (kind, x) in new[] { (InputKind.Press, start), (InputKind.Move, .5f), (InputKind.Move, end), (InputKind.Release, end) })
            {
                game.App.Input.Add(new(kind, new(x, .5f)));
                game.Frames(1);
            }
        }
    }
}
