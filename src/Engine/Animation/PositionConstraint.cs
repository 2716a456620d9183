namespace Vorlane.Engine;

/// <summary>Keeps its object at the position of another one, without being its child. Has no effect while disabled.</summary>
[ExecutionOrder(LateUpdate = 100)]
public sealed class PositionConstraint : Component
{
    /// <summary>The object to follow. Null: this object isn't moved.</summary>
    [Authored(Main = true)] public SceneObject? Source;

    /// <summary>Offset from the source in world units. If Turns is set, the offset rotates and scales with the source.</summary>
    [Authored] public Vector2 Offset;

    /// <summary>Whether the object also rotates with the source, as a child would.</summary>
    [Authored] public bool Turns;

    /// <summary>Moves the object to the source's final position in this frame.</summary>
    protected override void LateUpdate()
    {
        if (!Source.Exists()) return;
        Object.Position2D = Turns ? Source.ToWorld(Offset) : Source.Position2D + Offset;
        if (Turns) Object.Rotation = Source.Rotation;
    }
}
