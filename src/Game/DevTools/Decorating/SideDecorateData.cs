using static System.FormattableString;

namespace Vorlane;

/// What grows and lies on the sides of the ground, and how it was arranged there. Only the side decorator reads it, and it alone
/// writes into it.
public sealed class SideDecorateData : DataAsset
{
    const float SideLengthInitialError = .5f;

    /// One for each row of a layout.
    public Template<Decoration>[] decorationTypes = [];

    /// The sparsest comes first.
    public SideDecorationArray[] sideDecoratorArray = [];

    /// One of about that length, by chance; -1 for the plain one.
    public SideDecorationArray randGetDecorationsData(float sideLength, out int chooseIndex, out float chooseSideLength)
    {
        chooseIndex = sideDecoratorArray.Length == 0
            ? -1 : Array.IndexOf(sideDecoratorArray, App.Current.CosmeticRandom.Pick(getNearSideLengthArray(sideLength)));
        return indexGetDecorationsData(chooseIndex, out chooseSideLength);
    }

    public SideDecorationArray indexGetDecorationsData(int index, out float chooseSideLength)
    {
        var chosen = sideDecoratorArray.Length == 0 ? defaultDecorationsData() : sideDecoratorArray[index];
        chooseSideLength = sideDecoratorArray.Length == 0 ? 1 : chosen.sideLength;
        return chosen;
    }

    /// One of each kind, where the side begins.
    public SideDecorationArray defaultDecorationsData() =>
        new() { decorationArray = [.. decorationTypes.Select(static _ =>
            new DecorationArray { decorationsList = [new(Vector2.Zero, Vector2.One)] })] };

    /// Those that differ least, looked for in ever wider steps. All of them for a length that is no number.
    public List<SideDecorationArray> getNearSideLengthArray(float sideLength)
    {
        for (float error = SideLengthInitialError; float.IsFinite(error); error *= 2)
            if (sideDecoratorArray.Where(layout => Math.Abs(layout.sideLength - sideLength) < error).ToList() is { Count: > 0 } near) return near;
        return [.. sideDecoratorArray];
    }

    public void recordDecorationsData(SideDecorationArray layout) => insertToArray(layout);

    /// Behind all that are not denser.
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

/// A side as it was once arranged.
public sealed class SideDecorationArray
{
    public float sideLength, denseWeight; // the latter is how many decorations it has
    public DecorationArray[] decorationArray = [];
}

/// All decorations of one kind.
public sealed class DecorationArray
{
    public TransInfo[] decorationsList = [];
}

/// Where a decoration stands, along the side from where that begins, and how large it is. In content [x, y], [x, y, size] or [x, y, width, height].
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
