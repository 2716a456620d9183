namespace Vorlane;

/// The air of a place: it never stands quite still, and gusts run through it.
public readonly record struct Wind(float Strength, float Time)
{
    /// Its speed there; below 0 it blows to the left.
    public float At(float x)
    {
        float gust = Noise.At(x * .05f - Time * .4f * Strength, 3), flutter = Noise.At(x * .6f - Time * 2.2f * Strength, 8) - .5f;
        return Strength * (.3f + 1.3f * gust * gust + .5f * flutter);
    }
}
