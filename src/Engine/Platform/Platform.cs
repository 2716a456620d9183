namespace Vorlane.Engine;

/// The doors to the outside. Each has a version that does nothing, so that the game also runs without a screen or sound.
public sealed class Platform
{
    public IRenderer Renderer { get; init; } = new NullRenderer();
    public Storage Storage { get; init; } = new();

    /// None: no sound is made at all.
    public ISoundDevice? SoundDevice { get; init; }

    /// None: the game runs unseen.
    public IWindow? Window { get; init; }

    public Device Device { get; init; } = new();

    /// The most pictures shown in a second; 0: as many as the display can.
    public int FrameRate { get; set; }

    /// The part of the picture that no camera hole and no round corner covers.
    public Area SafeArea { get; set; } = new(0, 0, 1, 1);
}
