namespace Vorlane.Engine;

/// <summary>
/// How an image appears as its amount grows from 0 to 1: from one side, or clockwise from the top (Around). Whole shows all of
/// it, whatever the amount.
/// </summary>
public enum ImageFill { Whole, FromLeft, FromRight, FromBottom, Around }

/// <summary>
/// An image that fills its box. If the image has ends that keep their shape, such as a brush stroke or a scroll, only its middle
/// is stretched.
/// </summary>
public sealed class Image : Drawable, IHitTestable
{
    // How much the middle of a short stroke may be compressed. The rest of it is left out.
    const float MaxCompression = 1.3f;

    /// <summary>
    /// The image. If null, the box is filled with a plain colour, or with what the material's shader draws. That shader gets
    /// positions within the box, from 0 to 1.
    /// </summary>
    [Authored(Main = true)] public ImageAsset? Picture;

    /// <summary>
    /// How a part of the image is shown, as in a progress bar: from one side, or clockwise around the centre.
    /// <see cref="Amount"/> says how much is shown. Whole always shows the whole image.
    /// </summary>
    [Authored] public ImageFill Fill;

    /// <summary>How much of the image is shown, from 0 to 1. Ignored if Fill is Whole.</summary>
    [Authored] public float Amount = 1;

    /// <summary>If true, the image keeps its aspect ratio and is as large as fits into the box.</summary>
    [Authored] public bool KeepsShape;

    /// <summary>If true, pointers over the image don't reach what lies behind it.</summary>
    [Authored] public bool Catches;

    bool IHitTestable.IsHit(Vector2 point) => Catches && Get<Box>() is { } box && box.Contains(point);

    public override Rect Bounds => Rect.Around(Object.World, Area.Min, Area.Size);

    // The rectangle that is drawn, in local space.
    Rect Area
    {
        get
        {
            var painted = Picture?.Image;
            var area = Get<Box>()?.Area ?? Rect.Around(default, painted?.Size ?? Vector2.One);
            if (!KeepsShape || painted is null) return area;
            var scale = area.Size / painted.Size;
            return Rect.Around(area.Center, painted.Size * Math.Min(scale.X, scale.Y));
        }
    }

    public override void Draw(Batch batch)
    {
        if (Tint.A == 0) return; // an invisible fill of the whole screen would take as long as a visible one
        var atlas = App.Current.Graphics.Atlas;
        batch.Use(GetRenderState(atlas.Texture));
        batch.Tint = Tint;
        var region = Picture?.Image.Region ?? (Material is null ? atlas.White : TextureRegion.Whole);
        if (Fill == ImageFill.Around) DrawAround(batch, region, Area);
        else if (Fill != ImageFill.Whole) DrawPart(batch, region, Area);
        else if (Picture is { Image: { Ends: var ends } painted } && ends != default) DrawStretched(batch, painted, region, Area);
        else batch.Quad(region, Object.World, Area.Min, Area.Max);
    }

    void DrawPart(Batch batch, in TextureRegion region, Rect area)
    {
        float amount = Math.Clamp(Amount, 0, 1);
        var (low, high) = Fill switch
        {
            ImageFill.FromLeft => (Vector2.Zero, new Vector2(amount, 1)),
            ImageFill.FromRight => (new Vector2(1 - amount, 0), Vector2.One),
            _ => (Vector2.Zero, new Vector2(1, amount)),
        };
        batch.Quad(region.SubRegion(new(low.X, 1 - high.Y, high.X, 1 - low.Y)), Object.World, area.Min + area.Size * low,
            area.Min + area.Size * high);
    }

    // Draws the image clockwise from the top, in triangles that end at the corners.
    void DrawAround(Batch batch, TextureRegion region, Rect area)
    {
        batch.Page = region.Page;
        float from = 0;
        foreach (float corner in (ReadOnlySpan<float>)[.125f, .375f, .625f, .875f, 1])
        {
            float to = Math.Min(corner, Amount);
            if (to <= from) break;
            batch.Quad(At(new(.5f)), At(OnBorder(from)), At(OnBorder(to)), At(OnBorder(to)));
            from = to;
        }

        QuadCorner At(Vector2 part) => new(Object.ToWorld(area.Min + area.Size * part), region.At(part.X, 1 - part.Y));
    }

    // Returns where a ray from the centre of a unit square leaves it.
    static Vector2 OnBorder(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(.5f) + new Vector2(sin, cos) / Math.Max(MathF.Abs(sin), MathF.Abs(cos)) / 2;
    }

    // ---- stretched

    /// <summary>A section of the box, and the section of the image that is shown there.</summary>
    readonly record struct Piece(float From, float To, float PartFrom, float PartTo);

    void DrawStretched(Batch batch, AtlasImage painted, in TextureRegion region, Rect area)
    {
        Span<Piece> columns = stackalloc Piece[3], rows = stackalloc Piece[3];
        columns = columns[..Cut(area.Width, painted.Size.X, painted.Ends.X, area.Height / painted.Size.Y, columns)];
        rows = rows[..Cut(area.Height, painted.Size.Y, painted.Ends.Y, 1, rows)];
        foreach (var row in rows)
            foreach (var column in columns)
            {
                var part = region.SubRegion(new(column.PartFrom, 1 - row.PartTo, column.PartTo, 1 - row.PartFrom));
                batch.Quad(part, Object.World, area.Min + new Vector2(column.From, row.From), area.Min + new Vector2(column.To, row.To));
            }
    }

    // Divides a length into end, middle and end. Strokes that are drawn thinner have shorter ends. A short stroke keeps some of its
    // middle, because a seam would show where two ends meet.
    static int Cut(float length, float size, float end, float scale, Span<Piece> pieces)
    {
        if (end == 0)
        {
            pieces[0] = new(0, length, 0, 1);
            return 1;
        }
        scale = Math.Min(scale, 1);
        float shown = Math.Min(end * scale, length * .3f), first = end / size, last = 1 - first;
        float middle = Math.Min(last - first, (length - 2 * shown) / scale / size * MaxCompression);
        pieces[0] = new(0, shown, 0, first);
        pieces[1] = new(shown, length - shown, last - middle, last); // the wet beginning of a stroke is left out first, where nobody notices
        pieces[2] = new(length - shown, length, last, 1);
        return 3;
    }
}
