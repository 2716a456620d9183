namespace Vorlane.Engine;

/// <summary>A finger on the screen, or the mouse. The second button of the mouse counts as another finger.</summary>
public sealed class Finger(int index)
{
    /// <summary>
    /// Number of the finger. 0 is the mouse or, on a touch screen, the finger that controls the game. 1 is the right mouse
    /// button. Other fingers have higher numbers.
    /// </summary>
    public int Index => index;

    /// <summary>Position in the viewport, from (0, 0) at the lower left to (1, 1).</summary>
    public Vector2 ViewportPosition { get; internal set; }

    /// <summary>Position in pixels, from the lower left.</summary>
    public Vector2 PixelPosition => ViewportPosition * new Vector2(App.Current.Platform.Renderer.Width, App.Current.Platform.Renderer.Height);

    /// <summary>True while the finger touches the screen, or the mouse button is pressed.</summary>
    public bool IsTouching { get; internal set; }

    /// <summary>True in the frame in which the finger went down.</summary>
    public bool WentDown { get; internal set; }

    /// <summary>True if the finger went down on the interface. Gameplay then ignores it until it is lifted.</summary>
    public bool BeganOverInterface { get; internal set; }
}
