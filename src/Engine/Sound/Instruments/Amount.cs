using System.Globalization;

namespace Vorlane.Engine;

/// A number as sounds are written with it:  440   or a range, drawn anew for each take:  [400, 480]
/// or a way through values while the sound lasts:  "300 > 1200~1400 > 200",  with the part of its time where wanted:  "1 > 0.2 @0.1 > 0".
sealed class Amount(params (float Time, float Low, float High)[] stops) : INotation
{
    public static implicit operator Amount(float value) => new((0, value, value));

    public float Draw(RandomSource dice) => dice.Range(stops[0].Low, stops[0].High);

    public Glide DrawGlide(RandomSource dice) => Glide(dice.Unit);

    /// A part of 0 takes the low end of each range, 1 the high one.
    public Glide Glide(float part, float factor = 1)
    {
        if (stops.Length == 1) return float.Lerp(stops[0].Low, stops[0].High, part) * factor;
        var points = new (float, float)[stops.Length];
        for (int i = 0; i < points.Length; i++) points[i] = (stops[i].Time, float.Lerp(stops[i].Low, stops[i].High, part) * factor);
        return new Glide(points);
    }

    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.Number) return (Amount)(float)json.Number;
        if (json.Items is [{ Kind: JsonKind.Number } low, { Kind: JsonKind.Number } high])
            return new Amount((0, (float)low.Number, (float)high.Number));
        if (json.Kind == JsonKind.Text && Parse(json.Text) is { } way) return way;
        problems.Add(json, "expected a number, a range [low, high] or a way \"1 > 0.2 @0.1 > 0\"");
        return null;
    }

    static Amount? Parse(string text)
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
