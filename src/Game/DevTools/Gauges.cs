namespace Vorlane;

/// <summary>
/// A line with a name and a value in the developer overlay (F3). All classes that implement this interface are shown
/// automatically, if they have a constructor without parameters.
/// </summary>
public interface IGauge
{
    /// <summary>The name in front of the value in the developer overlay (F3), which sorts its lines by name.</summary>
    string Name { get; }

    /// <summary>
    /// Writes the current value into text and returns true. length: the number of characters written. If the method returns
    /// false, the overlay shows the name without a value. Use text.TryWrite, which doesn't allocate.
    /// </summary>
    bool Write(App app, Span<char> text, out int length);
}

/// <summary>Shows the number of objects and components in the loaded scenes.</summary>
sealed class ObjectGauge : IGauge
{
    public string Name => "objects";

    /// <summary>Writes the numbers of objects and components into text. Returns false if text is too short.</summary>
    public bool Write(App app, Span<char> text, out int length)
    {
        var (objects, components) = app.Scenes.Count();
        return text.TryWrite($"{objects} with {components} components", out length);
    }
}

/// <summary>Shows the number of colliders and their contacts.</summary>
sealed class ColliderGauge : IGauge
{
    public string Name => "colliders";

    /// <summary>Writes the numbers of colliders and contacts into text. Returns false if text is too short.</summary>
    public bool Write(App app, Span<char> text, out int length) =>
        text.TryWrite($"{app.Physics.ColliderCount}, {app.Physics.ContactCount} contacts", out length);
}

/// <summary>Shows the number of running routines and tweens.</summary>
sealed class RoutineGauge : IGauge
{
    public string Name => "routines";

    /// <summary>Writes the numbers of routines and tweens into text. Returns false if text is too short.</summary>
    public bool Write(App app, Span<char> text, out int length) => text.TryWrite($"{app.Routines.Count}, {app.Tweens.Count} tweens", out length);
}

/// <summary>Shows how many quads were drawn, and in how many draw calls.</summary>
sealed class DrawingGauge : IGauge
{
    public string Name => "drawing";

    /// <summary>Writes the numbers of quads and draw calls into text. Returns false if text is too short.</summary>
    public bool Write(App app, Span<char> text, out int length) =>
        text.TryWrite($"{app.Graphics.Batch.QuadsDrawn} quads in {app.Graphics.Batch.DrawCalls} draw calls", out length);
}

/// <summary>Shows how many milliseconds the graphics card needs for a frame.</summary>
sealed class GpuGauge : IGauge
{
    public string Name => "GPU";

    /// <summary>
    /// Writes how many milliseconds the graphics card needs for a frame, or a dash if it can't measure them. Returns false if
    /// text is too short.
    /// </summary>
    public bool Write(App app, Span<char> text, out int length) =>
        app.Platform.Renderer.GpuMilliseconds is { } time ? text.TryWrite($"{time:0.00} ms", out length) : text.TryWrite($"–", out length);
}

/// <summary>Shows the number of particles, and of the effects to which they belong.</summary>
sealed class ParticleGauge : IGauge
{
    readonly List<Particles> found = [];

    public string Name => "particles";

    /// <summary>Writes the numbers of particles and effects into text. Returns false if text is too short.</summary>
    public bool Write(App app, Span<char> text, out int length)
    {
        found.Clear();
        app.Scenes.FindAll(found);
        int count = 0;
        foreach (var particles in found) count += particles.Count;
        return text.TryWrite($"{count} in {found.Count} effects", out length);
    }
}

/// <summary>Shows the current settings of the graphics quality, once the game has chosen them.</summary>
sealed class QualityGauge : IGauge
{
    public string Name => "quality";

    /// <summary>
    /// Writes the grade, the resolution of the background and whether post-processing is on. Returns false until these settings
    /// exist.
    /// </summary>
    public bool Write(App app, Span<char> text, out int length)
    {
        length = 0;
        if (!PerformanceFit.Valid) return false;
        var row = PerformanceFit.Instance.curFitData;
        return text.TryWrite($"grade {row.grade}, background {Lines(row.backgroundResolution)}, effects {(row.postEffect == 0 ? "on" : "off")}",
            out length);
    }

    static string Lines(int step) => step switch { <= 0 => "full", 1 => "720", _ => "480" };
}

/// <summary>Shows the device profile that fits this device, and its grade, by which the graphics quality is chosen.</summary>
sealed class DeviceGauge : IGauge
{
    string? description;

    public string Name => "device";

    /// <summary>
    /// Writes the profile and the grade into text, and "not supported" if the device is unfit for the game. Returns false if text
    /// is too short.
    /// </summary>
    public bool Write(App app, Span<char> text, out int length)
    {
        description ??= describe(DeviceProfileManager.Instance);
        return text.TryWrite($"{description}", out length);
    }

    static string describe(DeviceProfileManager device) =>
        $"{device.FindMatchingProfile()}, grade {device.GetDeviceGrade()}{(device.IsInBlackList() ? ", not supported" : "")}";
}
