namespace Vorlane.Engine;

/// <summary>
/// Up to four numbers that change smoothly over time. Content writes a list of keys, each with its time in seconds and its
/// numbers: [[0, 1, 1], [0.4, 1.2, 0.9]]. For a smooth loop, the last key needs the same numbers as the first.
/// </summary>
public sealed class KeyedValue : INotation
{
    readonly Curve[] parts;
    readonly float begin;

    KeyedValue(float[][] keys)
    {
        (begin, Length) = (keys[0][0], keys[^1][0]);
        bool isClosed = keys.Length > 2 && keys[0].AsSpan(1).SequenceEqual(keys[^1].AsSpan(1));
        float[] before = [isClosed ? keys[^2][0] - Length : keys[0][0] - 1, .. isClosed ? keys[^2][1..] : keys[0][1..]];
        float[] after = [isClosed ? keys[1][0] + Length : Length + 1, .. isClosed ? keys[1][1..] : keys[^1][1..]];
        float[][] all = [before, .. keys, after];
        parts = [.. Enumerable.Range(1, keys[0].Length - 1).Select(part => new Curve([.. all.Select(key => new CurveKey(key[0], key[part]))]))];
    }

    /// <summary>Time of the last key in seconds.</summary>
    public float Length { get; }

    /// <summary>
    /// Returns the numbers at a time in seconds. If the keys have fewer than four numbers, the last one fills the rest. Before
    /// the first and after the last key the value is constant.
    /// </summary>
    public Vector4 At(float time)
    {
        time = Math.Clamp(time, begin, Length);
        var value = Vector4.Zero;
        for (int i = 0; i < 4; i++) value[i] = i < parts.Length ? parts[i].At(time) : value[i - 1];
        return value;
    }

    /// <summary>
    /// Returns the value that content writes as a list of times with their numbers. For anything else, reports a problem and
    /// returns null.
    /// </summary>
    public static object? Read(Json json, Problems problems)
    {
        bool isTable = json.Items.Length > 0 && Array.TrueForAll(json.Items, key => IsKey(key) && key.Items.Length == json.Items[0].Items.Length);
        float[][] keys = [.. json.Items.Select(key => key.Items.Select(item => (float)item.Number).ToArray())];
        if (isTable && keys.SequenceEqual(keys.OrderBy(key => key[0]))) return new KeyedValue(keys);
        problems.Add(json, "expected a list of times with their values, the earliest first: [[0, 1, 1], [0.4, 1.2, 0.9]]");
        return null;
    }

    static bool IsKey(Json key) => key.Items.Length is > 1 and < 6 && Array.TrueForAll(key.Items, item => item.Kind == JsonKind.Number);
}
