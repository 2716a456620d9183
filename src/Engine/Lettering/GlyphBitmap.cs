using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Engine;

/// <summary>
/// A rendered letter: how much of each pixel it covers, from 0 to 255. Left and Top are the offset from the pen to the upper left corner, with y
/// downwards.
/// </summary>
public readonly record struct GlyphBitmap(byte[] Coverage, int Left, int Top, int Width, int Height)
{
    /// <summary>Renders a character of a font at a size in pixels.</summary>
    public static unsafe GlyphBitmap Of(stbtt_fontinfo font, int character, int pixels)
    {
        float scale = stbtt_ScaleForMappingEmToPixels(font, pixels);
        int left, top, right, bottom;
        stbtt_GetCodepointBitmapBox(font, character, scale, scale, &left, &top, &right, &bottom);
        var (width, height) = (Math.Max(0, right - left), Math.Max(0, bottom - top));
        var coverage = new byte[width * height];
        fixed (byte* data = coverage)
            if (coverage.Length > 0) stbtt_MakeCodepointBitmap(font, data, width, height, width, scale, scale, character);
        return new(coverage, left, top, width, height);
    }
}
