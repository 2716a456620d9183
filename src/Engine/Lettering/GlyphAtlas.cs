namespace Vorlane.Engine;

/// <summary>The texture that holds all rendered letters. Letters are packed in rows, and pages are added to the texture as needed.</summary>
sealed class GlyphAtlas(IRenderer renderer)
{
    const int Size = 1024;

    // If more layers than this are in use, the texture is cleared before the next frame. A single frame may still need more.
    const int MaxPages = 8;

    int page, x, y, rowHeight;

    /// <summary>The texture itself.</summary>
    public Texture Texture => field ??= renderer.CreateTexture(Size, Size, 1, TextureUse.Glyphs);

    /// <summary>True if so many pages are in use that the texture should be cleared before the next frame.</summary>
    public bool IsFull => page >= MaxPages;

    /// <summary>Frees the room of all letters. The fonts must forget the letters, too: see <see cref="FontFace.ClearGlyphs"/>.</summary>
    public void Clear() => (page, x, y, rowHeight) = (0, 0, 0, 0);

    /// <summary>
    /// Adds a rendered letter and returns the region of the texture that shows it. coverage: how much of each pixel the letter
    /// covers, from 0 to 255. width and height: size of the letter in pixels.
    /// </summary>
    public TextureRegion Add(ReadOnlySpan<byte> coverage, int width, int height)
    {
        int across = width + 2, down = height + 2;
        if (x + across > Size) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + down > Size)
        {
            (x, y, rowHeight) = (0, 0, 0);
            if (++page == Texture.Pages) renderer.Grow(Texture, page + 1);
        }
        var pixels = new uint[across * down];
        for (int i = 0; i < coverage.Length; i++) pixels[(i / width + 1) * across + i % width + 1] = coverage[i] * 0x01010101u;
        renderer.Upload(Texture, page, x, y, across, down, pixels);
        const float scale = 1f / Size;
        float left = (x + 1) * scale, top = (y + 1) * scale;
        x += across;
        rowHeight = Math.Max(rowHeight, down);
        return new(left, top, left + width * scale, top + height * scale, page);
    }
}
