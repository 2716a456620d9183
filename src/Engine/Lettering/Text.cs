namespace Vorlane.Engine;

/// <summary>Draws text, in the interface or in the world. Tags in the text can change colour and size, and mark links.</summary>
public sealed class Text : Drawable, IMeasurable, IHitTestable
{
    // Growing letters are scaled up to this factor, and then rendered again at their new size.
    const float MaxSpread = 1.25f;

    /// <summary>
    /// The text. Tags in angle brackets change parts of it: color=red or #RRGGBB applies until /color, size=40 until /size, and
    /// link="id" until /link.
    /// </summary>
    [Authored(Main = true)] public string Words = "";

    /// <summary>The font, by the name of its file.</summary>
    [Authored] public Font Font = new("kai");

    /// <summary>
    /// Size of the letters before the object's scale is applied: in units of the canvas, or in world units outside of an
    /// interface.
    /// </summary>
    [Authored] public float Size = 32;

    /// <summary>Smallest size that a tag can give to letters. If a tag contains a smaller number, this size is used instead.</summary>
    [Authored] public float LeastSize;

    /// <summary>Distance between lines, as a multiple of the size.</summary>
    [Authored] public float LineHeight = 1.6f;

    /// <summary>Additional space between letters, in the same units as <see cref="Size"/>.</summary>
    [Authored] public float Spacing;

    /// <summary>
    /// If true, the text is written from top to bottom, as on titles and seals. Its columns run from right to left, and a new one
    /// begins only at a line break in the text.
    /// </summary>
    [Authored] public bool Column;

    /// <summary>Where the text lies in its box, such as "top left". If null, it lies at the pivot of the box.</summary>
    [Authored] public BoxAnchor? Align;

    /// <summary>If true, tags are shown as text instead of being applied, for names and messages that players write.</summary>
    [Authored] public bool Plain;

    /// <summary>
    /// If true, lines that are too long for the box are broken. Has no effect on text that runs from top to bottom (see
    /// <see cref="Column"/>).
    /// </summary>
    [Authored] public bool Wraps = true;

    readonly TextLayout setter = new();
    float seenScale, paintedScale; // pixels per unit in the last frame, and those at which the letters are rendered

    public Text() => Tint = Color.Ink;

    /// <summary>
    /// The size that the text needs, in the same units as <see cref="Size"/>. Its height depends on the width of the box if lines
    /// are broken there.
    /// </summary>
    public Vector2 PreferredSize => Set().Size;

    public override Rect Bounds
    {
        get
        {
            var block = Set().Bounds.Inflate(Size / 2); // strokes may extend beyond their line
            return Rect.Around(Object.World, block.Min, block.Size);
        }
    }

    /// <summary>
    /// The shader and the blend mode of the text's material, with the texture that holds the letters. Empty without a material.
    /// Needed to compile the shader before the text is enabled.
    /// </summary>
    public override IEnumerable<RenderState> RenderStates => base.RenderStates.Select(state => state with { Texture = Font.Face.Texture });

    /// <summary>The letters with their positions in the text's own space.</summary>
    internal ReadOnlyListView<Letter> Letters => Set().Letters;

    /// <summary>Returns the id of the link at a position in the world, or null if there is none.</summary>
    public string? LinkAt(Vector2 point) => Set().LinkAt(Object.ToLocal(point));

    /// <summary>
    /// The area of each link in the text's own space. If a link continues on another line, only its part on the first line is
    /// included.
    /// </summary>
    internal List<Rect> Links => Set().FindLinks();

    // Only links can be touched.
    bool IHitTestable.IsHit(Vector2 point) => LinkAt(point) is not null;

    // Updates the layout if anything has changed.
    TextLayout Set()
    {
        var box = Get<Box>();
        var align = Align?.DefaultPivot ?? box?.Pivot ?? new(.5f);
        setter.LayOut(new(Words, Font.Face, Size, LeastSize, LineHeight, Spacing, Column, box?.Area ?? default, align, Wraps, Plain));
        return setter;
    }

    /// <summary>Draws the letters, sharp at any size.</summary>
    public override void Draw(Batch batch)
    {
        var letters = Set().Letters;
        var (face, world) = (Font.Face, Object.World);
        float scale = ScaleOf(world) * batch.PixelsPerUnit;
        Settle(scale);
        bool isFolded = MathF.Abs(world.M22 - world.M11) > .001f * scale;
        bool isSharp = scale == paintedScale && !isFolded && world is { M12: 0, M21: 0, M11: > 0 };
        batch.Use(GetRenderState(face.Texture));
        foreach (var letter in letters)
        {
            int pixels = PixelsOf(letter, paintedScale);
            batch.Tint = letter.Style.Color is { } color ? color.WithAlpha(color.A * Tint.A) : Tint;
            face.Draw(batch, letter.Character, pixels,
                isSharp && pixels < FontFace.MaxPixels ? WholePixels(batch, letter, world) : Spread(letter, pixels, world));
        }
    }

    static float ScaleOf(in Matrix3x2 world) => new Vector2(world.M11, world.M12).Length();
    static int PixelsOf(in Letter letter, float scale) => Math.Clamp((int)MathF.Round(letter.Style.Size * scale), 1, FontFace.MaxPixels);

    // While the scale changes, letters rendered earlier are scaled. When it stops changing, they are rendered again.
    void Settle(float scale)
    {
        if (scale == seenScale || scale > paintedScale * MaxSpread) paintedScale = scale;
        seenScale = scale;
    }

    // Places a letter exactly on the screen's pixels, so that it stays sharp.
    static Matrix3x2 WholePixels(Batch batch, in Letter letter, in Matrix3x2 world) =>
        Matrix3x2.CreateScale(1 / batch.PixelsPerUnit) * Matrix3x2.CreateTranslation(batch.Snap(Vector2.Transform(letter.Pen, world)));

    // Scales a rendered letter to its size in the world.
    static Matrix3x2 Spread(in Letter letter, int pixels, in Matrix3x2 world) =>
        Matrix3x2.CreateScale(letter.Style.Size / pixels) * Matrix3x2.CreateTranslation(letter.Pen) * world;
}
