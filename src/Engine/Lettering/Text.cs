namespace Vorlane.Engine;

/// Words, in the interface and in the world. They may carry tags: see Markup.
public sealed class Text : Drawable, IFitted, ICatching
{
    /// Letters that grow are painted anew when they are seen this much larger.
    const float MostSpread = 1.25f;

    [Authored(Main = true)] public string Words = "";
    [Authored] public Font Font = new("kai");
    [Authored] public float Size = 32;

    /// The least size that tags can give to a letter.
    [Authored] public float LeastSize;

    [Authored] public float LineHeight = 1.6f;

    /// The free room between letters.
    [Authored] public float Spacing;

    /// From top to bottom, as titles and seals are written.
    [Authored] public bool Column;

    /// Where in its box it stands; by itself where the box is held.
    [Authored] public BoxAnchor? Align;

    /// What looks like a tag is written as it stands: for what players write themselves.
    [Authored] public bool Plain;

    /// Lines end at the box's border.
    [Authored] public bool Wraps = true;

    readonly Typesetter setter = new();
    float seenScale, paintedScale; // in pixels for each unit

    public Text() => Tint = Color.Ink;

    /// The room that the words take, where lines break at the box's border.
    public Vector2 Extent => Set().Extent;

    public override Area Bounds
    {
        get
        {
            var block = Set().Block.Grow(Size / 2); // strokes reach out of their line
            return Area.Around(Object.World, block.Low, block.Size);
        }
    }

    public override IEnumerable<Look> Looks => base.Looks.Select(look => look with { Texture = Font.Face.Texture });

    internal ReadOnlyListView<Letter> Letters => Set().Letters;

    /// The id of the link at a place in the world.
    public string? LinkAt(Vector2 place) => Set().LinkAt(Object.ToLocal(place));

    /// Where each link begins, up to the end of its line, in its own space.
    internal List<Area> Links => Set().FindLinks();

    /// Links can be touched.
    bool ICatching.Catches(Vector2 place) => LinkAt(place) is not null;

    Typesetter Set()
    {
        var box = Get<Box>();
        var align = Align?.Spot ?? box?.Pivot ?? new(.5f);
        setter.Set(new(Words, Font.Face, Size, LeastSize, LineHeight, Spacing, Column, box?.Area ?? default, align, Wraps, Plain));
        return setter;
    }

    public override void Draw(Batch batch)
    {
        var letters = Set().Letters;
        var (face, world) = (Font.Face, Object.World);
        float scale = ScaleOf(world) * batch.PixelsPerUnit;
        Settle(scale);
        bool isFolded = MathF.Abs(world.M22 - world.M11) > .001f * scale;
        bool isSharp = scale == paintedScale && !isFolded && world is { M12: 0, M21: 0, M11: > 0 };
        batch.Use(LookOf(face.Texture));
        foreach (var letter in letters)
        {
            int pixels = PixelsOf(letter, paintedScale);
            batch.Tint = letter.Style.Color is { } color ? color.WithAlpha(color.A * Tint.A) : Tint;
            face.Draw(batch, letter.Character, pixels,
                isSharp && pixels < Face.MostPixels ? WholePixels(batch, letter, world) : Spread(letter, pixels, world));
        }
    }

    static float ScaleOf(in Matrix3x2 world) => new Vector2(world.M11, world.M12).Length();
    static int PixelsOf(in Letter letter, float scale) => Math.Clamp((int)MathF.Round(letter.Style.Size * scale), 1, Face.MostPixels);

    /// What moves towards the viewer is spread on the way and painted anew when it has arrived.
    void Settle(float scale)
    {
        if (scale == seenScale || scale > paintedScale * MostSpread) paintedScale = scale;
        seenScale = scale;
    }

    static Matrix3x2 WholePixels(Batch batch, in Letter letter, in Matrix3x2 world) =>
        Matrix3x2.CreateScale(1 / batch.PixelsPerUnit) * Matrix3x2.CreateTranslation(batch.Snap(Vector2.Transform(letter.Pen, world)));

    static Matrix3x2 Spread(in Letter letter, int pixels, in Matrix3x2 world) =>
        Matrix3x2.CreateScale(letter.Style.Size / pixels) * Matrix3x2.CreateTranslation(letter.Pen) * world;
}
