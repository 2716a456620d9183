namespace Vorlane;

/// <summary>A small object, such as a stone or a plant, on a side, which is a stretch of ground.</summary>
public sealed class Decoration : Component
{
    [Authored] Drawable image = null!;
    [Authored(Main = true)] string name = "";

    /// <summary>If true, the decoration stands upright even on a steep side.</summary>
    [Authored] readonly bool isUpright;

    /// <summary>The name that developers see in the SideDecoratorPanel.</summary>
    public string Title => name;

    /// <summary>The rectangle in the world that the decoration's image covers.</summary>
    public Rect Bounds => image.Bounds;

    /// <summary>Turns the decoration upright if it shall not lean with its side.</summary>
    protected override void Wake()
    {
        if (isUpright) Object.Rotation = 0;
    }
}

/// <summary>Holds all decorations of one type on a side, a stretch of ground, as children of its object.</summary>
public sealed class DecorationsArray : Component
{
    /// <summary>
    /// Spawns copies of prefab at the positions of a recorded list, stretched from the recorded side, which had the length
    /// dataSideLength, to the line from beganPos to endPos. disturbParam: the maximum random shift of each along the side, in
    /// units.
    /// </summary>
    public void generateDecorations(DecorationArray list, Prefab<Decoration> prefab, Vector2 beganPos, Vector2 endPos,
        float dataSideLength, float disturbParam)
    {
        var way = endPos - beganPos;
        Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        float stretch = way.Length() / dataSideLength;
        foreach (var info in list.decorationsList)
        {
            float shift = disturbParam > 0 ? App.Current.CosmeticRandom.Range(-disturbParam, disturbParam) : 0;
            var created = prefab.Spawn(Object).Object;
            (created.LocalPosition, created.LocalScale) = (new(shift + stretch * info.pos.X, info.pos.Y, 0), info.scale);
        }
    }

    /// <summary>Returns the decorations of the row, and the lowest and highest x coordinate among them in world space.</summary>
    public DecorationArray getCurDecorationsList(out float beganPosX, out float endPosX)
    {
        var standing = Object.GetAllInChildren<Decoration>();
        beganPosX = standing.Count == 0 ? 0 : standing.Min(static decoration => decoration.Object.Position2D.X);
        endPosX = standing.Count == 0 ? 0 : standing.Max(static decoration => decoration.Object.Position2D.X);
        return new() { decorationsList = [.. standing.Select(static decoration =>
            new TransInfo(decoration.Object.LocalPosition.AsVector2(), decoration.Object.LocalScale))] };
    }
}
