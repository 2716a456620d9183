namespace Vorlane.Engine;

/// Moves the few bodies: forces, then several rounds in which every joint and touching point corrects the velocities
/// of its two bodies a little, then the move itself.
sealed class Solver(PhysicsWorld world)
{
    const int Rounds = 8;

    readonly List<ColliderPair> pairs = [];
    TouchConstraint[] touches = new TouchConstraint[64];
    int touchCount;

    public void Run(float seconds)
    {
        foreach (var body in world.Bodies) body.ApplyForces(world.Gravity, seconds);
        foreach (var joint in world.Joints) joint.Begin(seconds);
        FindSolidPairs(seconds);
        EvenOutMasses();
        FindTouches(seconds);
        for (int round = 0; round < Rounds; round++) SolveOnce();
        StopBeforeObstacles(seconds);
        foreach (var body in world.Bodies) body.Move(seconds);
    }

    void SolveOnce()
    {
        foreach (var joint in world.Joints)
            if (joint.Holds) joint.Solve();
        foreach (ref var touch in touches.AsSpan(0, touchCount)) touch.Solve();
    }

    /// Pairs that may push each other during this step, the moving one second.
    void FindSolidPairs(float seconds)
    {
        world.Colliders.FindPushing(pairs, seconds);
        int kept = 0;
        for (int i = 0; i < pairs.Count; i++)
        {
            var (a, b) = pairs[i];
            bool aMoves = a.Body is { Moves: true }, bMoves = b.Body is { Moves: true };
            if (!(aMoves || bMoves) || ContactPass.BelongTogether(a, b)) continue;
            pairs[kept++] = bMoves ? new(a, b) : new(b, a);
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    /// A heavy blade would tear off a light head that the ground holds back: few rounds cannot pass on so uneven
    /// pushes. Near solid things, therefore, neither of two joined bodies counts as more than four times as heavy.
    void EvenOutMasses()
    {
        foreach (var (_, mover) in pairs) mover.Body!.IsNearSolid = true;
        foreach (var joint in world.Joints)
        {
            if (!joint.Holds) continue;
            Body a = joint.Body, b = joint.Other;
            if (!(a.IsNearSolid || b.IsNearSolid) || !a.Moves || !b.Moves) continue;
            a.CountAsHeavierThan(4 * b.InverseMass);
            b.CountAsHeavierThan(4 * a.InverseMass);
        }
    }

    void FindTouches(float seconds)
    {
        touchCount = 0;
        foreach (var (obstacle, mover) in pairs)
            for (int i = 0; i < obstacle.PieceCount; i++)
                for (int j = 0; j < mover.PieceCount; j++)
                    AddTouches(obstacle, mover, Manifold.Between(obstacle.Piece(i), mover.Piece(j), PhysicsWorld.TouchMargin), seconds);
        DropFalseCorners();
    }

    void AddTouches(Collider obstacle, Collider mover, in Manifold manifold, float seconds)
    {
        if (touchCount + 2 > touches.Length) Array.Resize(ref touches, touchCount * 2);
        if (manifold.Count > 0) touches[touchCount++] = new(obstacle, world.Ground, mover.Body!, manifold, manifold.First, seconds);
        if (manifold.Count > 1) touches[touchCount++] = new(obstacle, world.Ground, mover.Body!, manifold, manifold.Second, seconds);
    }

    /// Where two pieces of ground join, the corner of the next piece would stop a thing that slides over it.
    /// It is no obstacle if it lies in the surface on which the thing already stands.
    void DropFalseCorners()
    {
        int kept = 0;
        for (int i = 0; i < touchCount; i++)
            if (!touches[i].AtCorner || !LiesInOtherSurface(touches[i])) touches[kept++] = touches[i];
        touchCount = kept;
    }

    bool LiesInOtherSurface(in TouchConstraint corner)
    {
        foreach (ref var other in touches.AsSpan(0, touchCount))
            if (!other.AtCorner && other.Mover == corner.Mover && other.SurfaceHolds(corner.Point)) return true;
        return false;
    }

    /// Fast swords would pass thin ground within one step: they go only as far as the first hit.
    void StopBeforeObstacles(float seconds)
    {
        foreach (var (obstacle, mover) in pairs)
        {
            if (obstacle.Body is { Moves: true }) continue;
            var body = mover.Body!;
            body.FreePart = Math.Min(body.FreePart, Sweep.FreePart(obstacle, mover, body.Velocity * seconds));
        }
        foreach (var joint in world.Joints)
            if (joint.Holds && joint.Other.Moves) joint.Body.FreePart = joint.Other.FreePart = Math.Min(joint.Body.FreePart, joint.Other.FreePart);
    }
}
