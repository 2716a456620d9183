namespace Vorlane.Engine;

/// The shape of the picture. Wider windows show more of the world, but only between these two: beyond them bars stay free.
public static class Format
{
    const float Narrowest = 4 / 3f, Widest = 2.4f;

    /// The part of a window, in pixels, that the picture fills.
    public static Area Within(int width, int height)
    {
        int most = (int)MathF.Round(height * Widest), least = (int)MathF.Round(width / Narrowest);
        int across = Math.Min(width, most), up = Math.Min(height, least);
        return new((width - across) / 2, (height - up) / 2, across, up);
    }
}
