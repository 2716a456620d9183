namespace Vorlane;

/// <summary>A small object, such as a stone or a plant, that decorates a stretch of ground (called a side).</summary>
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

    /// <summary>The decorations of one type on a stretch of ground. They are children of this component's object.</summary>
    protected override void Wake()
    {
        if (isUpright) Object.Rotation = 0;
    }
}

/// <summary>Holds all decorations of one type on a stretch of ground (called a side), as children of its object.</summary>
public sealed class DecorationsArray : Component
{
    /// <summary>
    /// Spawns recorded decorations along the line from beganPos to endPos, which are relative to this object's parent. This
    /// object must already stand at beganPos. dataSideLength: length of the line on which they were recorded; distances are
    /// stretched to the new length. disturbParam: each decoration is shifted along the line at random, by at most this distance.
    /// Lengths are in units.
    /// </summary>
    public void generateDecorations(DecorationArray list, Prefab<Decoration> prefab, Vector2 beganPos, Vector2 endPos,
        float dataSideLength, float disturbParam)
    {
        var offset = endPos - beganPos;
        Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        float stretch = offset.Length() / dataSideLength;
        foreach (var info in list.decorationsList)
        {
            float shift = disturbParam > 0 ? App.Current.CosmeticRandom.Range(-disturbParam, disturbParam) : 0;
            var created = prefab.Spawn(Object).Object;
            (created.LocalPosition, created.LocalScale) = (new(shift + stretch * info.pos.X, info.pos.Y, 0), info.scale);
        }
    }

    /// <summary>
    /// Returns the position and scale of each decoration, relative to this object. beganPosX, endPosX: x coordinates in the world
    /// of the leftmost and the rightmost decoration.
    /// </summary>
    public DecorationArray getCurDecorationsList(out float beganPosX, out float endPosX)
    {
        var standing = Object.GetAllInChildren<Decoration>();
        beganPosX = standing.Count == 0 ? 0 : standing.Min(static decoration => decoration.Object.Position2D.X);
        endPosX = standing.Count == 0 ? 0 : standing.Max(static decoration => decoration.Object.Position2D.X);
        return new() { decorationsList = [.. standing.Select(static decoration =>
            new TransInfo(decoration.Object.LocalPosition.AsVector2(), decoration.Object.LocalScale))] };
    }
}
