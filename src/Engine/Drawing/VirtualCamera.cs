namespace Vorlane.Engine;

/// Moves itself, and the cameras below it, after a target, and frames it. It looks at the picture of the first of these cameras.
[ExecutionOrder(Late = 200)]
public sealed class VirtualCamera : Component
{
    const float ShakesAtOne = 6; // a second

    [Authored] public Camera Camera = null!;
    [Authored(Main = true)] public SceneObject? Target;

    /// Where in the picture the target is to be, from (0, 0), the lower left corner, to (1, 1).
    [Authored] public Vector2 ScreenPoint = new(.5f);

    /// Around that point, as parts of the picture: inside the dead zone the target moves without the camera; beyond the soft
    /// zone it never gets.
    [Authored] public Vector2 DeadZone = Vector2.Zero;
    [Authored] public Vector2 SoftZone = new(.8f);

    /// Moves the soft zone off the point, by a part of the room that it has more than the dead zone.
    [Authored] public Vector2 SoftBias;

    /// Seconds in which the camera catches up; at 0 within the frame.
    [Authored] public Vector2 Damping = Vector2.One;

    /// Half the height of what it sees.
    [Authored] public float Size = 16;

    /// How far it shakes, in world units, and how fast.
    [Authored] public float ShakeAmplitude;
    [Authored] public float ShakeFrequency = 1;

    /// Where it frames the target now, on its way to the screen point.
    Vector3? framed;
    Vector3 drift;

    Vector2 shaken;
    double shakeTime;

    protected override void LateUpdate()
    {
        Camera.Size = Size;
        Object.Position2D -= shaken;
        if (Target.Exists()) Follow(Target.Position2D);
        shaken = Shake();
        Object.Position2D += shaken;
    }

    void Follow(Vector2 target)
    {
        var view = Camera.View.Size;
        var point = new Vector3(ScreenPoint, 0);
        framed = Smoothing.Approach(framed ?? point, point, ref drift, Damping.X, Time.Delta);
        var away = target - Object.Position2D - (framed.Value.AsVector2() - new Vector2(.5f)) * view; // from where it is to be to where it is
        var dead = DeadZone * view / 2;
        var soft = Vector2.Max(SoftZone * view / 2, dead);
        var bias = SoftBias * 2 * (soft - dead);
        Object.Position2D += new Vector2(
            Step(away.X, dead.X, bias.X - soft.X, bias.X + soft.X, Damping.X),
            Step(away.Y, dead.Y, bias.Y - soft.Y, bias.Y + soft.Y, Damping.Y));
    }

    /// Back towards the border of the dead zone, and at once back to that of the soft zone.
    static float Step(float away, float dead, float lowest, float highest, float damping)
    {
        float excess = away - Math.Clamp(away, -dead, dead);
        float step = excess * Smoothing.Part(damping, Time.Delta);
        float left = away - step;
        return step + left - Math.Clamp(left, Math.Min(lowest, -dead), Math.Max(highest, dead));
    }

    Vector2 Shake()
    {
        if (ShakeAmplitude == 0) return Vector2.Zero;
        shakeTime += Time.Delta * ShakeFrequency * ShakesAtOne;
        float time = (float)(shakeTime % 4096);
        return new Vector2(Noise.At(time, 0) - .5f, Noise.At(time, 50) - .5f) * 2 * ShakeAmplitude;
    }
}
