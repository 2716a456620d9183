namespace Vorlane.Engine;

/// <summary>Settings for an object and everything below it. They have no effect while the component is disabled.</summary>
public sealed class CanvasGroup : Component, IFading
{
    [Authored] public float Opacity = 1;

    /// <summary>If false, no control reacts to clicks.</summary>
    [Authored] public bool Interactable = true;

    /// <summary>If false, pointers pass through the elements and reach what lies behind them.</summary>
    [Authored] public bool Blocks = true;

    /// <summary>The same as Opacity, for tweens and animations.</summary>
    public float Alpha { get => Opacity; set => Opacity = value; }
}
