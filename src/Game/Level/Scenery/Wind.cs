namespace Vorlane;

/// <summary>
/// The wind of a place at one moment, with gusts that move through it. Strength: usually from -1 to 1; negative values blow to
/// the left. Time: in seconds; it decides where the gusts are.
/// </summary>
public readonly record struct Wind(float Strength, float Time)
{
    /// <summary>
    /// Returns how strongly the wind blows at an x coordinate of the world. Up to twice Strength in gusts; negative if it blows
    /// to the left.
    /// </summary>
    public float At(float x)
    {
        float gust = Noise.At(x * .05f - Time * .4f * Strength, 3), flutter = Noise.At(x * .6f - Time * 2.2f * Strength, 8) - .5f;
        return Strength * (.3f + 1.3f * gust * gust + .5f * flutter);
    }
}
