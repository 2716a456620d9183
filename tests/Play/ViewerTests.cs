/*
 * Runs the template viewer against a temporary content folder, without any window interaction by
 * hand. Each test writes JSON templates with Write, opens a Viewer on that folder, queues key
 * presses if it needs them, and lets Run advance the frames. Results are read from the viewer's
 * errors and from the scene and camera of App.Current, so the viewer must exist before those are
 * used.
 */
namespace Vorlane.Tests;

public sealed class ViewerTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so no test sees another's templates.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string text)
    {
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        File.WriteAllText(Path.Combine(folder, "templates", "gate.json"), text);
    }

    static void Run(Viewer viewer, int frames)
    {
        for (int i = 0; i < frames; i++) viewer.RunFrame();
        viewer.Draw();
    }

    [Fact]
    public void ViewerReloadsAChangedFileAndShowsItsErrors()
    {
        Write("""{ "/Lamp": { "at": [1, 2] } }""");
        using var viewer = new Viewer(LaunchOptions.Parse("view", "gate"), new Platform(), folder);
        Run(viewer, 40);
        Assert.NotNull(App.Current.Scenes.FindByName("Lamp"));
        // Copied to an array so that later reloads can't change the baseline compared below.
        var before = viewer.Errors.ToArray(); // a message that there is no font here

        // The outer brace is never closed, so parsing fails; the text is one line, hence the (1)
        // in the expected prefix.
        Write("""{ "/Bell": { "Spriet": "x" }, """);
        Run(viewer, 40);
        Assert.Contains(viewer.Errors, message => message.StartsWith("templates/gate.json(1): ", StringComparison.Ordinal));

        Write("""{ "/Bell": {} }""");
        Run(viewer, 40);
        Assert.Equal(before, viewer.Errors);
        Assert.NotNull(App.Current.Scenes.FindByName("Bell"));
        Assert.Null(App.Current.Scenes.FindByName("Lamp"));
    }

    [Fact]
    public void ViewerSuggestsTheIntendedKey()
    {
        Write("{}");
        var fault = Assert.Throws<InvalidOperationException>(() => new Viewer(LaunchOptions.Parse("view", "gaet"), new Platform(), folder));
        Assert.Equal("There is no 'gaet' to view (did you mean 'gate'?)", fault.Message);
    }

    [Fact]
    public void ViewerKeysSwitchPrefabsAndMoveTheView()
    {
        Write("{}");
        File.WriteAllText(Path.Combine(folder, "templates", "hut.json"), """{ "/Door": {} }""");
        using var viewer = new Viewer(LaunchOptions.Parse("view", "gate"), new Platform(), folder);
        viewer.Input.Add(new(InputKind.KeyDown, Key: "PageDown"));
        Run(viewer, 1);
        Assert.NotNull(App.Current.Scenes.FindByName("Door"));

        var camera = App.Current.Graphics.Cameras[0];
        // Taken before the keys are queued, as the camera itself changes during the frames.
        var (position, size) = (camera.Object.Position2D, camera.Size);
        viewer.Input.Add(new(InputKind.KeyDown, Key: "Right"));
        viewer.Input.Add(new(InputKind.KeyDown, Key: "+"));
        Run(viewer, 10);
        Assert.True(camera.Object.Position2D.X > position.X && camera.Size < size);
    }
}
