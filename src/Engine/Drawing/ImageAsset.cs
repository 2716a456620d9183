namespace Vorlane.Engine;

/// <summary>Refers to an image of the game's content by its key: pictures/KEY.json describes its size, pictures/KEY.png holds its pixels.</summary>
public sealed class ImageAsset(string key) : Asset(key)
{
    /// <summary>The folder "pictures".</summary>
    public override string Folder => "pictures";

    /// <summary>The word "image", for error messages.</summary>
    protected override string Noun => "image";

    /// <summary>The image itself, in the texture atlas. Its pixels are read when it is first drawn.</summary>
    public AtlasImage Image => field ??= App.Current.Graphics.Atlas[Key];
}

/// <summary>
/// An image of the texture atlas, which holds the images of the game. Its pixels are read when it is first drawn, unless they
/// have been prefetched. size: in world units. pivot: the point that is drawn at the object's position, in world units from the
/// lower left corner. ends: size of the parts at the borders that keep their shape when the image is stretched, in world units.
/// </summary>
public sealed class AtlasImage(TextureAtlas atlas, string key, Vector2 size, Vector2 pivot, Vector2 ends)
{
    TextureRegion region;
    TightMesh? outline; // null for a small image

    /// <summary>Path of the image's files below pictures/, without the extension.</summary>
    public string Key => key;

    /// <summary>The texture of the whole atlas.</summary>
    public Texture Texture => atlas.Texture;

    /// <summary>Width and height in world units.</summary>
    public Vector2 Size => size;

    /// <summary>
    /// The pivot: the point of the image that is drawn at the object's position. In world units from the lower left corner of the
    /// image.
    /// </summary>
    public Vector2 Pivot => pivot;

    /// <summary>
    /// Size of the image's ends, in world units. When an element of the interface stretches the image, the ends keep their shape,
    /// as in a nine-slice sprite. X: width of the left end, and also of the right one. Y: height of the upper end, and also of
    /// the lower one. 0 if there are none.
    /// </summary>
    public Vector2 Ends => ends;

    /// <summary>
    /// Where the image is in the atlas now. Read it again for each frame, because images can move. Reading it marks the image as
    /// drawn in this frame, and loads its pixels if necessary.
    /// </summary>
    public TextureRegion Region
    {
        get
        {
            if (Page is null) atlas.Load(this);
            LastScene = Page!.LastScene = atlas.SceneNumber;
            LastFrame = atlas.FrameNumber;
            return region;
        }
    }

    /// <summary>
    /// Draws the image. Call <see cref="Batch.Use"/> with <see cref="Texture"/> before. transform: from the image's own space, in
    /// world units with the pivot at (0, 0), to the world. Transparent corners of a large image are left out.
    /// </summary>
    public void Draw(Batch batch, in Matrix3x2 transform)
    {
        var region = Region;
        outline ??= TightMesh.Create(Cells, default, new Vector2(region.Right - region.Left, region.Bottom - region.Top) * AtlasPage.Size);
        if (outline is null) batch.Quad(region, transform, -pivot, size - pivot);
        else outline.Draw(batch, region, transform, -pivot, size);
    }

    /// <summary>The page of the atlas that holds the image. Null until its pixels have been read, and again after the page was cleared.</summary>
    internal AtlasPage? Page { get; set; }

    /// <summary>
    /// Number of the scene in which the image was last drawn, or -1 if it never was. Equals
    /// <see cref="TextureAtlas.SceneNumber"/> once the present scene has drawn the image.
    /// </summary>
    internal int LastScene { get; private set; } = -1;

    /// <summary>Number of the rendered frame in which the image was last drawn.</summary>
    internal int LastFrame { get; private set; } = int.MinValue;

    /// <summary>What part of an atlas page the image fills, from 0 to 1. 0 before its pixels have been read.</summary>
    internal float PartOfPage => (region.Right - region.Left) * (region.Bottom - region.Top);

    /// <summary>
    /// Tells which parts of the image are completely transparent, and which completely opaque. Null until its pixels have been
    /// read.
    /// </summary>
    internal OpacityGrid? Cells { get; set; }

    /// <summary>Stores on which page and in which region of the atlas the image has been uploaded, and which parts of it are transparent.</summary>
    internal void SetRegion((AtlasPage Page, TextureRegion Region) location, DecodedImage image)
    {
        (Page, region) = location;
        Page.Images.Add(this);
        Page.LastScene = atlas.SceneNumber; // keeps the page until the image is drawn
        Cells = image.Cells;
    }
}
