namespace Vorlane;

/// <summary>Moves its object in an arc through a target point, and on until the flight is stopped.</summary>
public sealed class ParabolaMove : Component
{
    float shotSpeed, limitTime, g;
    float? duration;
    Vector2 speed;
    bool isMoving;

    /// <summary>
    /// Sets the speed and gravity of the following flights. data: the settings with their normal values. scale: factor for the
    /// speed; gravity is adapted, so that the arc keeps its shape.
    /// </summary>
    public void Init(WeaponData data, float scale)
    {
        (shotSpeed, limitTime, g) = (scale * data.maxMoveSpeed, data.minimumTime, scale * scale * data.g);
        duration = data.baseDuration ? data.maxMoveSpeed / scale : null;
    }

    /// <summary>Starts the flight from the object's position, in an arc through targetPos and beyond. Init must be called before.</summary>
    public void Move(Vector2 targetPos)
    {
        var offset = targetPos - Object.Position2D;
        float time = duration ?? Math.Max(offset.Length() / shotSpeed, limitTime);
        speed = offset / time - new Vector2(0, g * time / 2);
        isMoving = true;
    }

    /// <summary>Stops the flight. The object stays where it is.</summary>
    public void UnInit() => isMoving = false;

    /// <summary>
    /// Moves the object along its arc and tilts it like the arc. The object never turns round: its right side points to the
    /// right, even if it flies to the left.
    /// </summary>
    protected override void PhysicsStep()
    {
        if (!isMoving) return;
        speed.Y += g * Time.StepLength;
        Object.Position2D += speed * Time.StepLength;
        if (speed != default) Object.Rotation = MathF.Atan(speed.Y / speed.X) * 180 / MathF.PI;
    }
}
