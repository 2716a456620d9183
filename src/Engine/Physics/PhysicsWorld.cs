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

    /// <summary>Acceleration of all bodies, in world units per second squared.</summary>
    public Vector2 Gravity { get; set; } = new(0, -10);

    /// <summary>Number of enabled colliders. Those that were disabled since the last physics step still count.</summary>
    public int ColliderCount => Colliders.Count;

    /// <summary>Number of pairs of colliders that touched in the last physics step.</summary>
    public int ContactCount => contacts.Count;

    /// <summary>The list of all enabled colliders. A collider that is disabled stays in the list until the next physics step.</summary>
    internal BroadPhase Colliders { get; }

    /// <summary>All bodies, disabled ones included.</summary>
    internal List<Body> Bodies { get; } = [];

    /// <summary>All enabled joints.</summary>
    internal List<Joint> Joints { get; } = [];

    /// <summary>Stands in for the body of all objects that have none. It never moves.</summary>
    internal Body StaticBody { get; } = new();

    /// <summary>Runs one physics step, a sixtieth of a second: moves all bodies, then reports the contacts at their new positions.</summary>
    internal void Step()
    {
        AssignCollidersToBodies();
        solver.Run(Time.StepLength);
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].StorePosition();
        contacts.Update();
    }

    /// <summary>
    /// Returns a new number at each call. A collider takes one whenever it is enabled, so that contacts can tell whether it was
    /// disabled in between.
    /// </summary>
    internal uint NextActivationId() => ++lastActivation;

    // Since the last step objects may have moved to another parent, or got a body.
    void AssignCollidersToBodies()
    {
        foreach (var body in Bodies) body.ClearColliders();
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].FindBody();
    }
}
