namespace Vorlane;

/// Shows the marks of whoever aims at an actor.
public sealed class MarkComponent : Component
{
    public void Clear() { }
}
