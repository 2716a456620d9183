namespace Vorlane;

/// <summary>
/// The connected physics bodies of a sword: a head, and a blade that follows. forcePoint: a third body, at which a heavy sword is
/// pulled; null for light swords. weight: gravity on a sword without a holder, where 1 is normal.
/// </summary>
public sealed class SwordBodies(Body head, Body blade, Body? forcePoint, float weight)
{
    /// <summary>The drag of a physics body, stored to restore it later.</summary>
    readonly record struct DragSettings(float Drag, float AngularDrag)
    {
        /// <summary>Reads the current drag of a body, to restore it later.</summary>
        public static DragSettings From(Body body) => new(body.Drag, body.AngularDrag);
    }

    readonly DragSettings headDrag = DragSettings.From(head), bladeDrag = DragSettings.From(blade), pointDrag = DragSettings.From(forcePoint ?? head);
    readonly float headMass = head.Mass, bladeMass = blade.Mass;

    /// <summary>The body on which forces act: the force point of a heavy sword, otherwise the head.</summary>
    public Body pulledBody => forcePoint ?? head;

    /// <summary>Turns the gravity on the sword on or off. Held and shot swords have none.</summary>
    public void setGravity(bool isOn) => pulledBody.GravityScale = isOn ? weight : 0;

    /// <summary>Sets the mass of the head and of the blade.</summary>
    public void setMass(float ofHead, float ofBlade) => (head.Mass, blade.Mass) = (ofHead, ofBlade);

    /// <summary>Restores the authored masses.</summary>
    public void resetMass() => setMass(headMass, bladeMass);

    /// <summary>Sets the velocity of all bodies, in units per second.</summary>
    public void setSpeed(Vector2 speed)
    {
        (head.Velocity, blade.Velocity) = (speed, speed);
        if (forcePoint is not null) forcePoint.Velocity = speed;
    }

    /// <summary>Stops all movement and rotation.</summary>
    public void stop()
    {
        setSpeed(default);
        head.AngularVelocity = blade.AngularVelocity = 0;
        forcePoint?.AngularVelocity = 0;
    }

    /// <summary>If the head is faster than maxSpeed (in units per second), slows it down to that, and the blade to a little less.</summary>
    public void limitSpeed(float maxSpeed)
    {
        if (head.Velocity.Length() <= maxSpeed) return;
        head.Velocity = limitLength(head.Velocity, maxSpeed);
        if (blade.Velocity != default) blade.Velocity = Vector2.Normalize(blade.Velocity) * maxSpeed * (pulledBody.GravityScale > 0 ? .98f : .85f);
    }

    /// <summary>Returns the vector, shortened to the maximum length if it is longer.</summary>
    public static Vector2 limitLength(Vector2 vector, float maxLength) =>
        vector.Length() > maxLength ? Vector2.Normalize(vector) * maxLength : vector;

    // ---- drag

    /// <summary>Gives the sword its normal drag again, and lets it rotate. Undoes removeDrag and setGroundDrag.</summary>
    public void restoreDrag() => setDrag(headDrag, bladeDrag, pointDrag);

    /// <summary>Removes all drag, and lets the sword rotate again.</summary>
    public void removeDrag() => setDrag(default, default, default);

    /// <summary>Slows down a sword that is stuck in the ground. isHeavy: true for a heavy sword. absolute: true to stop the sword at once.</summary>
    public void setGroundDrag(bool isHeavy, bool absolute)
    {
        if (isHeavy) setDrag(new(1000, 1000), new(1000, 1000), new(1000, 1000));
        else setDrag(new(140, 30), new(140, 30), pointDrag);
        if (!absolute) return;
        setSpeed(default);
        freezeRotation(true);
    }

    /// <summary>Forbids rotation of the sword if freeze is true, and permits it otherwise.</summary>
    public void freezeRotation(bool freeze) => head.FreezeRotation = blade.FreezeRotation = freeze;

    void setDrag(DragSettings ofHead, DragSettings ofBlade, DragSettings ofPoint)
    {
        freezeRotation(false);
        (head.Drag, head.AngularDrag) = (ofHead.Drag, ofHead.AngularDrag);
        (blade.Drag, blade.AngularDrag) = (ofBlade.Drag, ofBlade.AngularDrag);
        if (forcePoint is not null) (forcePoint.Drag, forcePoint.AngularDrag) = (ofPoint.Drag, ofPoint.AngularDrag);
    }
}
