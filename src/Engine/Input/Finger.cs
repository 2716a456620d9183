namespace Vorlane.Engine;

/// A finger on the picture, or the mouse; the mouse's second button is a finger of its own.
public sealed class Finger(int index)
{
    public int Index => index;

    /// In parts of the picture, from its lower left corner.
    public Vector2 Place { get; internal set; }

    /// The same in pixels.
    public Vector2 Pixel => Place * new Vector2(App.Current.Platform.Renderer.Width, App.Current.Platform.Renderer.Height);

    public bool IsTouching { get; internal set; }

    /// In this frame.
    public bool WentDown { get; internal set; }

    /// The interface has it until it is lifted: play leaves it alone.
    public bool BeganOverInterface { get; internal set; }
}
