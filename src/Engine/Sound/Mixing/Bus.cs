namespace Vorlane.Engine;

/// A family of sounds: what is set here counts for all of them, and its volume for the families below it too.
sealed class Bus(Bus? parent = null)
{
    internal readonly float[] Sound = new float[Mixer.Block * 2];
    float level = 1, muffled, left, right;

    public float Volume { get; set; } = 1;

    /// 0 clear, 1 as through a thick wall.
    public float Muffled { get; set; }

    float Aim => Volume * (parent?.Aim ?? 1);

    /// Adds what has gathered to the output, gliding to the settings.
    internal void Pour(Span<float> output, float factor = 1)
    {
        float wanted = Aim * factor, levelStep = (wanted - level) * 2 / output.Length, muffledStep = (Muffled - muffled) * 2 / output.Length;
        for (int i = 0; i < output.Length; i += 2)
        {
            level += levelStep;
            muffled += muffledStep;
            float passes = Mixer.Passing(muffled);
            left += (Sound[i] - left) * passes;
            right += (Sound[i + 1] - right) * passes;
            output[i] += left * level;
            output[i + 1] += right * level;
        }
        (level, muffled) = (wanted, Muffled);
    }
}
