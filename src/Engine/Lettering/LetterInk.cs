using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Engine;

/// One letter of a font in black on nothing: how much of each pixel it covers, and where its left upper corner lies from the pen, y downwards.
public readonly record struct LetterInk(byte[] Coverage, int Left, int Top, int Width, int Height)
{
    public static unsafe LetterInk Of(stbtt_fontinfo font, int character, int pixels)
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
