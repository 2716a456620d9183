namespace Vorlane;

/// <summary>A line in the developer overlay. All classes that implement this interface are shown.</summary>
public interface IGauge
{
    string Name { get; }

    /// <summary>Writes the current value with text.TryWrite, which doesn't allocate. Returns false to leave the line out.</summary>
    bool Write(App app, Span<char> text, out int length);
}

sealed class ObjectGauge : IGauge
{
    public string Name => "objects";

    public bool Write(App app, Span<char> text, out int length)
    {
        var (objects, components) = app.Scenes.Count();
        return text.TryWrite($"{objects} with {components} components", out length);
    }
}

sealed class ColliderGauge : IGauge
{
    public string Name => "colliders";
    public bool Write(App app, Span<char> text, out int length) =>
        text.TryWrite($"{app.Physics.ColliderCount}, {app.Physics.ContactCount} contacts", out length);
}

sealed class RoutineGauge : IGauge
{
    public string Name => "routines";
    public bool Write(App app, Span<char> text, out int length) => text.TryWrite($"{app.Routines.Count}, {app.Tweens.Count} tweens", out length);
}

sealed class DrawingGauge : IGauge
{
    public string Name => "drawn";
    public bool Write(App app, Span<char> text, out int length) =>
        text.TryWrite($"{app.Graphics.Batch.QuadsDrawn} quads in {app.Graphics.Batch.Calls} calls", out length);
}

sealed class CardGauge : IGauge
{
    public string Name => "card";

    public bool Write(App app, Span<char> text, out int length) =>
        app.Platform.Renderer.GpuMilliseconds is { } time ? text.TryWrite($"{time:0.00} ms", out length) : text.TryWrite($"–", out length);
}

sealed class ParticleGauge : IGauge
{
    readonly List<Particles> found = [];

    public string Name => "particles";

    public bool Write(App app, Span<char> text, out int length)
    {
        found.Clear();
        app.Scenes.FindAll(found);
        int count = 0;
        foreach (var particles in found) count += particles.Count;
        return text.TryWrite($"{count} of {found.Count} effects", out length);
    }
}

sealed class QualityGauge : IGauge
{
    public string Name => "quality";

    public bool Write(App app, Span<char> text, out int length)
    {
        length = 0;
        if (!PerformanceFit.Valid) return false;
        var row = PerformanceFit.Instance.curFitData;
        return text.TryWrite($"grade {row.grade}, distance {Lines(row.backgroundResolution)}, effects {(row.postEffect == 0 ? "on" : "off")}",
            out length);
    }

    static string Lines(int step) => step switch { <= 0 => "full", 1 => "720", _ => "480" };
}

/// <summary>Shows how the game has graded this device.</summary>
sealed class MachineGauge : IGauge
{
    string? told;

    public string Name => "machine";

    public bool Write(App app, Span<char> text, out int length)
    {
        told ??= describe(DeviceProfileManager.Instance);
        return text.TryWrite($"{told}", out length);
    }

    static string describe(DeviceProfileManager device) =>
        $"{device.FindMatchingProfile()}, grade {device.GetDeviceGrade()}{(device.IsInBlackList() ? ", not fit for the game" : "")}";
}
