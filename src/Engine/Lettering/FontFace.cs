using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace Vorlane.Engine;

/// <summary>
/// Measures and draws the letters of one font. Each letter is rendered when it is first needed, at the exact size in pixels at
/// which it appears, so that all stay sharp.
/// </summary>
public sealed unsafe class FontFace
{
    /// <summary>Greatest size in pixels at which letters are rendered. Larger ones are scaled up.</summary>
    internal const int MaxPixels = 600;

    // Corner is the lower left one, relative to the pen's position on the baseline. Both are in pixels.
    readonly record struct Glyph(TextureRegion Region, Vector2 Corner, Vector2 Size);

    readonly GlyphAtlas pages;
    readonly stbtt_fontinfo? font;
    readonly FontFace? fallback; // draws the characters that this font lacks
    readonly bool isBrushed;
    readonly Dictionary<(int Character, int Pixels), Glyph> glyphs = [];

    internal FontFace(byte[]? file, GlyphAtlas pages, FontFace? fallbackFont, bool isBrushed)
    {
        if (file is not null) font = CreateFont(file, 0);
        (this.pages, fallback, this.isBrushed) = (pages, fallbackFont, isBrushed);
    }

    /// <summary>Returns true if the font itself has this character. Others are drawn with the default font.</summary>
    public bool Has(Rune character) => font is not null && stbtt_FindGlyphIndex(font, character.Value) != 0;

    // Returns whether the fallback font must draw this character.
    bool NeedsFallback(Rune character) => fallback is not null && !Has(character);

    /// <summary>Returns the distance from this character to the next one, as a multiple of the font's size.</summary>
    public float Advance(Rune character)
    {
        if (NeedsFallback(character)) return fallback!.Advance(character);
        if (font is null) return 0;
        int advance, bearing;
        stbtt_GetCodepointHMetrics(font, character.Value, &advance, &bearing);
        return advance * stbtt_ScaleForMappingEmToPixels(font, 1);
    }

    /// <summary>
    /// Returns how far the strokes of a character reach below and above the baseline, as multiples of the font's size. Low is
    /// negative below the baseline.
    /// </summary>
    public (float Low, float High) GetVerticalExtent(Rune character)
    {
        if (NeedsFallback(character)) return fallback!.GetVerticalExtent(character);
        int left, bottom, right, top;
        if (font is null || stbtt_GetCodepointBox(font, character.Value, &left, &bottom, &right, &top) == 0) return default;
        float scale = stbtt_ScaleForMappingEmToPixels(font, 1);
        return (bottom * scale, top * scale);
    }

    /// <summary>Returns the width of a text without line breaks, in the same unit as size.</summary>
    public float Measure(ReadOnlySpan<char> text, float size)
    {
        float width = 0;
        foreach (var character in text.EnumerateRunes()) width += Advance(character) * size;
        return width;
    }

    /// <summary>
    /// Draws a text on one line into a view that is measured in pixels. position: where its baseline starts. pixels: size of the
    /// letters.
    /// </summary>
    public void Draw(Batch batch, ReadOnlySpan<char> text, Vector2 position, int pixels)
    {
        batch.Use(new RenderState(Texture));
        foreach (var character in text.EnumerateRunes())
        {
            Draw(batch, character, pixels, Matrix3x2.CreateTranslation(MathF.Round(position.X), MathF.Round(position.Y)));
            position.X += Advance(character) * pixels;
        }
    }

    /// <summary>The texture that holds the rendered letters of all fonts.</summary>
    public Texture Texture => pages.Texture;

    /// <summary>
    /// Draws one letter. Call <see cref="Batch.Use"/> with <see cref="Texture"/> before. pixels: size of the letter. transform:
    /// converts pixels, counted from the left end of the letter's baseline, to the world.
    /// </summary>
    internal void Draw(Batch batch, Rune character, int pixels, in Matrix3x2 transform)
    {
        var glyph = Find(character, pixels);
        if (glyph.Size.X > 0) batch.Quad(glyph.Region, transform, glyph.Corner, glyph.Corner + glyph.Size);
    }

    Glyph Find(Rune character, int pixels)
    {
        if (glyphs.TryGetValue((character.Value, pixels), out var glyph)) return glyph;
        return glyphs[(character.Value, pixels)] = NeedsFallback(character) ? fallback!.Find(character, pixels) : Paint(character.Value, pixels);
    }

    /// <summary>Forgets all rendered letters, because their texture was cleared. They are rendered again when they are next drawn.</summary>
    internal void ClearGlyphs() => glyphs.Clear();

    Glyph Paint(int character, int pixels)
    {
        if (font is null) return default;
        var letter = GlyphBitmap.Render(font, character, pixels);
        if (letter.Coverage.Length == 0) return default;
        if (isBrushed) BrushGrain.Apply(letter.Coverage, letter.Width, character, pixels);
        var region = pages.Add(letter.Coverage, letter.Width, letter.Height);
        return new(region, new(letter.Left, -letter.Top - letter.Height), new(letter.Width, letter.Height));
    }
}
