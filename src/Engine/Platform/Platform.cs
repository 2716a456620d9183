namespace Vorlane.Engine;

/// <summary>
/// The services of the system that the game runs on: graphics, sound, window and files. Those that aren't set do nothing, so that
/// the game also runs without a screen or sound.
/// </summary>
public sealed class Platform
{
    /// <summary>Draws everything. The default draws nothing.</summary>
    public IRenderer Renderer { get; init; } = new NullRenderer();

    /// <summary>The player's files. The default only keeps them in memory.</summary>
    public Storage Storage { get; init; } = new();

    /// <summary>Plays the sound, or null for no sound.</summary>
    public ISoundDevice? SoundDevice { get; init; }

    /// <summary>The game's window, or null if the game runs without one.</summary>
    public IWindow? Window { get; init; }

    /// <summary>Describes the player's computer.</summary>
    public DeviceInfo Device { get; init; } = new();

    /// <summary>
    /// Maximum number of frames that are drawn per second, or 0 for as many as the display can show. The simulation always runs
    /// at 60.
    /// </summary>
    public int FrameRate { get; set; }

    /// <summary>The part of the viewport, from (0, 0) to (1, 1), that no camera hole and no rounded corner covers.</summary>
    public Rect SafeArea { get; set; } = new(0, 0, 1, 1);
}
