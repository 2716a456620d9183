using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Engine;

/// <summary>
/// A rendered letter. Coverage says how much of each pixel the letter covers, from 0 to 255, the top row first; it is empty for a
/// space. Left and Top: where its upper left corner lies, in pixels to the right of and below the start of the baseline. Top is
/// usually negative, because letters stand on the baseline.
/// </summary>
public readonly record struct GlyphBitmap(byte[] Coverage, int Left, int Top, int Width, int Height)
{
    /// <summary>Renders a character of a font. character: its Unicode number. pixels: size of the font.</summary>
    public static unsafe GlyphBitmap Render(stbtt_fontinfo font, int character, int pixels)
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
