namespace Vorlane.Engine;

/// <summary>
/// Sets the opacity of an object and everything below it, and whether they react to pointers. Has no effect while it is disabled.
/// </summary>
public sealed class CanvasGroup : Component, IHasAlpha
{
    [Authored] public float Opacity = 1;

    /// <summary>If false, all controls are disabled.</summary>
    [Authored] public bool Interactable = true;

    /// <summary>If false, pointers pass through the elements and reach what lies behind them.</summary>
    [Authored] public bool Blocks = true;

    /// <summary>The same as Opacity, for tweens and animations.</summary>
    public float Alpha { get => Opacity; set => Opacity = value; }
}
