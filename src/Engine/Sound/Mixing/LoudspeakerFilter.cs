namespace Vorlane.Engine;

/// <summary>
/// Adapts the output to small loudspeakers: makes the stereo image narrower and removes low frequencies that would only rattle.
/// </summary>
sealed class LoudspeakerFilter
{
    const float Narrower = .45f; // how much narrower the stereo image becomes
    const float Low = .012f; // filter coefficient for frequencies below some 90 Hz

    float share, low;

    /// <summary>Strength of the effect: 0 for headphones, which changes nothing, 1 for loudspeakers.</summary>
    public float Share { get; set; }

    /// <summary>Changes stereo samples, left and right alternating, in place. The strength changes gradually, so that nothing clicks.</summary>
    public void Process(Span<float> stereo)
    {
        if (share == 0 && Share == 0) return;
        float step = (Share - share) * 2 / stereo.Length;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            share += step;
            float middle = (stereo[i] + stereo[i + 1]) / 2, side = (stereo[i] - stereo[i + 1]) / 2 * (1 - Narrower * share);
            low += (middle - low) * Low;
            middle -= low * .8f * share;
            (stereo[i], stereo[i + 1]) = (middle + side, middle - side);
        }
        share = Share;
    }
}
