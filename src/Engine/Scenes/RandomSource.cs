namespace Vorlane.Engine;

/// Chance that comes out the same for the same seed, on every machine.
public sealed class RandomSource(uint seed)
{
    ulong state = seed * 0x9E3779B97F4A7C15 + 0xD1B54A32D192ED03;

    /// Changes with every draw: equal states mean equal futures.
    public ulong State => state;

    uint Next()
    {
        ulong old = state;
        state = old * 6364136223846793005 + 1442695040888963407;
        uint mixed = (uint)(((old >> 18) ^ old) >> 27);
        return uint.RotateRight(mixed, (int)(old >> 59));
    }

    /// The upper end is never drawn.
    public int Range(int from, int to) => to <= from ? from : from + (int)((ulong)Next() * (uint)(to - from) >> 32);

    /// Both ends can be drawn.
    public float Range(float from, float to) => from + (to - from) * (Next() / (float)uint.MaxValue);

    public float Unit => Range(0f, 1f);
    public bool Chance(float probability) => Unit < probability;
    public T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];
}
