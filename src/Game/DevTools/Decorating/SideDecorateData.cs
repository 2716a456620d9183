using static System.FormattableString;

namespace Vorlane;

/// <summary>Recorded layouts of decorations for sides of the ground. Only SideDecorator reads and changes them.</summary>
public sealed class SideDecorateData : DataAsset
{
    const float SideLengthInitialError = .5f;

    /// <summary>The types of decorations, one for each row of a layout.</summary>
    public Prefab<Decoration>[] decorationTypes = [];

    /// <summary>The layouts. Those with the fewest decorations come first.</summary>
    public SideDecorationArray[] sideDecoratorArray = [];

    /// <summary>
    /// Returns a random layout for a side of about this length, its index and its own length. The index is -1 for the default layout.
    /// </summary>
    public SideDecorationArray randGetDecorationsData(float sideLength, out int chooseIndex, out float chooseSideLength)
    {
        chooseIndex = sideDecoratorArray.Length == 0
            ? -1 : Array.IndexOf(sideDecoratorArray, App.Current.CosmeticRandom.Pick(getNearSideLengthArray(sideLength)));
        return indexGetDecorationsData(chooseIndex, out chooseSideLength);
    }

    /// <summary>Returns a layout and its own length. Without any layouts, returns the default one.</summary>
    public SideDecorationArray indexGetDecorationsData(int index, out float chooseSideLength)
    {
        var chosen = sideDecoratorArray.Length == 0 ? defaultDecorationsData() : sideDecoratorArray[index];
        chooseSideLength = sideDecoratorArray.Length == 0 ? 1 : chosen.sideLength;
        return chosen;
    }

    /// <summary>Returns a layout with one decoration of each type at the start of the side.</summary>
    public SideDecorationArray defaultDecorationsData() =>
        new() { decorationArray = [.. decorationTypes.Select(static _ =>
            new DecorationArray { decorationsList = [new(Vector2.Zero, Vector2.One)] })] };

    /// <summary>Returns the layouts with the most similar length, searching in ever wider steps. Returns all layouts if the length is NaN.</summary>
    public List<SideDecorationArray> getNearSideLengthArray(float sideLength)
    {
        for (float error = SideLengthInitialError; float.IsFinite(error); error *= 2)
            if (sideDecoratorArray.Where(layout => Math.Abs(layout.sideLength - sideLength) < error).ToList() is { Count: > 0 } near) return near;
        return [.. sideDecoratorArray];
    }

    public void recordDecorationsData(SideDecorationArray layout) => insertToArray(layout);

    /// <summary>Inserts a layout after all those with as many decorations or fewer.</summary>
    public void insertToArray(SideDecorationArray layout)
    {
        int index = Array.FindIndex(sideDecoratorArray, other => other.denseWeight > layout.denseWeight);
        if (index < 0) index = sideDecoratorArray.Length;
        sideDecoratorArray = [.. sideDecoratorArray[..index], layout, .. sideDecoratorArray[index..]];
    }

    public void deleteDecorationsDataByIndex(int index)
    {
        if (index >= 0 && index < sideDecoratorArray.Length)
            sideDecoratorArray = [.. sideDecoratorArray[..index], .. sideDecoratorArray[(index + 1)..]];
    }

    public void clear() => sideDecoratorArray = [];
}

/// <summary>A recorded layout: all decorations of a side.</summary>
public sealed class SideDecorationArray
{
    /// <summary>sideLength: length of the recorded side in world units. denseWeight: number of decorations.</summary>
    public float sideLength, denseWeight;
    public DecorationArray[] decorationArray = [];
}

/// <summary>All decorations of one type in a layout.</summary>
public sealed class DecorationArray
{
    public TransInfo[] decorationsList = [];
}

/// <summary>
/// Position and scale of a decoration, relative to the start of its side. In content: [x, y], [x, y, size] or [x, y, width, height].
/// </summary>
public sealed record TransInfo(Vector2 pos, Vector2 scale) : INotation
{
    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.List && json.Items.Length is 2 or 3 or 4
            && Array.TrueForAll(json.Items, static item => item.Kind == JsonKind.Number))
        {
            float[] numbers = [.. json.Items.Select(static item => (float)item.Number)];
            return new TransInfo(new(numbers[0], numbers[1]), numbers.Length == 2 ? Vector2.One : new(numbers[2], numbers[^1]));
        }
        problems.Add(json, "a decoration is [x, y], [x, y, size] or [x, y, width, height]");
        return null;
    }

    public string ToContent() =>
        Invariant($"[{pos.X:0.##}, {pos.Y:0.##}, {(scale.X == scale.Y ? "" : Invariant($"{scale.X:0.##}, "))}{scale.Y:0.##}]");
}
