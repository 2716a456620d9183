namespace Vorlane.Engine;

/// The place of an interface element within its parent's rectangle.
public sealed class Box : Component
{
    public string Anchor = "center";
    public Vector2 Offset, Size;
}
