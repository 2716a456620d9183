namespace Vorlane.Engine;

/// <summary>Connects a body to another object at one point. Connected bodies never touch each other.</summary>
public abstract class Joint : Component
{
    /// <summary>Fraction of the gap between the two points that a rigid joint closes in one step.</summary>
    protected const float CorrectionFactor = .2f;

    /// <summary>The body that is connected. If null, the one on the joint's own object, which must then have one.</summary>
    [Authored] public Body Body = null!;

    /// <summary>The connected point, in local coordinates of the joint's object.</summary>
    [Authored] public Vector2 Anchor;

    Vector2 anchorOnOther, armOfBody, armOfOther, gap, accumulatedImpulse;
    float correctionRate, massScale, impulseScale;

    /// <summary>
    /// The object to which the body is connected, by default the nearest ancestor with a body. Setting To connects the two at the
    /// present position of <see cref="Anchor"/>.
    /// </summary>
    [field: Authored(Main = true)] public SceneObject? To { get; set { field = value; StoreOffset(); } }

    /// <summary>The body at the other end of the joint. If the object in <see cref="To"/> has no body, a static one takes its place.</summary>
    internal Body Other { get; private set; } = null!;

    /// <summary>True if the joint has an effect in this physics step.</summary>
    internal bool IsActive { get; private set; }

    /// <summary>Sets what content has left out: Body becomes the body on the joint's own object, and To the nearest ancestor with a body.</summary>
    protected override void Wake()
    {
        Body ??= Get<Body>()!;
        if (To is null) To = Object.Parent?.GetInParents<Body>()?.Object;
        else StoreOffset();
    }

    /// <summary>Adds the joint to its body and to the physics world.</summary>
    protected override void OnEnabled()
    {
        Body.AddJoint(this);
        App.Current.Physics.Joints.Add(this);
    }

    /// <summary>Removes the joint from its body and from the physics world.</summary>
    protected override void OnDisabled()
    {
        Body.RemoveJoint(this);
        App.Current.Physics.Joints.Remove(this);
    }

    /// <summary>
    /// Remembers which point of the other object is connected to <see cref="Anchor"/>. Called when the other object is set. An
    /// override must call the base method.
    /// </summary>
    protected virtual void StoreOffset()
    {
        if (To is null || Object is null) return;
        anchorOnOther = To.ToLocal(Object.ToWorld(Anchor));
        Other = To.GetInParents<Body>() ?? App.Current.Physics.StaticBody;
    }

    /// <summary>
    /// Prepares a physics step of some seconds: updates IsActive, and computes what stays the same during the step. An override
    /// must call the base method first.
    /// </summary>
    internal virtual void Prepare(float seconds)
    {
        IsActive = To.Exists() && To.ActiveInHierarchy && (Body.IsDynamic || Other.IsDynamic);
        if (!IsActive) return;
        Vector2 point = Object.ToWorld(Anchor), otherPoint = To!.ToWorld(anchorOnOther);
        (armOfBody, armOfOther, gap, accumulatedImpulse) = (point - Body.Center, otherPoint - Other.Center, otherPoint - point, default);
        (correctionRate, massScale, impulseScale) = GetSoftness(seconds);
    }

    /// <summary>
    /// Returns the solver's coefficients for the joint: correction rate (per second), mass scale and impulse scale. The scales of
    /// a rigid joint are 1 and 0. seconds: length of the physics step.
    /// </summary>
    protected virtual (float, float, float) GetSoftness(float seconds) => (CorrectionFactor / seconds, 1, 0);

    /// <summary>
    /// Removes the speed at which the two connected points separate, and closes a part of the gap between them. Called several
    /// times in each physics step.
    /// </summary>
    internal virtual void Solve()
    {
        var velocityError = Other.VelocityAt(armOfOther) - Body.VelocityAt(armOfBody) + gap * correctionRate;
        var impulse = -massScale * ImpulseFor(velocityError) - impulseScale * accumulatedImpulse;
        accumulatedImpulse += impulse;
        Body.ApplyImpulse(-impulse, armOfBody);
        Other.ApplyImpulse(impulse, armOfOther);
    }

    /// <summary>Returns the impulse that changes the relative velocity of the two connected points by the given amount.</summary>
    Vector2 ImpulseFor(Vector2 velocity)
    {
        float mass = Body.InverseMass + Other.InverseMass, inertia = Body.InverseInertia, otherInertia = Other.InverseInertia;
        float xx = mass + armOfBody.Y * armOfBody.Y * inertia + armOfOther.Y * armOfOther.Y * otherInertia;
        float yy = mass + armOfBody.X * armOfBody.X * inertia + armOfOther.X * armOfOther.X * otherInertia;
        float xy = -armOfBody.X * armOfBody.Y * inertia - armOfOther.X * armOfOther.Y * otherInertia;
        return new Vector2(yy * velocity.X - xy * velocity.Y, xx * velocity.Y - xy * velocity.X) / (xx * yy - xy * xy);
    }
}

/// <summary>A joint around which both objects rotate freely.</summary>
public sealed class HingeJoint : Joint;

/// <summary>A joint that also keeps the angle between the two objects.</summary>
public sealed class FixedJoint : Joint
{
    float relativeRotation, correctionSpeed;

    /// <summary>Remembers which point of the other object is connected, and the angle between the two objects.</summary>
    protected override void StoreOffset()
    {
        base.StoreOffset();
        if (To is not null && Object is not null) relativeRotation = Object.Rotation - To.Rotation;
    }

    /// <summary>Prepares the joint for a physics step, and computes how fast a wrong angle between the two objects must be corrected.</summary>
    internal override void Prepare(float seconds)
    {
        base.Prepare(seconds);
        if (IsActive) correctionSpeed = (To!.Rotation + relativeRotation - Object.Rotation) * (MathF.PI / 180) * CorrectionFactor / seconds;
    }

    /// <summary>Corrects the angle between the two objects, then the gap between the connected points.</summary>
    internal override void Solve()
    {
        float inertia = Body.InverseInertia + Other.InverseInertia;
        if (inertia > 0) Body.ApplyOpposingAngularImpulses(Other, (correctionSpeed + Other.SolverSpin - Body.SolverSpin) / inertia);
        base.Solve();
    }
}

/// <summary>A joint that pulls the two points together like a damped spring.</summary>
public sealed class SpringJoint : Joint
{
    /// <summary>Oscillations per second.</summary>
    [Authored] public float Frequency = 2;

    /// <summary>Damping ratio: at 1 the spring comes to rest without overshooting, below 1 it oscillates.</summary>
    [Authored] public float Damping = 1;

    /// <summary>
    /// Returns the solver's coefficients for a spring with this Frequency and Damping: correction rate (per second), mass scale
    /// and impulse scale. seconds: length of the physics step.
    /// </summary>
    protected override (float, float, float) GetSoftness(float seconds)
    {
        // An implicit spring, solved for the end of the step: stable at any stiffness.
        float omega = 2 * MathF.PI * Frequency;
        float damping = 2 * Damping + seconds * omega;
        float stiffness = seconds * omega * damping;
        return (omega / damping, stiffness / (1 + stiffness), 1 / (1 + stiffness));
    }
}
