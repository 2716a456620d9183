namespace Vorlane.Engine;

/// <summary>Moves values towards a target that may itself move, without jerks or overshooting.</summary>
public static class Smoothing
{
    /// <summary>
    /// Returns the next position on the way to a target, like a critically damped spring. time: seconds in which about 60 percent
    /// of the way are covered from a standstill, 0 for at once. delta: seconds since the last call. velocity: kept by the caller
    /// between calls, zero at first.
    /// </summary>
    public static Vector3 Approach(Vector3 current, Vector3 target, ref Vector3 velocity, float time, float delta)
    {
        if (time <= 0) return target;
        float pull = 2 / time, left = MathF.Exp(-pull * delta);
        var away = current - target;
        var change = (velocity + pull * away) * delta;
        velocity = (velocity - pull * change) * left;
        return target + (away + change) * left;
    }

    /// <summary>
    /// Returns which fraction of the remaining distance to cover now. time: seconds after which 99 percent are covered, 0 for at
    /// once. delta: seconds since the last call.
    /// </summary>
    public static float FractionToCover(float time, float delta) => time <= 0 ? 1 : 1 - MathF.Pow(.01f, delta / time);
}
