namespace Vorlane;

/// <summary>A small object that lies or grows on a side of the ground.</summary>
public sealed class Decoration : Component
{
    [Authored] Drawable image = null!;
    [Authored(Main = true)] string name = "";

    /// <summary>If true, the decoration stands upright even on a steep side.</summary>
    [Authored] readonly bool isUpright;

    /// <summary>The name that developers see in the SideDecoratorPanel.</summary>
    public string Title => name;
    public Rect Bounds => image.Bounds;

    protected override void Wake()
    {
        if (isUpright) Object.Rotation = 0;
    }
}

/// <summary>A row of decorations of one type along a side.</summary>
public sealed class DecorationsArray : Component
{
    /// <summary>
    /// Spawns a recorded row between two positions. It is rotated and stretched to this side from one of length dataSideLength, and each
    /// decoration is shifted at random by up to disturbParam.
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
            var made = prefab.Spawn(Object).Object;
            (made.LocalPosition, made.LocalScale) = (new(shift + stretch * info.pos.X, info.pos.Y, 0), info.scale);
        }
    }

    /// <summary>Returns the decorations of the row, and the lowest and highest x coordinate among them in world space.</summary>
    public DecorationArray getCurDecorationsList(out float beganPosX, out float endPosX)
    {
        var standing = Object.GetAllInChildren<Decoration>();
        beganPosX = standing.Count == 0 ? 0 : standing.Min(static one => one.Object.Position2D.X);
        endPosX = standing.Count == 0 ? 0 : standing.Max(static one => one.Object.Position2D.X);
        return new() { decorationsList = [.. standing.Select(static one =>
            new TransInfo(one.Object.LocalPosition.AsVector2(), one.Object.LocalScale))] };
    }
}
