using System.Runtime.CompilerServices;
using Vorlane.Desktop;

namespace Vorlane.Tests;

[Collection(RealWindow.Name)]
public sealed class CheckTests
{
    // Each faulty line of the files in Faulty/ ends with the expected message, after //!.
    [Fact]
    public void CheckerReportsEveryMistakeWithFileAndLine()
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
    public void GameContentPassesTheChecker()
    {
        var library = new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly, typeof(GlRenderer).Assembly);
        using var app = new App(library);
        ContentChecker.CheckAll(library);
        Assert.Empty(library.Problems.Lines);
    }

    // Records are sorted by file name, character by character: "10" would come before "2".
    [Fact]
    public void NumberedRecordsAreSortedByNumber()
    {
        foreach (string folder in Directory.GetDirectories(Path.Combine(ContentFolder.Locate(), "tables")))
        {
            string[] numbers = [.. Directory.GetFiles(folder).Select(static file => Path.GetFileName(file).Split('-')[0])
                .Where(static part => int.TryParse(part, out _))];
            Assert.Equal(numbers.OrderBy(int.Parse), numbers.Order(StringComparer.Ordinal));
        }
    }

    // Each prefab lives for a second. Then everything that came with it must be gone, except managers that the first copy creates for the
    // whole game.
    [Fact]
    public void PrefabsRunWithoutErrorsAndLeaveNothingBehind()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly));
        var errors = new List<string>();
        string key = "";
        app.Journal.Written += entry => { if (entry.Severity >= Severity.Error) errors.Add($"{key}: {entry.Text}"); };
        foreach (string each in app.Content.Folder.Keys
            .Where(each => each.Split('/')[0] is "templates" or "panels" && !ContentLibrary.IsBaseFile(each)))
        {
            key = each;
            if (LeftBy(key, app) is not null && LeftBy(key, app) is { } left) errors.Add($"{key} left something behind: {left}");
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }

    static string? LeftBy(string key, App app)
    {
        string before = Everything(app);
        var created = app.Content.Spawn(key)!;
        for (int i = 0; i < Clock.FramesPerSecond; i++) app.RunFrame();
        created.Destroy();
        app.RunFrame();
        app.RunFrame(); // routines that were stopped late in a frame are removed in the next
        return Everything(app) == before ? null : $"{before} became {Everything(app)}";
    }

    static string Everything(App app) =>
        $"{app.Scenes.Count()} {app.Physics.ColliderCount} colliders, {app.Routines.Count} routines, "
        + $"{app.Tweens.Count} tweens, {app.Graphics.Cameras.Count} cameras";

    [Fact]
    public void ScenesRunWithoutErrors()
    {
        var errors = new List<string>();
        foreach (string scene in new ContentFolder(ContentFolder.Locate(), new Problems()).Scenes)
        {
            using var run = new GameSession(LaunchOptions.Parse("--level", scene, "--frames", "120"), new Platform());
            run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) errors.Add($"{scene}: {entry.Text}"); };
            while (!run.IsOver) run.RunFrame();
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
