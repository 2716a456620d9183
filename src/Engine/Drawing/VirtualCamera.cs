namespace Vorlane.Engine;

/// <summary>Moves the cameras on its child objects, so that they follow a target. Keeps the target at a certain point of the screen.</summary>
[ExecutionOrder(LateUpdate = 200)]
public sealed class VirtualCamera : Component
{
    const float ShakesAtOne = 6; // per second, at a frequency of 1

    /// <summary>
    /// The camera in whose view the target is kept. Its <see cref="Camera.Size"/> is set to the <see cref="Size"/> of this
    /// component in each frame.
    /// </summary>
    [Authored] public Camera Camera = null!;

    /// <summary>The object to follow, or null to stand still.</summary>
    [Authored(Main = true)] public SceneObject? Target;

    /// <summary>The point of the screen where the target is kept, from (0, 0), the lower left corner, to (1, 1).</summary>
    [Authored] public Vector2 ScreenPoint = new(.5f);

    /// <summary>
    /// Size of the area around <see cref="ScreenPoint"/> in which the target can move without the camera following. 1 is the
    /// whole view.
    /// </summary>
    [Authored] public Vector2 DeadZone = Vector2.Zero;

    /// <summary>
    /// Size of the area around <see cref="ScreenPoint"/> that the target can't leave. Inside this area, the camera follows
    /// gradually (see <see cref="Damping"/>). At its edge, the camera moves along at once. 1 is the whole view.
    /// </summary>
    [Authored] public Vector2 SoftZone = new(.8f);

    /// <summary>
    /// How far the <see cref="SoftZone"/> is shifted to the right (X) and up (Y). 0 centres it on <see cref="ScreenPoint"/>, 0.5
    /// and -0.5 shift it as far as the <see cref="DeadZone"/> allows.
    /// </summary>
    [Authored] public Vector2 SoftBias;

    /// <summary>Seconds that the camera takes to catch up with the target, horizontally (X) and vertically (Y). 0 follows without delay.</summary>
    [Authored] public Vector2 Damping = Vector2.One;

    /// <summary>Half the height of the view, in world units.</summary>
    [Authored] public float Size = 16;

    /// <summary>How far the camera shakes, in world units. 0 for no shaking.</summary>
    [Authored] public float ShakeAmplitude;

    /// <summary>How fast the camera shakes. 1 is about six shakes per second.</summary>
    [Authored] public float ShakeFrequency = 1;

    // Where on the screen the target is kept now. Approaches ScreenPoint smoothly.
    Vector3? framed;
    Vector3 drift;

    Vector2 shaken;
    double shakeTime;

    /// <summary>Follows the target and shakes.</summary>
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
        var away = target - Object.Position2D - (framed.Value.AsVector2() - new Vector2(.5f)) * view; // from the wanted position to the target
        var dead = DeadZone * view / 2;
        var soft = Vector2.Max(SoftZone * view / 2, dead);
        var bias = SoftBias * 2 * (soft - dead);
        Object.Position2D += new Vector2(
            Step(away.X, dead.X, bias.X - soft.X, bias.X + soft.X, Damping.X),
            Step(away.Y, dead.Y, bias.Y - soft.Y, bias.Y + soft.Y, Damping.Y));
    }

    // Returns how far the camera moves along one axis: smoothly, until the target is back in the dead zone, and at once as far as
    // the target is outside the soft zone.
    static float Step(float away, float dead, float lowest, float highest, float damping)
    {
        float excess = away - Math.Clamp(away, -dead, dead);
        float step = excess * Smoothing.FractionToCover(damping, Time.Delta);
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
