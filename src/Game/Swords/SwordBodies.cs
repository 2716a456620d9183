namespace Vorlane;

/// <summary>
/// The connected bodies of a sword: a head that is pulled, and a blade that follows. Heavy swords are pulled at a separate point.
/// </summary>
public sealed class SwordBodies(Body head, Body blade, Body? forcePoint, float weight)
{
    readonly record struct DragSettings(float Drag, float AngularDrag)
    {
        public static DragSettings Of(Body body) => new(body.Drag, body.AngularDrag);
    }

    readonly DragSettings headDrag = DragSettings.Of(head), bladeDrag = DragSettings.Of(blade), pointDrag = DragSettings.Of(forcePoint ?? head);
    readonly float headMass = head.Mass, bladeMass = blade.Mass;

    /// <summary>The body on which forces act: the force point of a heavy sword, otherwise the head.</summary>
    public Body pulledBody => forcePoint ?? head;

    public void setGravity(bool falls) => pulledBody.GravityScale = falls ? weight : 0;

    public void setMass(float ofHead, float ofBlade) => (head.Mass, blade.Mass) = (ofHead, ofBlade);
    public void resetMass() => setMass(headMass, bladeMass);

    public void setSpeed(Vector2 speed)
    {
        (head.Velocity, blade.Velocity) = (speed, speed);
        if (forcePoint is not null) forcePoint.Velocity = speed;
    }

    public void stop()
    {
        setSpeed(default);
        head.AngularVelocity = blade.AngularVelocity = 0;
        forcePoint?.AngularVelocity = 0;
    }

    // The blade of a falling sword is slowed down less than that of a sword that is led.
    public void limitSpeed(float maxSpeed)
    {
        if (head.Velocity.Length() <= maxSpeed) return;
        head.Velocity = limitLength(head.Velocity, maxSpeed);
        if (blade.Velocity != default) blade.Velocity = Vector2.Normalize(blade.Velocity) * maxSpeed * (pulledBody.GravityScale > 0 ? .98f : .85f);
    }

    public static Vector2 limitLength(Vector2 vector, float maxLength) =>
        vector.Length() > maxLength ? Vector2.Normalize(vector) * maxLength : vector;

    // ---- drag

    /// <summary>Restores the authored drag.</summary>
    public void setTemplateFriction() => setFriction(headDrag, bladeDrag, pointDrag);
    public void setZeroFriction() => setFriction(default, default, default);

    /// <summary>Sets the drag of solid ground. If absolute, the sword also stops at once and can't rotate.</summary>
    public void setFreezeFriction(bool isHeavy, bool absolute)
    {
        if (isHeavy) setFriction(new(1000, 1000), new(1000, 1000), new(1000, 1000));
        else setFriction(new(140, 30), new(140, 30), pointDrag);
        if (!absolute) return;
        setSpeed(default);
        freezeRotation(true);
    }

    public void freezeRotation(bool freeze) => head.FreezeRotation = blade.FreezeRotation = freeze;

    void setFriction(DragSettings ofHead, DragSettings ofBlade, DragSettings ofPoint)
    {
        freezeRotation(false);
        (head.Drag, head.AngularDrag) = (ofHead.Drag, ofHead.AngularDrag);
        (blade.Drag, blade.AngularDrag) = (ofBlade.Drag, ofBlade.AngularDrag);
        if (forcePoint is not null) (forcePoint.Drag, forcePoint.AngularDrag) = (ofPoint.Drag, ofPoint.AngularDrag);
    }
}
