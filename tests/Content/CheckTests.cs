using System.Runtime.CompilerServices;
using Vorlane.Desktop;

namespace Vorlane.Tests;

[Collection(RealWindow.Name)]
public sealed class CheckTests
{
    /// The files in Faulty/ say behind //! what is wrong with each line.
    [Fact]
    public void EveryMistakeIsNamedWithItsFileAndLine()
    {
        string folder = Path.Combine(Here(), "Faulty");
        var library = new ContentLibrary(folder, typeof(CheckTests).Assembly);
        using var app = new App(library);
        ContentChecker.CheckAll(library);
        var expected = library.Folder.Files.SelectMany(file => File.ReadLines(Path.Combine(folder, file.Name)).SelectMany((line, i) =>
            line.Split("//! ").Skip(1).Select(message => $"{file.Name}({i + 1}): {message.TrimEnd()}")));
        string missed = string.Join("\n", expected.Except(library.Problems.Lines)),
            unforeseen = string.Join("\n", library.Problems.Lines.Except(expected));
        Assert.True(missed + unforeseen == "", $"Not found:\n{missed}\nNot expected:\n{unforeseen}");
    }

    [Fact]
    public void TheGamesOwnContentIsSound()
    {
        var library = new ContentLibrary(ContentFolder.Locate(), typeof(Run).Assembly, typeof(GlRenderer).Assembly);
        using var app = new App(library);
        ContentChecker.CheckAll(library);
        Assert.Empty(library.Problems.Lines);
    }

    /// Records stand in the order of their file names, letter by letter: "10" would come before "2".
    [Fact]
    public void NumberedRecordsStandInTheirOrder()
    {
        foreach (string folder in Directory.GetDirectories(Path.Combine(ContentFolder.Locate(), "tables")))
        {
            string[] numbers = [.. Directory.GetFiles(folder).Select(static file => Path.GetFileName(file).Split('-')[0])
                .Where(static part => int.TryParse(part, out _))];
            Assert.Equal(numbers.OrderBy(int.Parse), numbers.Order(StringComparer.Ordinal));
        }
    }

    /// Each lives for a second; then all that came with it has to be gone. Managers of the whole game come with the first copy and stay.
    [Fact]
    public void TemplatesRunAndLeaveNothingBehind()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(Run).Assembly));
        var faults = new List<string>();
        string key = "";
        app.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add($"{key}: {entry.Text}"); };
        foreach (string each in app.Content.Folder.Keys.Where(each => each.Split('/')[0] is "templates" or "panels" && !ContentLibrary.IsOnlyBase(each)))
        {
            key = each;
            if (LeftBy(key, app) is not null && LeftBy(key, app) is { } left) faults.Add($"{key} left something behind: {left}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static string? LeftBy(string key, App app)
    {
        string before = Everything(app);
        var made = app.Content.Spawn(key)!;
        for (int i = 0; i < Clock.FramesPerSecond; i++) app.RunFrame();
        made.Destroy();
        app.RunFrame();
        app.RunFrame(); // routines that were stopped late in a frame go in the next
        return Everything(app) == before ? null : $"{before} became {Everything(app)}";
    }

    static string Everything(App app) =>
        $"{app.Scenes.Count()} {app.Physics.ColliderCount} colliders, {app.Routines.Count} routines, "
        + $"{app.Tweens.Count} tweens, {app.Graphics.Cameras.Count} cameras";

    [Fact]
    public void ScenesRunWithoutFaults()
    {
        var faults = new List<string>();
        foreach (string scene in new ContentFolder(ContentFolder.Locate(), new Problems()).Scenes)
        {
            using var run = new Run(Launch.Parse("--level", scene, "--frames", "120"), new Platform());
            run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add($"{scene}: {entry.Text}"); };
            while (!run.IsOver) run.Frame();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
