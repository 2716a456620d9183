namespace Vorlane.Tests;

public sealed class FontTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;
    readonly string font;

    public FontTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "fonts"));
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        font = Path.Combine(folder, "fonts", "kai.ttf");
        File.Copy(Path.Combine(ContentFolder.Locate(), "fonts", "kai.ttf"), font);
        File.WriteAllText(Path.Combine(folder, "templates", "sample.json"), "{ \"tag\": \"墨刃\",\n \"/Bell\": { \"tag\": \"Ring \u4DFF\" } }");
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void CheckerReportsCharactersMissingInTheDefaultFont()
    {
        var library = new ContentLibrary(folder);
        using var app = new App(library);
        ContentChecker.CheckAll(library);
        Assert.Equal(["templates/sample.json(2): the default font has no character '\u4DFF'"], library.Problems.Lines);
    }

    [Fact]
    public void DamagedFontIsReportedAndDrawsNoText()
    {
        byte[] data = File.ReadAllBytes(font);
        data[data.Length / 2] ^= 1;
        File.WriteAllBytes(font, data);
        var library = new ContentLibrary(folder);
        using var app = new App(library);
        List<string> messages = [];
        app.Journal.Written += entry => messages.Add(entry.Text);
        Assert.Equal(0, app.Graphics.Fonts["brush"].Measure("墨刃", 32));
        Assert.Equal(["The font fonts/brush.ttf is missing.", "The font fonts/kai.ttf is damaged."], messages);
        ContentChecker.CheckAll(library);
        Assert.Equal(["fonts/kai.ttf(1): the font is damaged"], library.Problems.Lines);
    }
}
