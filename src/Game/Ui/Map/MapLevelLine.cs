namespace Vorlane;

/// A stroke of the brush on the map, from one level to the next.
public sealed class MapLevelLine : Component
{
    const float TipsFromStart = 50;

    [Authored] readonly Line line = null!;
    [Authored] readonly Text _TipsText = null!;

    /// By the name of the scene. All others have the line's own.
    [Authored] readonly Dictionary<string, Color> levelSceneColor = [];

    /// Leaves and arrives level, so that all strokes together are one road.
    public void setStartEndPos(Vector2 start, Vector2 end)
    {
        Vector2 at(float part) => Vector2.Lerp(start, end, part) with { Y = float.Lerp(start.Y, end.Y, part * part * (3 - 2 * part)) };
        line.SetPoints(start, at(.25f), at(.5f), at(.75f), end);
        _TipsText.Object.LocalPosition = new(start + Vector2.Normalize(end - start) * TipsFromStart, 0);
    }

    public void setColor(string sceneName)
    {
        if (levelSceneColor.TryGetValue(sceneName, out var color)) line.Tint = color;
    }

    public void SetLineTips(string text) => _TipsText.Words = text;
}
