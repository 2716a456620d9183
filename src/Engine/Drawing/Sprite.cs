namespace Vorlane.Engine;

/// <summary>Draws an image at the object's position.</summary>
public sealed class Sprite : Drawable
{
    /// <summary>The image that is drawn.</summary>
    [Authored(Main = true)] public ImageAsset Picture = null!;

    /// <summary>Width and height to which the image is stretched, in units of the object. Null for the image's own size.</summary>
    [Authored] public Vector2? Size;

    /// <summary>FlipX mirrors the image from left to right, FlipY from top to bottom. Its pivot stays at the object's position.</summary>
    [Authored] public bool FlipX, FlipY;

    /// <summary>Colour that covers the image, for flashes: at an alpha of 0 not at all, at 1 completely.</summary>
    public Color Fill { get; set; } = Color.Clear;

    /// <summary>
    /// Largest x, in the object's local space, up to which the sprite is drawn. Hides the part of a blade that is stuck in
    /// something. Infinite by default.
    /// </summary>
    public float MaxVisibleX { get; set; } = float.PositiveInfinity;

    public override Rect Bounds
    {
        get
        {
            var (low, size) = Extent(Picture.Image);
            return Rect.Around(Object.World, low, size);
        }
    }

    public override void Draw(Batch batch) => DrawAt(batch, Object.World, Tint);

    /// <summary>Draws the sprite with another transform and tint than its own, for example as an afterimage.</summary>
    public void DrawAt(Batch batch, in Matrix3x2 world, Color tint)
    {
        var painted = Picture.Image;
        var (low, size) = Extent(painted);
        float seen = Math.Min((MaxVisibleX + painted.Pivot.X) / painted.Size.X, 1);
        batch.Use(GetRenderState(painted.Texture));
        (batch.Tint, batch.Fill) = (tint, Fill);
        batch.Quad(painted.Region.SubRegion(new(0, 0, seen, 1)), world, low, low + size with { X = size.X * seen });
    }

    // Returns the image's rectangle in local space. Mirroring makes its size negative.
    (Vector2 Low, Vector2 Size) Extent(AtlasImage painted)
    {
        if (Size is null && !FlipX && !FlipY) return (-painted.Pivot, painted.Size);
        var scale = new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1);
        if (Size is { } size) scale *= size / painted.Size;
        return (-painted.Pivot * scale, painted.Size * scale);
    }

    /// <summary>Sets the values that make the shader "effects" draw only where this sprite is opaque.</summary>
    internal void WriteMask(ShaderValues values)
    {
        var painted = Picture.Image;
        var (low, size) = Extent(painted);
        Matrix3x2.Invert(Matrix3x2.CreateScale(size) * Matrix3x2.CreateTranslation(low) * Object.World, out var back);
        values.Set("maskAlong", new Vector4(back.M11, back.M21, back.M31, 0));
        values.Set("maskAcross", new Vector4(-back.M12, -back.M22, 1 - back.M32, 0)); // images have their top row first
        var region = painted.Region;
        values.Set("maskRegion", new Vector4(region.Left, region.Top, region.Right, region.Bottom));
        values.Set("maskPage", region.Page);
    }
}
