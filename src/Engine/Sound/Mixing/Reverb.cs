namespace Vorlane.Engine;

/// Echo of a wide valley: eight delays that feed one another, each round softer and duller.
sealed class Reverb
{
    const int Lines = 8;
    static readonly int[] lengths = [1687, 1933, 2309, 2749, 3181, 3571, 4073, 4591];

    readonly float[][] lines = Array.ConvertAll(lengths, static length => new float[length]);
    readonly int[] at = new int[Lines];
    readonly float[] dull = new float[Lines];
    readonly float keep;

    public Reverb(float seconds) => keep = MathF.Pow(10, -3 * 3000f / Signal.Rate / seconds);

    public (float Left, float Right) Step(float input)
    {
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
}
