namespace Vorlane.Engine;

/// <summary>One page of the texture atlas, the texture that holds the game's images. number: index of the page in that texture.</summary>
sealed class AtlasPage(int number)
{
    /// <summary>Width and height of a page in pixels.</summary>
    public const int Size = 2048;

    /// <summary>
    /// Width in pixels of the transparent border on each side of an image. It keeps neighbours apart even in the smallest mipmap
    /// level.
    /// </summary>
    public const int Border = OpacityGrid.Size;

    /// <summary>Longest side that an image may have, in pixels.</summary>
    public const int MaxImageSize = Size - 2 * Border;

    readonly AtlasPacker packer = new(Size / Border);

    /// <summary>All images whose pixels are on this page.</summary>
    public List<AtlasImage> Images { get; } = [];

    /// <summary>
    /// If true, the page isn't cleared to make room for other images. It holds <see cref="TextureAtlas.White"/>, which can't be
    /// read again from a file.
    /// </summary>
    public bool IsPermanent { get; set; }

    /// <summary>
    /// True if the images on this page were needed only once, to render another texture. The page may be cleared at any time. See
    /// <see cref="TextureAtlas.UsesTemporaryPages"/>.
    /// </summary>
    public bool IsTemporary { get; set; }

    /// <summary>
    /// Number of the scene in which an image on this page was last drawn or prefetched: a value of
    /// <see cref="TextureAtlas.SceneNumber"/>.
    /// </summary>
    public int LastScene { get; set; }

    /// <summary>
    /// Finds room for an image on this page and uploads its pixels. texture: that of the atlas. Returns the region of the texture
    /// that shows the image without its border, or null if there is no room. The caller has to add the image to
    /// <see cref="Images"/>.
    /// </summary>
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

    /// <summary>
    /// Returns what part of the page, from 0 to 1, is covered by those images for which the function returns true. Their borders
    /// don't count.
    /// </summary>
    public float FractionFilledBy(Func<AtlasImage, bool> condition) => Images.Where(condition).Sum(static image => image.PartOfPage);

    /// <summary>
    /// Returns the room that a side of an image needs on the page: its length in pixels with the border on both sides, rounded up
    /// to a multiple of <see cref="Border"/>.
    /// </summary>
    public static int PaddedLength(int length) => (length + 3 * Border - 1) / Border * Border;

    /// <summary>Removes all images from the page. Their pixels are read again when they are next drawn.</summary>
    public void Clear()
    {
        foreach (var image in Images) image.Page = null;
        Images.Clear();
        packer.Clear();
        LastScene = int.MinValue;
    }
}
