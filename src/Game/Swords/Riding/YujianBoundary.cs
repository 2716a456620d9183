namespace Vorlane;

/// <summary>The area of a level in which the hero can ride a sword. The sword can't leave it.</summary>
public sealed class YujianBoundary : BaseActor
{
    [Authored(Main = true)] readonly Collider boundaryCollider = null!;

    /// <summary>The collider whose bounds the ridden sword can't leave.</summary>
    public Collider getBoundaryCollider => boundaryCollider;
}
