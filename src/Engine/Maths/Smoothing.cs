namespace Vorlane.Engine;

/// Going to a place that may move meanwhile, without a jerk and without swinging past it.
public static class Smoothing
{
    /// A critically damped spring, which arrives after about the given time. The velocity is kept by the caller.
    public static Vector3 Approach(Vector3 from, Vector3 to, ref Vector3 velocity, float time, float delta)
    {
        if (time <= 0) return to;
        float pull = 2 / time, left = MathF.Exp(-pull * delta);
        var away = from - to;
        var change = (velocity + pull * away) * delta;
        velocity = (velocity - pull * change) * left;
        return to + (away + change) * left;
    }

    /// The part of a way that is done after delta, when all but a hundredth shall be done after time. At time 0 all of it.
    public static float Part(float time, float delta) => time <= 0 ? 1 : 1 - MathF.Pow(.01f, delta / time);
}
