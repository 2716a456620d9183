namespace Vorlane.Engine;

/// Makes the whole fit for small loudspeakers: the sides come nearer to each other, and what those can only rattle with is left out.
sealed class Loudspeaker
{
    const float Narrower = .45f;
    const float Low = .012f; // of each step: what lies below some 90 Hz

    float share, low;

    /// 0: headphones, nothing is changed; 1: loudspeakers.
    public float Share { get; set; }

    /// Glides to the setting, so that nothing clicks.
    public void Pass(Span<float> stereo)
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
