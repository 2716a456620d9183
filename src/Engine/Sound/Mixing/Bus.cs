namespace Vorlane.Engine;

/// <summary>A group of sounds with common volume and muffling. Its volume also applies to its child buses.</summary>
sealed class Bus(Bus? parent = null)
{
    /// <summary>Samples of the block that is being mixed, left and right alternating. Voices add theirs.</summary>
    internal readonly float[] Samples = new float[Mixer.Block * 2];

    float level = 1, muffled, left, right;

    /// <summary>Factor for the volume, from 0 to 1. That of the parent bus applies as well.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>How much the sounds are muffled: 0 is clear, 1 as through a thick wall.</summary>
    public float Muffled { get; set; }

    float Aim => Volume * (parent?.Aim ?? 1);

    /// <summary>
    /// Adds the samples of the bus to the output, with its volume and muffling. factor: multiplies the volume. All changes are
    /// gradual, from the values of the last block to the current ones.
    /// </summary>
    internal void MixInto(Span<float> output, float factor = 1)
    {
        float target = Aim * factor, levelStep = (target - level) * 2 / output.Length, muffledStep = (Muffled - muffled) * 2 / output.Length;
        for (int i = 0; i < output.Length; i += 2)
        {
            level += levelStep;
            muffled += muffledStep;
            float passes = Mixer.LowPassCoefficient(muffled);
            left += (Samples[i] - left) * passes;
            right += (Samples[i + 1] - right) * passes;
            output[i] += left * level;
            output[i + 1] += right * level;
        }
        (level, muffled) = (target, Muffled);
    }
}
