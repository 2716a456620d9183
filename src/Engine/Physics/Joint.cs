namespace Vorlane.Engine;

/// Holds a body to another object at one point. Joined bodies never touch each other.
public abstract class Joint : Component
{
    /// The part of a gap that a firm joint closes in one step.
    protected const float CorrectionFactor = .2f;

    /// What is held: the body of its own object.
    [Authored] public Body Body = null!;

    /// The held point, seen from its own object.
    [Authored] public Vector2 Anchor;

    Vector2 anchorOnOther, armOfBody, armOfOther, gap, accumulatedImpulse;
    float correctionRate, massScale, impulseScale;

    /// What it is held to, as both stand when this is set. Left out, it is the nearest body above.
    /// An object without a body is moved by code alone.
    [field: Authored(Main = true)] public SceneObject? To { get; set { field = value; StoreOffset(); } }

    /// The body at the other end; one that never moves if there is none.
    internal Body Other { get; private set; } = null!;

    /// Asked at the beginning of each step.
    internal bool IsActive { get; private set; }

    protected override void Wake()
    {
        Body ??= Get<Body>()!;
        if (To is null) To = Object.Parent?.GetInParents<Body>()?.Object;
        else StoreOffset();
    }

    protected override void OnEnabled()
    {
        Body.AddJoint(this);
        App.Current.Physics.Joints.Add(this);
    }

    protected override void OnDisabled()
    {
        Body.RemoveJoint(this);
        App.Current.Physics.Joints.Remove(this);
    }

    protected virtual void StoreOffset()
    {
        if (To is null || Object is null) return;
        anchorOnOther = To.ToLocal(Object.ToWorld(Anchor));
        Other = To.GetInParents<Body>() ?? App.Current.Physics.StaticBody;
    }

    internal virtual void Prepare(float seconds)
    {
        IsActive = To.Exists() && To.ActiveInHierarchy && (Body.IsDynamic || Other.IsDynamic);
        if (!IsActive) return;
        Vector2 point = Object.ToWorld(Anchor), otherPoint = To!.ToWorld(anchorOnOther);
        (armOfBody, armOfOther, gap, accumulatedImpulse) = (point - Body.Center, otherPoint - Other.Center, otherPoint - point, default);
        (correctionRate, massScale, impulseScale) = GetSoftness(seconds);
    }

    /// The speed at which a gap closes for each unit of its width; the part of the masses that is moved; how far it yields.
    protected virtual (float, float, float) GetSoftness(float seconds) => (CorrectionFactor / seconds, 1, 0);

    /// Takes away the speed at which the two points part, and a part of their gap.
    internal virtual void Solve()
    {
        var wrong = Other.VelocityAt(armOfOther) - Body.VelocityAt(armOfBody) + gap * correctionRate;
        var impulse = -massScale * ImpulseFor(wrong) - impulseScale * accumulatedImpulse;
        accumulatedImpulse += impulse;
        Body.ApplyImpulse(-impulse, armOfBody);
        Other.ApplyImpulse(impulse, armOfOther);
    }

    /// The impulse that changes the relative velocity of the two points by exactly this much.
    Vector2 ImpulseFor(Vector2 velocity)
    {
        float mass = Body.InverseMass + Other.InverseMass, inertia = Body.InverseInertia, otherInertia = Other.InverseInertia;
        float xx = mass + armOfBody.Y * armOfBody.Y * inertia + armOfOther.Y * armOfOther.Y * otherInertia;
        float yy = mass + armOfBody.X * armOfBody.X * inertia + armOfOther.X * armOfOther.X * otherInertia;
        float xy = -armOfBody.X * armOfBody.Y * inertia - armOfOther.X * armOfOther.Y * otherInertia;
        return new Vector2(yy * velocity.X - xy * velocity.Y, xx * velocity.Y - xy * velocity.X) / (xx * yy - xy * xy);
    }
}

/// Lets both turn freely round the point.
public sealed class HingeJoint : Joint;

/// Keeps the angle between them too.
public sealed class FixedJoint : Joint
{
    float relativeRotation, correctionSpeed;

    protected override void StoreOffset()
    {
        base.StoreOffset();
        if (To is not null && Object is not null) relativeRotation = Object.Rotation - To.Rotation;
    }

    internal override void Prepare(float seconds)
    {
        base.Prepare(seconds);
        if (IsActive) correctionSpeed = (To!.Rotation + relativeRotation - Object.Rotation) * (MathF.PI / 180) * CorrectionFactor / seconds;
    }

    internal override void Solve()
    {
        float inertia = Body.InverseInertia + Other.InverseInertia;
        if (inertia > 0) Body.ApplyOpposingAngularImpulses(Other, (correctionSpeed + Other.SolverSpin - Body.SolverSpin) / inertia);
        base.Solve();
    }
}

/// Pulls the two points together softly.
public sealed class SpringJoint : Joint
{
    /// Swings a second.
    [Authored] public float Frequency = 2;

    /// 1 comes to rest without swinging over.
    [Authored] public float Damping = 1;

    /// A damped spring, solved for the end of the step: stable at any stiffness.
    protected override (float, float, float) GetSoftness(float seconds)
    {
        float omega = 2 * MathF.PI * Frequency;
        float damping = 2 * Damping + seconds * omega;
        float stiffness = seconds * omega * damping;
        return (omega / damping, stiffness / (1 + stiffness), 1 / (1 + stiffness));
    }
}
