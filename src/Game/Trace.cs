using System.Text.Json;

namespace Vorlane;

/// Writes down the course of play, a line of JSON each time something important changes. Equal runs give equal files.
public sealed class Trace(App app, StreamWriter file) : IDisposable
{
    const int FramesBetween = 300;

    string scene = "";

    public void Frame()
    {
        if (app.Scenes.Active.Name == scene && app.Clock.Frame % FramesBetween != 0) return;
        scene = app.Scenes.Active.Name;
        Write();
    }

    void Write() => file.WriteLine(JsonSerializer.Serialize(new { frame = app.Clock.Frame, scene, checksum = Checksum().ToString("x16") }));

    /// Over everything that play depends on: where objects are, and what chance will bring.
    ulong Checksum()
    {
        ulong sum = app.Dice.State;
        foreach (var loaded in app.Scenes.Loaded)
            foreach (var root in loaded.Roots) Add(root, ref sum);
        return sum;
    }

    static void Add(SceneObject made, ref ulong sum)
    {
        if (!made.ActiveInHierarchy) return;
        Mix(ref sum, made.Place.X);
        Mix(ref sum, made.Place.Y);
        Mix(ref sum, made.Rotation);
        foreach (var child in made.Children) Add(child, ref sum);
    }

    static void Mix(ref ulong sum, float value) => sum = (sum ^ BitConverter.SingleToUInt32Bits(value)) * 1099511628211;

    public void Dispose()
    {
        Write();
        file.Dispose();
    }
}
