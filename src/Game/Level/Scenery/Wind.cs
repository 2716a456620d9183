namespace Vorlane;

/// <summary>
/// The wind of a place at one moment. It never stops completely, and gusts run through it. Strength is at most about 1; negative
/// values blow to the left. Time is in seconds and moves the gusts on.
/// </summary>
public readonly record struct Wind(float Strength, float Time)
{
    /// <summary>Returns how strongly the wind blows at this x coordinate. Negative values blow to the left.</summary>
    public float At(float x)
    {
        float gust = Noise.At(x * .05f - Time * .4f * Strength, 3), flutter = Noise.At(x * .6f - Time * 2.2f * Strength, 8) - .5f;
        return Strength * (.3f + 1.3f * gust * gust + .5f * flutter);
    }
}
