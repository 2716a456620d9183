namespace Vorlane.Engine;

/// Holds for its object and everything below it. Switched off itself, it changes nothing.
public sealed class CanvasGroup : Component, IFading
{
    [Authored] public float Opacity = 1;

    /// Controls answer.
    [Authored] public bool Interactable = true;

    /// Fingers meet its elements; else they reach what lies behind.
    [Authored] public bool Blocks = true;

    public float Alpha { get => Opacity; set => Opacity = value; }
}
