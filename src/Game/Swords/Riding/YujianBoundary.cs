namespace Vorlane;

/// The air of a level in which a sword is ridden: neither the sword nor what flies about it leaves it.
public sealed class YujianBoundary : BaseActor
{
    [Authored(Main = true)] readonly Collider boundaryCollider = null!;

    public Collider getBoundaryCollider => boundaryCollider;
}
