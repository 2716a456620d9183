namespace Vorlane;

/// Something small that may lie or grow on a side. Its name tells those who arrange it what it is.
public sealed class Decoration : Component
{
    [Authored] Drawable image = null!;
    [Authored(Main = true)] string name = "";

    /// It grows straight up, however steep the side is.
    [Authored] readonly bool isUpright;

    public string Title => name;
    public Area Bounds => image.Bounds;

    protected override void Wake()
    {
        if (isUpright) Object.Rotation = 0;
    }
}

/// A row of decorations of one kind, along a side.
public sealed class DecorationsArray : Component
{
    /// As it was recorded on a side of dataSideLength, turned along this one and stretched to it; each is moved by up to disturbParam.
    public void generateDecorations(DecorationArray list, Template<Decoration> template, Vector2 beganPos, Vector2 endPos,
        float dataSideLength, float disturbParam)
    {
        var way = endPos - beganPos;
        Object.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        float stretch = way.Length() / dataSideLength;
        foreach (var info in list.decorationsList)
        {
            float shift = disturbParam > 0 ? App.Current.CosmeticRandom.Range(-disturbParam, disturbParam) : 0;
            var made = template.Spawn(Object).Object;
            (made.LocalPosition, made.LocalScale) = (new(shift + stretch * info.pos.X, info.pos.Y, 0), info.scale);
        }
    }

    /// What stands in the row now, and between which places of the world.
    public DecorationArray getCurDecorationsList(out float beganPosX, out float endPosX)
    {
        var standing = Object.GetAllInChildren<Decoration>();
        beganPosX = standing.Count == 0 ? 0 : standing.Min(static one => one.Object.Position2D.X);
        endPosX = standing.Count == 0 ? 0 : standing.Max(static one => one.Object.Position2D.X);
        return new() { decorationsList = [.. standing.Select(static one =>
            new TransInfo(one.Object.LocalPosition.AsVector2(), one.Object.LocalScale))] };
    }
}
