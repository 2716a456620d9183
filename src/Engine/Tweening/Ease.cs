namespace Vorlane.Engine;

/// <summary>
/// How a change progresses over its duration: In starts slowly, Out ends slowly, InOut does both. Back and Elastic overshoot,
/// Bounce hops like a ball.
/// </summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

/// <summary>Computes the values of easing functions.</summary>
public static class EaseExtensions
{
    /// <summary>
    /// Returns the progress at a fraction of the duration from 0 to 1. It is exactly 0 at the start and 1 at the end. Back and
    /// Elastic leave that range in between.
    /// </summary>
    public static float At(this Ease ease, float time)
    {
        if (time <= 0) return 0;
        if (time >= 1) return 1;
        if (ease == Ease.Linear) return time;
        int family = ((int)ease - 1) / 3, side = ((int)ease - 1) % 3;
        return side switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < .5f ? In(family, 2 * time) / 2 : 1 - In(family, 2 - 2 * time) / 2,
        };
    }

    // Numbers follow the order of the names in Ease, from Sine to Bounce.
    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * t - 10),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * MathF.Tau / 3),
        _ => 1 - Bounce(1 - t),
    };

    // A fall with three smaller hops. Returns the height above the floor at t from 0 to 1.
    static float Bounce(float t)
    {
        const float steep = 7.5625f;
        float landing = t < 4 / 11f ? 0 : t < 8 / 11f ? 6 / 11f : t < 10 / 11f ? 9 / 11f : 10.5f / 11;
        float height = t < 4 / 11f ? 0 : t < 8 / 11f ? .75f : t < 10 / 11f ? .9375f : .984375f;
        return steep * (t - landing) * (t - landing) + height;
    }
}
