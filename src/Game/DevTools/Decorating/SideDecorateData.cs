using static System.FormattableString;

namespace Vorlane;

/// <summary>
/// Recorded layouts of decorations, such as stones and plants, for stretches of ground (called sides). Only SideDecorator reads
/// and changes them.
/// </summary>
public sealed class SideDecorateData : DataAsset
{
    const float SideLengthInitialError = .5f;

    /// <summary>The types of decorations. SideDecorationArray.decorationArray has one element for each, in the same order.</summary>
    public Prefab<Decoration>[] decorationTypes = [];

    /// <summary>The layouts. Those with the fewest decorations come first.</summary>
    public SideDecorationArray[] sideDecoratorArray = [];

    /// <summary>
    /// Returns a random layout that was recorded for a side of about this length. chooseIndex: its index in sideDecoratorArray.
    /// chooseSideLength: the length of the side for which it was recorded.
    /// </summary>
    public SideDecorationArray randGetDecorationsData(float sideLength, out int chooseIndex, out float chooseSideLength)
    {
        chooseIndex = sideDecoratorArray.Length == 0
            ? -1 : Array.IndexOf(sideDecoratorArray, App.Current.CosmeticRandom.Pick(getNearSideLengthArray(sideLength)));
        return indexGetDecorationsData(chooseIndex, out chooseSideLength);
    }

    /// <summary>
    /// Returns the layout at this index of sideDecoratorArray, or the default layout if the array is empty. chooseSideLength: the
    /// length of the side for which the layout was recorded.
    /// </summary>
    public SideDecorationArray indexGetDecorationsData(int index, out float chooseSideLength)
    {
        var chosen = sideDecoratorArray.Length == 0 ? defaultDecorationsData() : sideDecoratorArray[index];
        chooseSideLength = sideDecoratorArray.Length == 0 ? 1 : chosen.sideLength;
        return chosen;
    }

    /// <summary>
    /// Creates the default layout, which is used as long as none is recorded: one decoration of each type at the start of the
    /// side.
    /// </summary>
    public SideDecorationArray defaultDecorationsData() =>
        new() { decorationArray = [.. decorationTypes.Select(static _ =>
            new DecorationArray { decorationsList = [new(Vector2.Zero, Vector2.One)] })] };

    /// <summary>
    /// Returns the layouts of sides that are about as long as sideLength: the difference is below 0.5 units. If there are none,
    /// tries again with 1 unit, then 2, 4 and so on. Empty only if no layout is recorded.
    /// </summary>
    public List<SideDecorationArray> getNearSideLengthArray(float sideLength)
    {
        for (float error = SideLengthInitialError; float.IsFinite(error); error *= 2)
            if (sideDecoratorArray.Where(layout => Math.Abs(layout.sideLength - sideLength) < error).ToList() is { Count: > 0 } near) return near;
        return [.. sideDecoratorArray];
    }

    /// <summary>Adds a layout, the same as insertToArray. Writes no file.</summary>
    public void recordDecorationsData(SideDecorationArray layout) => insertToArray(layout);

    /// <summary>Inserts a layout so that the layouts stay sorted by their number of decorations. Writes no file.</summary>
    public void insertToArray(SideDecorationArray layout)
    {
        int index = Array.FindIndex(sideDecoratorArray, other => other.denseWeight > layout.denseWeight);
        if (index < 0) index = sideDecoratorArray.Length;
        sideDecoratorArray = [.. sideDecoratorArray[..index], layout, .. sideDecoratorArray[index..]];
    }

    /// <summary>Removes the layout with this index. Does nothing if there is none.</summary>
    public void deleteDecorationsDataByIndex(int index)
    {
        if (index >= 0 && index < sideDecoratorArray.Length)
            sideDecoratorArray = [.. sideDecoratorArray[..index], .. sideDecoratorArray[(index + 1)..]];
    }

    /// <summary>Removes all layouts.</summary>
    public void clear() => sideDecoratorArray = [];
}

/// <summary>A recorded layout: all decorations of one stretch of ground (called a side).</summary>
public sealed class SideDecorationArray
{
    /// <summary>
    /// sideLength: length of the stretch of ground, in units. denseWeight: number of decorations, a whole number. Layouts are
    /// sorted by denseWeight.
    /// </summary>
    public float sideLength, denseWeight;

    /// <summary>The decorations, one element for each type in SideDecorateData.decorationTypes.</summary>
    public DecorationArray[] decorationArray = [];
}

/// <summary>All decorations of one type in a layout.</summary>
public sealed class DecorationArray
{
    /// <summary>Position and scale of each decoration.</summary>
    public TransInfo[] decorationsList = [];
}

/// <summary>
/// Position and scale of a decoration, relative to the start of its stretch of ground. In content: [x, y], [x, y, size] or [x, y,
/// width, height].
/// </summary>
public sealed record TransInfo(Vector2 pos, Vector2 scale) : INotation
{
    /// <summary>Reads a decoration from [x, y], [x, y, size] or [x, y, width, height]. Reports anything else and returns null.</summary>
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

    /// <summary>
    /// Returns the decoration as text for a content file: [x, y, size], or [x, y, width, height] if its width and height are
    /// scaled differently.
    /// </summary>
    public string ToContent() =>
        Invariant($"[{pos.X:0.##}, {pos.Y:0.##}, {(scale.X == scale.Y ? "" : Invariant($"{scale.X:0.##}, "))}{scale.Y:0.##}]");
}
