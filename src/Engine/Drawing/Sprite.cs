namespace Vorlane.Engine;

/// A picture that stands on its object's place.
public sealed class Sprite : Drawable
{
    [Authored(Main = true)] public Picture Picture = null!;

    /// In world units; left out, it is as large as it was painted.
    [Authored] public Vector2? Size;

    /// Mirrored about the point it stands on.
    [Authored] public bool FlipX, FlipY;

    /// Covers its own colours as far as its opacity says.
    public Color Fill { get; set; } = Color.Clear;

    /// What lies to the right of this, in its own space, is inside something else and isn't seen.
    public float SeenTo { get; set; } = float.PositiveInfinity;

    public override Area Bounds
    {
        get
        {
            var (low, size) = Extent(Picture.Painted);
            return Area.Around(Object.World, low, size);
        }
    }

    public override void Draw(Batch batch) => DrawAt(batch, Object.World, Tint);

    /// The same picture elsewhere, or as it was before.
    public void DrawAt(Batch batch, in Matrix3x2 world, Color tint)
    {
        var painted = Picture.Painted;
        var (low, size) = Extent(painted);
        float seen = Math.Min((SeenTo + painted.Foot.X) / painted.Size.X, 1);
        batch.Use(LookOf(painted.Texture));
        (batch.Tint, batch.Fill) = (tint, Fill);
        batch.Quad(painted.Region.Inside(new(0, 0, seen, 1)), world, low, low + size with { X = size.X * seen });
    }

    /// In its own space. Mirroring makes the size negative.
    (Vector2 Low, Vector2 Size) Extent(Painted painted)
    {
        if (Size is null && !FlipX && !FlipY) return (-painted.Foot, painted.Size);
        var scale = new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1);
        if (Size is { } size) scale *= size / painted.Size;
        return (-painted.Foot * scale, painted.Size * scale);
    }

    /// Tells a shader where in the world this picture lies.
    internal void WriteMask(Values values)
    {
        var painted = Picture.Painted;
        var (low, size) = Extent(painted);
        Matrix3x2.Invert(Matrix3x2.CreateScale(size) * Matrix3x2.CreateTranslation(low) * Object.World, out var back);
        values.Set("maskAlong", new Vector4(back.M11, back.M21, back.M31, 0));
        values.Set("maskAcross", new Vector4(-back.M12, -back.M22, 1 - back.M32, 0)); // pictures have their top row first
        var region = painted.Region;
        values.Set("maskRegion", new Vector4(region.Left, region.Top, region.Right, region.Bottom));
        values.Set("maskPage", region.Page);
    }
}
