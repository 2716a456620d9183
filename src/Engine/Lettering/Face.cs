using System.Text;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Engine;

/// The letters of one font. Each is painted when first needed, at the exact size in pixels in which it is shown: so all stay sharp.
public sealed unsafe class Face
{
    /// In pixels, from the pen's place on the baseline to the lower left corner.
    readonly record struct Glyph(Region Region, Vector2 Corner, Vector2 Size, float Advance);

    readonly GlyphPages pages;
    readonly stbtt_fontinfo? font;
    readonly Face? substitute; // draws the characters that this one lacks
    readonly Dictionary<(int Character, int Pixels), Glyph> glyphs = [];

    internal Face(byte[]? file, GlyphPages pages, Face? substitute)
    {
        if (file is not null) font = CreateFont(file, 0);
        (this.pages, this.substitute) = (pages, substitute);
    }

    public bool Has(Rune character) => font is not null && stbtt_FindGlyphIndex(font, character.Value) != 0;

    /// The width in pixels.
    public float Measure(ReadOnlySpan<char> text, int pixels)
    {
        float width = 0;
        foreach (var character in text.EnumerateRunes()) width += Find(character, pixels).Advance;
        return width;
    }

    /// Writes along a baseline that begins at the place. unit: the size of a pixel in the units of what the batch sees.
    public void Draw(Batch batch, ReadOnlySpan<char> text, Vector2 place, int pixels, float unit = 1)
    {
        batch.Use(new Look(pages.Texture));
        foreach (var character in text.EnumerateRunes())
        {
            var glyph = Find(character, pixels);
            var corner = place + glyph.Corner * unit;
            if (glyph.Size.X > 0) batch.Quad(glyph.Region, new Area(corner.X, corner.Y, glyph.Size.X * unit, glyph.Size.Y * unit));
            place.X += glyph.Advance * unit;
        }
    }

    Glyph Find(Rune character, int pixels)
    {
        if (glyphs.TryGetValue((character.Value, pixels), out var glyph)) return glyph;
        return glyphs[(character.Value, pixels)] = Has(character) || substitute is null ? Paint(character.Value, pixels) : substitute.Find(character, pixels);
    }

    /// Advances are whole pixels too: else letters would have to be painted between them, and blur.
    Glyph Paint(int character, int pixels)
    {
        if (font is null) return default;
        float scale = stbtt_ScaleForMappingEmToPixels(font, pixels);
        int left, top, right, bottom, advance, bearing;
        stbtt_GetCodepointBitmapBox(font, character, scale, scale, &left, &top, &right, &bottom);
        stbtt_GetCodepointHMetrics(font, character, &advance, &bearing);
        var (width, height) = (right - left, bottom - top);
        return new(Bake(character, scale, width, height), new(left, -bottom), new(width, height), MathF.Round(advance * scale));
    }

    Region Bake(int character, float scale, int width, int height)
    {
        if (width <= 0 || height <= 0) return default;
        var coverage = new byte[width * height];
        fixed (byte* data = coverage) stbtt_MakeCodepointBitmap(font, data, width, height, width, scale, scale, character);
        return pages.Add(Array.ConvertAll(coverage, ink => ink * 0x01010101u), width, height);
    }
}
