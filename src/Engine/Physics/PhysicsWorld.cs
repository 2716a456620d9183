namespace Vorlane.Engine;

/// Moves bodies and tells colliders whom they meet, sixty times a second. There is no second copy of the scene:
/// the places of the objects are all there is, so rays and overlaps see every change made earlier in the same call.
public sealed partial class PhysicsWorld
{
    /// Solid things count as touching up to this distance, since the solver keeps them slightly apart.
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

    /// Stands for everything that has no body.
    internal Body StaticBody { get; } = new();

    /// Bodies move first, then every contact of the new places is told.
    internal void Step()
    {
        AssignCollidersToBodies();
        solver.Run(Time.StepLength);
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].StorePosition();
        contacts.Update();
    }

    internal uint NextActivationId() => ++lastActivation;

    /// Objects may have come under another body, or got one, since the last step.
    void AssignCollidersToBodies()
    {
        foreach (var body in Bodies) body.ClearColliders();
        for (int i = 0; i < Colliders.Count; i++) Colliders[i].FindBody();
    }
}
