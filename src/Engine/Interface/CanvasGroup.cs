namespace Vorlane.Engine;

/// <summary>
/// Sets the opacity of an interface element and its child objects, and whether they react to pointers. Has no effect while it is
/// disabled.
/// </summary>
public sealed class CanvasGroup : Component, IHasAlpha
{
    /// <summary>Factor from 0 to 1 for the opacity of the object and its child objects.</summary>
    [Authored] public float Opacity = 1;

    /// <summary>If false, all controls on the object and its child objects are disabled.</summary>
    [Authored] public bool Interactable = true;

    /// <summary>If false, pointers pass through the object and its child objects, and reach what lies behind them.</summary>
    [Authored] public bool Blocks = true;

    /// <summary>The same as Opacity, for tweens and animations.</summary>
    public float Alpha { get => Opacity; set => Opacity = value; }
}
