namespace Vorlane.Engine;

/// <summary>A range from which each particle takes a random value. Written as 0.5, or as [0.4, 0.8].</summary>
public readonly record struct RandomRange(float Low, float High) : INotation
{
    /// <summary>Creates a range with a single value.</summary>
    public RandomRange(float value) : this(value, value) { }

    /// <summary>Returns the value at a fraction of the range: Low at 0, High at 1.</summary>
    public float At(float fraction) => Low + (High - Low) * fraction;

    /// <summary>Returns the range that content writes as a number or as [low, high]. For anything else, reports a problem and returns null.</summary>
    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.Number) return new RandomRange((float)json.Number);
        if (json.Items is [{ Kind: JsonKind.Number } low, { Kind: JsonKind.Number } high])
            return new RandomRange((float)low.Number, (float)high.Number);
        problems.Add(json, "expected a number, or [from, to]");
        return null;
    }
}
