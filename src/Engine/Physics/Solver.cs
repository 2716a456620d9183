namespace Vorlane.Engine;

/// <summary>
/// Moves the bodies: applies forces, lets all joints and contacts correct the velocities several times, then changes the
/// positions.
/// </summary>
sealed class Solver(PhysicsWorld world)
{
    const int Iterations = 8;

    readonly List<ColliderPair> pairs = [];
    ContactConstraint[] contacts = new ContactConstraint[64];
    int contactCount;

    /// <summary>Advances all bodies by one physics step of this many seconds.</summary>
    public void Run(float seconds)
    {
        foreach (var body in world.Bodies) body.ApplyForces(world.Gravity, seconds);
        foreach (var joint in world.Joints) joint.Prepare(seconds);
        FindSolidPairs(seconds);
        LimitMassRatios();
        FindContacts(seconds);
        for (int round = 0; round < Iterations; round++) SolveOnce();
        StopBeforeObstacles(seconds);
        foreach (var body in world.Bodies) body.Move(seconds);
    }

    void SolveOnce()
    {
        foreach (var joint in world.Joints)
            if (joint.IsActive) joint.Solve();
        foreach (ref var contact in contacts.AsSpan(0, contactCount)) contact.Solve();
    }

    // Keeps pairs of which at least one collider can be pushed, and puts that one second.
    void FindSolidPairs(float seconds)
    {
        world.Colliders.FindSolid(pairs, seconds);
        int kept = 0;
        for (int i = 0; i < pairs.Count; i++)
        {
            var (a, b) = pairs[i];
            bool aMoves = a.Body is { IsDynamic: true }, bMoves = b.Body is { IsDynamic: true };
            if (!(aMoves || bMoves) || ContactTracker.AreConnected(a, b)) continue;
            pairs[kept++] = bMoves ? new(a, b) : new(b, a);
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    // If a blocked light body hangs on a heavy one, few iterations can't hold the joint together. Near solid colliders, no body
    // therefore counts as more than four times as heavy as the one it is connected to.
    void LimitMassRatios()
    {
        foreach (var (_, mover) in pairs) mover.Body!.IsNearSolid = true;
        foreach (var joint in world.Joints)
        {
            if (!joint.IsActive) continue;
            Body a = joint.Body, b = joint.Other;
            if (!(a.IsNearSolid || b.IsNearSolid) || !a.IsDynamic || !b.IsDynamic) continue;
            a.LimitInverseMass(4 * b.InverseMass);
            b.LimitInverseMass(4 * a.InverseMass);
        }
    }

    void FindContacts(float seconds)
    {
        contactCount = 0;
        foreach (var (obstacle, mover) in pairs)
            for (int i = 0; i < obstacle.PieceCount; i++)
                for (int j = 0; j < mover.PieceCount; j++)
                    AddContacts(obstacle, mover, Manifold.Between(obstacle.Piece(i), mover.Piece(j), PhysicsWorld.ContactMargin), seconds);
        RemoveGhostCorners();
    }

    void AddContacts(Collider obstacle, Collider mover, in Manifold manifold, float seconds)
    {
        if (contactCount + 2 > contacts.Length) Array.Resize(ref contacts, contactCount * 2);
        if (manifold.Count > 0) contacts[contactCount++] = new(obstacle, world.StaticBody, mover.Body!, manifold, manifold.First, seconds);
        if (manifold.Count > 1) contacts[contactCount++] = new(obstacle, world.StaticBody, mover.Body!, manifold, manifold.Second, seconds);
    }

    // Where two pieces of ground adjoin, a sliding body would catch on the corner of the next piece (a ghost collision). The
    // corner is ignored if it lies in a surface that the body already touches.
    void RemoveGhostCorners()
    {
        int kept = 0;
        for (int i = 0; i < contactCount; i++)
            if (!contacts[i].IsAtCorner || !IsOnAnotherSurface(contacts[i])) contacts[kept++] = contacts[i];
        contactCount = kept;
    }

    bool IsOnAnotherSurface(in ContactConstraint corner)
    {
        foreach (ref var other in contacts.AsSpan(0, contactCount))
            if (!other.IsAtCorner && other.Mover == corner.Mover && other.SurfaceContains(corner.Point)) return true;
        return false;
    }

    // A fast body could pass through thin ground within one step, so it moves only as far as the first hit.
    void StopBeforeObstacles(float seconds)
    {
        foreach (var (obstacle, mover) in pairs)
        {
            if (obstacle.Body is { IsDynamic: true }) continue;
            var body = mover.Body!;
            body.SafeFraction = Math.Min(body.SafeFraction, Sweep.SafeFraction(obstacle, mover, body.Velocity * seconds));
        }
        foreach (var joint in world.Joints)
            if (joint.IsActive && joint.Other.IsDynamic)
                joint.Body.SafeFraction = joint.Other.SafeFraction = Math.Min(joint.Body.SafeFraction, joint.Other.SafeFraction);
    }
}
