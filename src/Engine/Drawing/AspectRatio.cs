namespace Vorlane.Engine;

/// <summary>
/// Limits the aspect ratio of the game. Wider windows show more of the world, but only up to a limit; beyond the limits there are
/// empty bars.
/// </summary>
public static class AspectRatio
{
    const float Narrowest = 4 / 3f, Widest = 2.4f;

    /// <summary>Returns the part of a window that the game fills, centred and in pixels.</summary>
    public static Rect GetGameArea(int width, int height)
    {
        int max = (int)MathF.Round(height * Widest), min = (int)MathF.Round(width / Narrowest);
        int across = Math.Min(width, max), up = Math.Min(height, min);
        return new((width - across) / 2, (height - up) / 2, across, up);
    }
}
