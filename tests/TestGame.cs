namespace Vorlane.Tests;

/// <summary>
/// A game without a window that runs on the test's thread, with content written by the test. The test fails if an error was logged that it
/// hasn't removed by <see cref="TakeErrors"/>.
/// </summary>
public sealed class TestGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    /// <summary>Everything logged so far. Errors that are left at the end fail the test.</summary>
    public readonly List<JournalEntry> Messages = [];
    public readonly App App;

    /// <summary>Creates a game from pairs of a content key and its JSON.</summary>
    public TestGame(params ReadOnlySpan<(string Key, string Text)> files) : this(new Platform { Renderer = new RecordingRenderer() }, files) { }

    public TestGame(Platform platform, params ReadOnlySpan<(string Key, string Text)> files) : this(platform, ["fonts"], files) { }

    /// <summary>Creates a game with its real content, but without the scenes.</summary>
    public static TestGame WithRealContent(params ReadOnlySpan<(string Key, string Text)> files) =>
        new(new Platform(), ["fonts", "tables", "templates", "figures", "animators", "pictures", "panels", "shaders", "sounds"], files);

    TestGame(Platform platform, string[] realKinds, ReadOnlySpan<(string Key, string Text)> files)
    {
        foreach (var (key, text) in files)
        {
            string path = Path.Combine(folder, key + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        App = new App(new ContentLibrary(problems => new(folder, problems, ContentFolder.Locate(), realKinds), typeof(TestGame).Assembly,
            typeof(GameSession).Assembly), platform);
        App.Journal.Written += Messages.Add;
    }

    /// <summary>The renderer, which has recorded everything drawn so far.</summary>
    public RecordingRenderer Renderer => (RecordingRenderer)App.Platform.Renderer;

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) App.RunFrame();
    }

    /// <summary>Adds an active object with these components to the scene.</summary>
    public SceneObject Add(params ReadOnlySpan<Component> components)
    {
        var created = new SceneObject("Made");
        foreach (var component in components) created.Add(component);
        App.Scenes.Active.Add(created);
        return created;
    }

    /// <summary>Removes the errors that the test has caused on purpose, and returns their number.</summary>
    public int TakeErrors() => Messages.RemoveAll(entry => entry.Severity >= Severity.Error);

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, true);
        Assert.DoesNotContain(Messages, entry => entry.Severity >= Severity.Error);
    }
}
