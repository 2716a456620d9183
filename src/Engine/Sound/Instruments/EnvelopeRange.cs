using System.Globalization;

namespace Vorlane.Engine;

/// <summary>
/// A number in a sound's description. Content writes a constant (440), a range for a random choice ([400, 480]), or an envelope:
/// values that follow each other during the sound ("300 > 1200 > 200"). stops: these values, each with its range. Time: from 0,
/// the start of the sound, to 1, its end.
/// </summary>
sealed class EnvelopeRange(params (float Time, float Low, float High)[] stops) : INotation
{
    public static implicit operator EnvelopeRange(float value) => new((0, value, value));

    /// <summary>
    /// Returns a random value from the range, for numbers that don't change during a sound. Of an envelope, only the first value
    /// counts.
    /// </summary>
    public float Draw(RandomSource random) => random.Range(stops[0].Low, stops[0].High);

    /// <summary>
    /// Returns an envelope with random values from the ranges. If one value is high in its range, all are, so that the shape
    /// stays.
    /// </summary>
    public Envelope DrawEnvelope(RandomSource random) => EnvelopeAt(random.Unit);

    /// <summary>
    /// Returns an envelope with a value from each range. fraction: 0 takes the lowest values, 1 the highest. factor: multiplies
    /// all values.
    /// </summary>
    public Envelope EnvelopeAt(float fraction, float factor = 1)
    {
        if (stops.Length == 1) return float.Lerp(stops[0].Low, stops[0].High, fraction) * factor;
        var points = new (float, float)[stops.Length];
        for (int i = 0; i < points.Length; i++) points[i] = (stops[i].Time, float.Lerp(stops[i].Low, stops[i].High, fraction) * factor);
        return new Envelope(points);
    }

    /// <summary>
    /// Returns an EnvelopeRange for a number, a range or an envelope in content. For anything else, reports a problem and returns
    /// null.
    /// </summary>
    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.Number) return (EnvelopeRange)(float)json.Number;
        if (json.Items is [{ Kind: JsonKind.Number } low, { Kind: JsonKind.Number } high])
            return new EnvelopeRange((0, (float)low.Number, (float)high.Number));
        if (json.Kind == JsonKind.Text && Parse(json.Text) is { } range) return range;
        problems.Add(json, "expected a number, a range [low, high] or an envelope \"1 > 0.2 @0.1 > 0\"");
        return null;
    }

    // Parses "300 > 1200~1400 > 200". The points are evenly spaced, unless they have a time, as a fraction of the length: "1 > 0.2 @0.1 > 0".
    // 1200~1400 is a range from which each version of the sound draws a value.
    static EnvelopeRange? Parse(string text)
    {
        string[] words = text.Split('>');
        var stops = new (float, float, float)[words.Length];
        for (int i = 0; i < words.Length; i++)
        {
            string[] parts = words[i].Split('@'), range = parts[0].Split('~');
            float time = i / MathF.Max(1, words.Length - 1);
            if (parts.Length > 1 && !Number(parts[1], out time)) return null;
            if (!Number(range[0], out float low) || !Number(range[^1], out float high)) return null;
            stops[i] = (time, low, high);
        }
        return new(stops);
    }

    static bool Number(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
}
