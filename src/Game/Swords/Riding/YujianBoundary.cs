namespace Vorlane;

/// <summary>The area of a level in which the hero can ride a sword. The sword can't leave it.</summary>
public sealed class YujianBoundary : BaseActor
{
    [Authored(Main = true)] readonly Collider boundaryCollider = null!;

    public Collider getBoundaryCollider => boundaryCollider;
}
