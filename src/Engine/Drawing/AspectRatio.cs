namespace Vorlane.Engine;

/// <summary>
/// Keeps the aspect ratio of the game between 4:3 and 2.4:1. In a wider or narrower window, bars remain beside the game, or above
/// and below it.
/// </summary>
public static class AspectRatio
{
    const float Narrowest = 4 / 3f, Widest = 2.4f;

    /// <summary>
    /// Returns the part of a window that the game fills: a centred rectangle in pixels, between 4:3 and 2.4:1. width and height:
    /// size of the window in pixels.
    /// </summary>
    public static Rect GetGameArea(int width, int height)
    {
        int max = (int)MathF.Round(height * Widest), min = (int)MathF.Round(width / Narrowest);
        int across = Math.Min(width, max), up = Math.Min(height, min);
        return new((width - across) / 2, (height - up) / 2, across, up);
    }
}
