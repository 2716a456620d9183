namespace Vorlane.Engine;

/// Echo of a wide valley: each blow is blurred, then goes round through eight delays that feed one another, softer and duller each time.
sealed class Reverb
{
    const int Lines = 8;
    const float Blur = .65f;
    static readonly int[] lengths = [1687, 1933, 2309, 2749, 3181, 3571, 4073, 4591], blurs = [113, 163, 277, 397];

    readonly float[][] lines = Array.ConvertAll(lengths, static length => new float[length]);
    readonly float[][] blurred = Array.ConvertAll(blurs, static length => new float[length]);
    readonly int[] blurredAt = new int[blurs.Length];
    readonly int[] at = new int[Lines];
    readonly float[] dull = new float[Lines];
    readonly float keep;

    public Reverb(float seconds) => keep = MathF.Pow(10, -3 * 3000f / Signal.Rate / seconds);

    public (float Left, float Right) Step(float input)
    {
        input = Spread(input);
        float left = 0, right = 0;
        for (int k = 0; k < Lines; k++)
        {
            dull[k] += (lines[k][at[k]] - dull[k]) * .45f;
            if (k % 2 == 0) left += dull[k];
            else right += dull[k];
        }
        float shared = (left + right) * .25f;
        for (int k = 0; k < Lines; k++)
        {
            lines[k][at[k]] = input + (dull[k] - shared) * keep;
            if (++at[k] == lines[k].Length) at[k] = 0;
        }
        return (left * .5f, right * .5f);
    }

    /// Without this a drum would rattle in the valley for half a second: one hears single echoes until there are thousands.
    float Spread(float input)
    {
        for (int k = 0; k < blurred.Length; k++)
        {
            ref float place = ref blurred[k][blurredAt[k]];
            float before = place;
            place = input + before * Blur;
            input = before - place * Blur;
            if (++blurredAt[k] == blurred[k].Length) blurredAt[k] = 0;
        }
        return input;
    }
}
