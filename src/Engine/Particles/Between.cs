namespace Vorlane.Engine;

/// A number that differs from one particle to the next: 0.5, or [0.4, 0.8] for anything from here to there.
public readonly record struct Between(float Low, float High) : INotation
{
    public Between(float always) : this(always, always) { }

    public float At(float part) => Low + (High - Low) * part;

    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.Number) return new Between((float)json.Number);
        if (json.Items is [{ Kind: JsonKind.Number } low, { Kind: JsonKind.Number } high]) return new Between((float)low.Number, (float)high.Number);
        problems.Add(json, "expected a number, or [from, to]");
        return null;
    }
}
