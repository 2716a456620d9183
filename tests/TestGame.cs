namespace Vorlane.Tests;

/// A game without a window, on this thread, over content written by the test. A fault that nobody asked for fails the test.
public sealed class TestGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public readonly List<Entry> Messages = [];
    public readonly App App;

    /// files: pairs of a content key and its text.
    public TestGame(params ReadOnlySpan<(string Key, string Text)> files) : this(new Platform { Renderer = new Sketchbook() }, files) { }

    public TestGame(Platform platform, params ReadOnlySpan<(string Key, string Text)> files)
    {
        string fonts = Directory.CreateDirectory(Path.Combine(folder, "fonts")).FullName;
        foreach (string font in Directory.EnumerateFiles(Path.Combine(ContentFolder.Locate(), "fonts"), "*.ttf"))
            File.Copy(font, Path.Combine(fonts, Path.GetFileName(font)));
        foreach (var (key, text) in files)
        {
            string path = Path.Combine(folder, key + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        App = new App(new Library(folder, typeof(TestGame).Assembly, typeof(Run).Assembly), platform);
        App.Journal.Written += Messages.Add;
    }

    /// All that was drawn so far.
    public Sketchbook Drawn => (Sketchbook)App.Platform.Renderer;

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) App.Frame();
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
