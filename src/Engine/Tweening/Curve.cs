namespace Vorlane.Engine;

/// A value over time from 0 to 1, written as its values at even steps: [0, 1, 0.4].
public sealed class Curve(float[] values) : INotation
{
    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.List && Array.TrueForAll(json.Items, item => item.Kind == JsonKind.Number))
            return new Curve([.. json.Items.Select(item => (float)item.Number)]);
        problems.Add(json, "a curve is a list of values: [0, 1, 0.4]");
        return null;
    }

    /// One that nobody authored answers 0.
    public float At(float time)
    {
        if (values.Length < 2) return values.Length == 0 ? 0 : values[0];
        float place = Math.Clamp(time, 0, 1) * (values.Length - 1);
        int left = Math.Min((int)place, values.Length - 2);
        return float.Lerp(values[left], values[left + 1], place - left);
    }
}
