namespace Vorlane.Engine;

/// Keeps its object where another one is, without being its child. Switched off, it lets go.
[ExecutionOrder(Late = 100)]
public sealed class PositionConstraint : Component
{
    [Authored(Main = true)] public SceneObject? Source;

    /// Where this object is, counted from the source.
    [Authored] public Vector2 Offset;

    /// Turns with the source too, as a child would.
    [Authored] public bool Turns;

    protected override void LateUpdate()
    {
        if (!Source.Exists()) return;
        Object.Position2D = Turns ? Source.ToWorld(Offset) : Source.Position2D + Offset;
        if (Turns) Object.Rotation = Source.Rotation;
    }
}
