namespace Vorlane.Engine;

/// <summary>A point of a curve: its value at a time. What uses the curve decides whether times are in seconds or fractions of a duration.</summary>
public readonly record struct CurveKey(float Time, float Value);

/// <summary>
/// A value that changes smoothly over time, without going beyond the values of its keys. In content, [0, 1, 0.4] lists values at even steps from time
/// 0 to 1, and [[0, 0], [0.2, 1], [1, 0.4]] lists times with their values.
/// </summary>
public sealed class Curve(params CurveKey[] keys) : INotation
{
    /// <summary>Creates a curve through values at even steps from time 0 to 1.</summary>
    public Curve(float[] values) : this(EvenSteps(values)) { }

    /// <summary>
    /// Returns the curve that content writes as a list of values, or of times with their values. For anything else, reports a
    /// problem and returns null.
    /// </summary>
    public static object? Read(Json json, Problems problems)
    {
        if (IsNumbers(json)) return new Curve([.. json.Items.Select(item => (float)item.Number)]);
        if (json.Kind == JsonKind.List && Array.TrueForAll(json.Items, key => IsNumbers(key) && key.Items.Length == 2))
        {
            CurveKey[] keys = [.. json.Items.Select(key => new CurveKey((float)key.Items[0].Number, (float)key.Items[1].Number))];
            if (keys.SequenceEqual(keys.OrderBy(key => key.Time))) return new Curve(keys);
        }
        problems.Add(json, "expected a list of values, [0, 1, 0.4], or of times with values, the earliest first: [[0, 0], [0.2, 1]]");
        return null;
    }

    static bool IsNumbers(Json json) => json.Kind == JsonKind.List && Array.TrueForAll(json.Items, item => item.Kind == JsonKind.Number);

    /// <summary>The points that define the curve, sorted by time.</summary>
    public ReadOnlySpan<CurveKey> Keys => keys;

    /// <summary>Returns the value at a time. It is constant before the first key and after the last one, and 0 if there are no keys.</summary>
    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        int right = 0;
        while (right < keys.Length && keys[right].Time <= time) right++;
        if (right == 0) return keys[0].Value;
        if (right == keys.Length) return keys[^1].Value;
        var (from, to) = (keys[right - 1], keys[right]);
        float width = to.Time - from.Time;
        return Hermite(from.Value, to.Value, SlopeAt(right - 1) * width, SlopeAt(right) * width, (time - from.Time) / width);
    }

    /// <summary>
    /// Replaces the key at this index. Only for a curve made by Copy, since those from content are shared. Keys must stay sorted
    /// by time.
    /// </summary>
    public void Move(int index, CurveKey key) => keys[index] = key;

    /// <summary>Returns a curve whose keys can be changed with Move.</summary>
    public Curve Copy() => new([.. keys]);

    // The slope is 0 at peaks and valleys, and elsewhere the harmonic mean of both sides. That keeps the curve between its keys.
    float SlopeAt(int index)
    {
        if (index == 0) return Slope(0);
        if (index == keys.Length - 1) return Slope(index - 1);
        float before = Slope(index - 1), after = Slope(index);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Slope(int index)
    {
        float width = keys[index + 1].Time - keys[index].Time;
        return width <= 0 ? 0 : (keys[index + 1].Value - keys[index].Value) / width;
    }

    static float Hermite(float from, float to, float slopeFrom, float slopeTo, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        return from * (2 * t3 - 3 * t2 + 1) + to * (3 * t2 - 2 * t3) + slopeFrom * (t3 - 2 * t2 + t) + slopeTo * (t3 - t2);
    }

    static CurveKey[] EvenSteps(float[] values) =>
        [.. values.Select((value, i) => new CurveKey(values.Length > 1 ? i / (values.Length - 1f) : 0, value))];
}
