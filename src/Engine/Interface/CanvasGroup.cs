namespace Vorlane.Engine;

/// <summary>
/// Sets the opacity of an interface element and everything below it, and whether they react to pointers. Has no effect while it
/// is disabled.
/// </summary>
public sealed class CanvasGroup : Component, IHasAlpha
{
    /// <summary>Opacity from 0 to 1, by which that of the object and everything below it is multiplied.</summary>
    [Authored] public float Opacity = 1;

    /// <summary>If false, all controls on the object and below it are disabled.</summary>
    [Authored] public bool Interactable = true;

    /// <summary>If false, pointers pass through the elements on the object and below it, and reach what lies behind them.</summary>
    [Authored] public bool Blocks = true;

    /// <summary>The same as Opacity, for tweens and animations.</summary>
    public float Alpha { get => Opacity; set => Opacity = value; }
}
