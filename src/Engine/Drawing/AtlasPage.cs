namespace Vorlane.Engine;

/// <summary>One page of the texture atlas, the texture that holds the game's images.</summary>
sealed class AtlasPage(int number)
{
    /// <summary>Width and height of a page in pixels.</summary>
    public const int Size = 2048;

    /// <summary>Clear pixels on each side of an image. Wide enough to keep neighbours apart in the smallest mipmap level.</summary>
    public const int Border = OpacityGrid.Size;

    /// <summary>Longest side that an image may have, in pixels.</summary>
    public const int MaxImageSize = Size - 2 * Border;

    readonly AtlasPacker packer = new(Size / Border);

    /// <summary>All images whose pixels are on this page.</summary>
    public List<AtlasImage> Images { get; } = [];

    /// <summary>True if the page is never cleared, because it holds the white region, which can't be read again from a file.</summary>
    public bool IsPermanent { get; set; }

    /// <summary>True if the page holds images that were needed only once, to render a painting that is kept. It may be cleared at any time.</summary>
    public bool IsTemporary { get; set; }

    /// <summary>Number of the scene in which an image on this page was last drawn or prefetched.</summary>
    public int LastScene { get; set; }

    /// <summary>Packs and uploads an image. Its clear border erases what was there before. Returns null if there is no room.</summary>
    public TextureRegion? Add(IRenderer renderer, Texture texture, DecodedImage image)
    {
        var (width, height) = (image.Width, image.Height);
        if (packer.TryReserve(image.Cells) is not var (column, row)) return null;
        var (x, y) = (column * Border, row * Border);
        renderer.Upload(texture, number, x, y, image.PaddedWidth, image.PaddedHeight, image.Pixels);
        const float scale = 1f / Size;
        float left = (x + Border) * scale, top = (y + Border) * scale;
        return new(left, top, left + width * scale, top + height * scale, number);
    }

    /// <summary>Returns what part of the page, from 0 to 1, is filled by images that meet the condition.</summary>
    public float FractionWith(Func<AtlasImage, bool> isSuch) => Images.Where(isSuch).Sum(static image => image.PartOfPage);

    /// <summary>
    /// Returns the room that a side of an image needs on the page: its length in pixels with the border on both sides, rounded up
    /// to whole cells.
    /// </summary>
    public static int PaddedLength(int length) => (length + 3 * Border - 1) / Border * Border;

    /// <summary>Removes all images. Those that are drawn later are read again.</summary>
    public void Clear()
    {
        foreach (var image in Images) image.Page = null;
        Images.Clear();
        packer.Clear();
        LastScene = int.MinValue;
    }
}
