namespace Vorlane.Engine;

/// <summary>Generates random numbers. The same seed gives the same sequence on every device.</summary>
public sealed class RandomSource(uint seed)
{
    ulong state = seed * 0x9E3779B97F4A7C15 + 0xD1B54A32D192ED03;

    /// <summary>The internal state, which changes with every number. Generators with equal states return equal sequences.</summary>
    public ulong State => state;

    uint Next()
    {
        ulong old = state;
        state = old * 6364136223846793005 + 1442695040888963407;
        uint mixed = (uint)(((old >> 18) ^ old) >> 27);
        return uint.RotateRight(mixed, (int)(old >> 59));
    }

    /// <summary>
    /// Returns a random whole number from the lower bound up to, but not including, the upper one. If the upper bound isn't
    /// higher, returns the lower one.
    /// </summary>
    public int Range(int lower, int upper) => upper <= lower ? lower : lower + (int)((ulong)Next() * (uint)(upper - lower) >> 32);

    /// <summary>Returns a random number between the two bounds, both included.</summary>
    public float Range(float lower, float upper) => lower + (upper - lower) * (Next() / (float)uint.MaxValue);

    /// <summary>Returns a random number from 0 to 1, both included. Each read gives a new one.</summary>
    public float Unit => Range(0f, 1f);

    /// <summary>Returns true with this probability: never at 0, always at 1.</summary>
    public bool Chance(float probability) => Unit < probability || probability >= 1;

    /// <summary>Returns a random item of the list, which must not be empty.</summary>
    public T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];
}
