namespace Vorlane;

/// <summary>A brush stroke on the map that connects two levels.</summary>
public sealed class MapLevelLine : Component
{
    // Distance between the start of the line and its text, in units.
    const float TipsFromStart = 50;

    [Authored] readonly Line line = null!;
    [Authored] readonly Text _TipsText = null!;

    /// <summary>Colours by the name of the scene. Other scenes keep the authored colour.</summary>
    [Authored] readonly Dictionary<string, Color> levelSceneColor = [];

    /// <summary>
    /// Draws the line between two positions on the map, in units of the interface. The line begins and ends horizontally, so that
    /// all lines together look like one road.
    /// </summary>
    public void setStartEndPos(Vector2 start, Vector2 end)
    {
        Vector2 at(float part) => Vector2.Lerp(start, end, part) with { Y = float.Lerp(start.Y, end.Y, part * part * (3 - 2 * part)) };
        line.SetPoints(start, at(.25f), at(.5f), at(.75f), end);
        _TipsText.Object.LocalPosition = new(start + Vector2.Normalize(end - start) * TipsFromStart, 0);
    }

    /// <summary>Gives the line the colour that content defines for the scene with this name. Changes nothing if there is none.</summary>
    public void setColor(string sceneName)
    {
        if (levelSceneColor.TryGetValue(sceneName, out var color)) line.Tint = color;
    }

    /// <summary>Sets the text beside the line.</summary>
    public void SetLineTips(string text) => _TipsText.Words = text;
}
