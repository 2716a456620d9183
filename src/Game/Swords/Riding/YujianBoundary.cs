namespace Vorlane;

/// <summary>The area of a level in which a sword can be ridden. The sword can't leave it.</summary>
public sealed class YujianBoundary : BaseActor
{
    [Authored(Main = true)] readonly Collider boundaryCollider = null!;

    public Collider getBoundaryCollider => boundaryCollider;
}
