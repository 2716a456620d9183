namespace Vorlane.Tests;

public sealed class TextTests
{
    static string LinesOf(Text text)
    {
        var lines = text.Letters.Where(letter => letter.Character.Value != '\n').GroupBy(letter => letter.Pen.Y);
        return string.Join("|", lines.Select(line => string.Concat(line.Select(letter => letter.Character.ToString()))));
    }

    static Text Lines(string words, string align) =>
        new() { Words = words, Size = 10, Align = BoxAnchor.Parse(align) };

    // Letters are 10 wide, lines 60.
    [Theory]
    [InlineData("一二三四五六七八九十", "一二三四五六|七八九十")]
    [InlineData("一二三四五六，七八九", "一二三四五|六，七八九")]     // no line begins with a comma
    [InlineData("一二三四五“六七”八九", "一二三四五|“六七”八九")]     // no line ends with an opening quotation mark
    [InlineData("一二三 a wordy 四", "一二三 a |wordy 四")]
    [InlineData("一\n  二三四五六七", "一|  二三四五六|七")]       // spaces at the start of a line stay
    [InlineData("Incomprehensibilities", "Incomprehe|nsibilities")] // longer than a line
    public void TextWrapsWithoutSplittingWordsOrQuotes(string words, string expected)
    {
        using var game = new TestGame();
        var text = game.Add(new Box(size: new(60, 200)), Lines(words, "left")).Get<Text>()!;
        Assert.Equal(expected, LinesOf(text));
    }

    // Ten letters fit on a line.
    [Theory]
    [InlineData("一二三四五六七八九十一", "一二三四五六七|八九十一")]
    [InlineData("一二三四五六七八九“十一。”", "一二三四五六七|八九“十一。”")]
    [InlineData("一二三四五六七八九十一二三四", "一二三四五六七八九十|一二三四")]
    [InlineData("一二三四五六七八九十一\n二", "一二三四五六七|八九十一|二")]
    public void LastLineOfAParagraphIsNeverVeryShort(string words, string expected)
    {
        using var game = new TestGame();
        Assert.Equal(expected, LinesOf(game.Add(new Box(size: new(100, 200)), Lines(words, "left")).Get<Text>()!));
    }

    [Theory]
    [InlineData("一二三四五六七", "一二三四|五六七")]
    [InlineData("一\n二三四五六七八", "一|二三四五|六七八")]
    public void LastLineOfCentredTextIsNeverVeryShort(string words, string expected)
    {
        using var game = new TestGame();
        Assert.Equal(expected, LinesOf(game.Add(new Box(size: new(60, 200)), Lines(words, "center")).Get<Text>()!));
    }

    [Theory]
    [InlineData("点击 <size=30><color=#FFC447>篝火</color></size> 传送", "点击 篝火 传送")]
    [InlineData("<#4B89B2><link=\"link01\">协议</link></color></color>。", "协议。")]
    [InlineData("在 <设置>—<关于> 里", "在 <设置>—<关于> 里")]
    [InlineData("</size>a < b <color=\"jade\">c<color", "a < b c<color")]
    public void TextRemovesOnlyKnownTags(string words, string expected)
    {
        using var game = new TestGame();
        Assert.Equal(expected, LinesOf(game.Add(new Text { Words = words }).Get<Text>()!));
    }

    [Fact]
    public void TextTagsApplyUntilTheyAreClosed()
    {
        using var game = new TestGame();
        var text = game.Add(new Text { Words = "a<color=red>b<size=64>c</color>d</size>e", Size = 32 }).Get<Text>()!;
        Assert.Equal([null, Color.Parse("red"), Color.Parse("red"), null, null], text.Letters.Select(letter => letter.Style.Color));
        Assert.Equal([32, 32, 64, 64, 32], text.Letters.Select(letter => letter.Style.Size));
    }

    [Fact]
    public void LinkIsFoundAtItsPositionInTheText()
    {
        using var game = new TestGame();
        var text = game.Add(new Text { Words = "同意<link=\"link04\">协议</link>和<link=link05>清单</link>", Size = 10 }).Get<Text>()!;
        text.Object.Position2D = new(100, 0); // seven letters, each 10 wide, with their middle at x = 100
        Assert.Equal([null, "link04", null, "link05", null], new[] { 80f, 90, 107, 120, 140 }.Select(x => text.LinkAt(new(x, 2))));
        Assert.Null(text.LinkAt(new(90, 12)));
    }

    [Fact]
    public void UnchangedTextAllocatesNothing()
    {
        using var game = new TestGame();
        game.Add(new Camera { Size = 450 });
        game.Add(new Box(size: new(300, 200)), new Text { Words = "挥出的剑波行至尽处，<color=jade>折返</color>再斩一次。" });
        game.Renderer.Vertices.EnsureCapacity(100_000);
        Assert.Equal(0, Allocations.Measure(game.App.Graphics.Draw));
    }

    // Letters that are drawn in ever new sizes evict the old ones from the glyph atlas.
    [Fact]
    public void FullGlyphAtlasMakesRoomForNewSizes()
    {
        using var game = new TestGame();
        game.Add(new Camera { Size = 450 });
        var text = game.Add(new Text { Words = "墨" }).Get<Text>()!;
        for (int i = 0; i < 400; i++)
        {
            text.Size = 100 + i;
            game.App.Graphics.Draw();
        }
        game.Renderer.Vertices.Clear();
        game.App.Graphics.Draw();
        Assert.InRange(text.Font.Face.Texture.Pages, 2, 10);
        Assert.Equal(4, game.Renderer.Vertices.Count);
    }
}
