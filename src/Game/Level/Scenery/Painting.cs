namespace Vorlane;

/// <summary>
/// Shows a painted landscape in the interface, for example on the map. The landscape is painted at the size of the object's box
/// and then stored, so it isn't painted again in each frame.
/// </summary>
public sealed class Painting : Drawable
{
    /// <summary>The visual style of the landscape: its colours, its sky and its background.</summary>
    [field: Authored(Main = true)] public Mood mood { get; init; } = new();

    /// <summary>
    /// Varies the details that the mood leaves open, such as the shapes of mountains. The same seed always gives the same
    /// landscape.
    /// </summary>
    [field: Authored] public int seed { get; init; }

    /// <summary>The point of the landscape that the middle of the painting shows, in world units. Y is 0 at ground level.</summary>
    [field: Authored] public Vector2 middle { get; init; } = new(0, Backdrop.EyeHeight);

    /// <summary>Height of the part that is shown, in world units.</summary>
    [Authored] readonly float height = Backdrop.ViewHeight;

    /// <summary>
    /// If set, only ground with this line is painted, on a transparent background. Cutscenes move it in front of another painting.
    /// </summary>
    [Authored] readonly Vector2[]? ground;
    [Authored] readonly GroundLook look = new();

    // Number of pixels up to which a painting is kept while it is hidden, so that its panel opens without a delay.
    const int Large = 1 << 19;

    RenderTexture canvas = new();
    int painted; // number of painted parts: the sky, then the planes from far to near

    static PaintingCache Gallery => App.Current.Shared<PaintingCache>();

    Rect Frame => Get<Box>()?.Area ?? default;

    /// <summary>The world area of the object's box.</summary>
    public override Rect Bounds => Rect.Around(Object.World, Frame.Min, Frame.Size);

    int Parts => ground is null ? mood.layers.Length + 1 : 1;
    bool IsFinished => painted == Parts;

    /// <summary>Compiles the shaders of the sky in advance, unless the painting is stored already.</summary>
    protected override void Wake()
    {
        // The panel is warmed up during play, which must not wait for shaders.
        if (ground is null && !Gallery.Has(ViewOf(0, 0))) new Sky(mood, seed).WarmUpShaders();
    }

    /// <summary>Called after the painting was drawn in a panel that is still hidden. Continues an unfinished painting in the next frame.</summary>
    public override void OnWarmupEnded()
    {
        if (IsFinished) PutAway();
        else App.Current.Graphics.PanelWarmup.DrawAgain(this);
    }

    /// <summary>Draws the painting. Paints it first, if it wasn't painted yet or if its size on the screen has changed.</summary>
    public override void Draw(Batch batch)
    {
        var frame = Frame;
        // The object's own scale doesn't count: cutscenes animate it, and the painting would be painted again in each frame.
        var pixels = frame.Size * (Object.Parent?.Scale ?? Vector2.One) * batch.PixelsPerUnit;
        Prepare((int)pixels.X, (int)pixels.Y);
        while (!IsFinished)
        {
            PaintMore(batch, frame.Width / frame.Height);
            if (App.Current.Graphics.PanelWarmup.IsDrawing) break; // continued in the next frame
        }
        batch.Use(GetRenderState(canvas.Texture));
        batch.Tint = Tint;
        batch.Quad(TextureRegion.Whole, Object.World, frame.Min, frame.Max);
    }

    void Prepare(int across, int down)
    {
        if (canvas.Texture is null && ground is null && Gallery.Take(ViewOf(across, down)) is { } kept) (canvas, painted) = (kept, Parts);
        else if (canvas.Prepare(across, down)) painted = 0;
    }

    PaintingCache.View ViewOf(int across, int down) => new(mood, seed, middle, height, across, down);

    void PaintMore(Batch batch, float aspect)
    {
        var area = Rect.Around(middle, new Vector2(aspect, 1) * height);
        var atlas = App.Current.Graphics.Atlas;
        atlas.UsesTemporaryPages = true;
        try
        {
            using (batch.DrawInto(canvas.Texture!, area, ground is null ? null : Color.Clear)) PaintNext(area);
        }
        finally
        {
            atlas.UsesTemporaryPages = false;
        }
    }

    void PaintNext(in Rect area)
    {
        int layer = painted++ - 1;
        if (ground is not null) new Landscape([new(new(ground), look, Ground.Endless)], mood, seed).Paint(area);
        else if (layer < 0) new Sky(mood, seed).Paint(area);
        else if (new DistancePlane(mood.layers[layer], mood, seed * 17 + layer, hasNoGround: true) is { IsForeground: false } plane)
            plane.Paint(area);
    }

    /// <summary>Releases the painting if it is large, because its panel is hidden. Small paintings are kept.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        PutAway();
    }

    /// <summary>Stores a finished painting for the next scene. Releases it if it is unfinished, or if it shows only ground.</summary>
    protected override void OnDestroyed()
    {
        // Larger paintings were released when they were hidden.
        if (canvas.Texture is { } texture && IsFinished && ground is null) Gallery.Keep(ViewOf(texture.Width, texture.Height), canvas);
        else canvas.Release();
    }

    void PutAway()
    {
        if (canvas.Texture is { } painted && painted.Width * painted.Height > Large) canvas.Release();
    }
}
