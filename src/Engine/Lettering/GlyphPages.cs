/*
 * Packs letters left to right in rows, opening a new page when a row would pass the bottom.
 */
namespace Vorlane.Engine;

/// The texture on which all letters lie that have been painted so far.
sealed class GlyphPages(IRenderer renderer)
{
    const int Size = 1024;

    int page, x, y, rowHeight;

    public Texture Texture => field ??= renderer.CreateTexture(Size, Size, 1, TextureUse.Glyphs);

    public Region Add(ReadOnlySpan<uint> pixels, int width, int height)
    {
        if (x + width > Size) (x, y, rowHeight) = (0, y + rowHeight + 1, 0);
        // Checked after the row break, which moves y: at 990, a letter 40 high passes 1024.
        if (y + height > Size)
        {
            // Pages count from 0, so moving to page 1 asks for 2.
            renderer.Grow(Texture, ++page + 1);
            (x, y, rowHeight) = (0, 0, 0);
        }
        renderer.Upload(Texture, page, x, y, width, height, pixels);
        const float scale = 1f / Size;
        var region = new Region(x * scale, y * scale, (x + width) * scale, (y + height) * scale, page);
        x += width + 1;
        rowHeight = Math.Max(rowHeight, height);
        return region;
    }
}
