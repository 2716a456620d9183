namespace Vorlane.Engine;

/// <summary>
/// Everything that the game needs from the system. Each part has a version that does nothing, so that the game also runs without a
/// screen or sound.
/// </summary>
public sealed class Platform
{
    public IRenderer Renderer { get; init; } = new NullRenderer();
    public Storage Storage { get; init; } = new();

    /// <summary>Plays the sound. If null, no sound is made.</summary>
    public ISoundDevice? SoundDevice { get; init; }

    /// <summary>The game's window, or null if the game runs without one.</summary>
    public IWindow? Window { get; init; }

    public DeviceInfo Device { get; init; } = new();

    /// <summary>Maximum number of frames per second, or 0 for as many as the display can show.</summary>
    public int FrameRate { get; set; }

    /// <summary>The part of the viewport that no camera hole or rounded corner covers.</summary>
    public Rect SafeArea { get; set; } = new(0, 0, 1, 1);
}
