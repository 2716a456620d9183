namespace Vorlane.Engine;

/// <summary>
/// Moves bodies and reports contacts in fixed steps. Positions are read from the scene objects themselves, so queries see every
/// change at once.
/// </summary>
public sealed partial class PhysicsWorld
{
    /// <summary>Solid colliders count as touching up to this distance, because the solver keeps them slightly apart.</summary>
    internal const float ContactMargin = .01f;

    readonly Solver solver;
    readonly ContactTracker contacts;
    uint lastActivation;

    internal PhysicsWorld(App app)
    {
        Colliders = new(app.Layers);
        contacts = new(Colliders, app.Journal);
        solver = new(this);
    }

    public Vector2 Gravity { get; set; } = new(0, -10);

    public int ColliderCount => Colliders.Count;
    public int ContactCount => contacts.Count;

    internal BroadPhase Colliders { get; }
    internal List<Body> Bodies { get; } = [];
    internal List<Joint> Joints { get; } = [];

    /// <summary>Stands in for the body of everything that has none. It never moves.</summary>
    internal Body StaticBody { get; } = new();

    /// <summary>Moves all bodies, then reports the contacts at their new positions.</summary>
    internal void Step()
    {
        AssignCollidersToBodies();
        solver.Run(Time.StepLength);
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].StorePosition();
        contacts.Update();
    }

    internal uint NextActivationId() => ++lastActivation;

    // Since the last step objects may have moved to another parent, or got a body.
    void AssignCollidersToBodies()
    {
        foreach (var body in Bodies) body.ClearColliders();
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].FindBody();
    }
}
