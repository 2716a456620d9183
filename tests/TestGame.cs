namespace Vorlane.Tests;

/// A game without a window, on this thread, over content written by the test. A fault that nobody asked for fails the test.
public sealed class TestGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public readonly List<Entry> Messages = [];
    public readonly App App;

    /// files: pairs of a content key and its text.
    public TestGame(params ReadOnlySpan<(string Key, string Text)> files) : this(new Platform { Renderer = new Sketchbook() }, files) { }

    public TestGame(Platform platform, params ReadOnlySpan<(string Key, string Text)> files) : this(platform, ["fonts"], files) { }

    /// With all that levels are made of, but without the levels.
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
            typeof(Run).Assembly), platform);
        App.Journal.Written += Messages.Add;
    }

    /// All that was drawn so far.
    public Sketchbook Drawn => (Sketchbook)App.Platform.Renderer;

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) App.RunFrame();
    }

    /// An active object in the scene, with these components.
    public SceneObject Make(params ReadOnlySpan<Component> components)
    {
        var made = new SceneObject("Made");
        foreach (var component in components) made.Add(component);
        App.Scenes.Active.Add(made);
        return made;
    }

    /// Takes the faults that the test has caused on purpose.
    public int TakeFaults() => Messages.RemoveAll(entry => entry.Severity >= Severity.Error);

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, true);
        Assert.DoesNotContain(Messages, entry => entry.Severity >= Severity.Error);
    }
}
