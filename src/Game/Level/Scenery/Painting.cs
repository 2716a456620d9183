namespace Vorlane;

/// A view of a place, hung up in the interface: its sky and its distance, painted once for the box it lies in.
public sealed class Painting : Drawable
{
    [field: Authored(Main = true)] public Mood mood { get; init; } = new();
    [field: Authored] public int seed { get; init; }

    /// Which part of the place: its middle, counted from the usual height of the ground,
    /// and how much lies between the lower border and the upper one.
    [field: Authored] public Vector2 middle { get; init; } = new(0, Backdrop.EyeHeight);
    [Authored] readonly float height = Backdrop.ViewHeight;

    /// With such a line only ground is painted, on clear glass: in films it moves before another painting.
    [Authored] readonly Vector2[]? ground;
    [Authored] readonly GroundLook look = new();

    /// In pixels. A smaller one is kept while nobody sees it, so that its page opens at once.
    const int Large = 1 << 19;

    RenderTexture canvas = new();
    int painted; // the sky and then the layers, from far to near

    static Gallery Gallery => App.Current.Shared<Gallery>();

    Area Frame => Get<Box>()?.Area ?? default;

    public override Area Bounds => Area.Around(Object.World, Frame.Low, Frame.Size);

    int Parts => ground is null ? mood.layers.Length + 1 : 1;
    bool IsFinished => painted == Parts;

    /// Its page is rehearsed in play, which shall not wait for shaders.
    protected override void Wake()
    {
        if (ground is null && !Gallery.Has(ViewOf(0, 0))) new Sky(mood, seed).Expect();
    }

    public override void EndRehearsal()
    {
        if (IsFinished) PutAway();
        else App.Current.Stage.Rehearsal.Repeat(this);
    }

    public override void Draw(Batch batch)
    {
        var frame = Frame;
        // Its own scale moves in films: with that it would be painted anew for each picture.
        var pixels = frame.Size * (Object.Parent?.Scale ?? Vector2.One) * batch.PixelsPerUnit;
        Prepare((int)pixels.X, (int)pixels.Y);
        while (!IsFinished)
        {
            PaintMore(batch, frame.Width / frame.Height);
            if (App.Current.Stage.Rehearsal.IsUnderWay) break; // it goes on in the next picture
        }
        batch.Use(LookOf(canvas.Texture));
        batch.Tint = Tint;
        batch.Quad(Region.Whole, Object.World, frame.Low, frame.High);
    }

    void Prepare(int across, int down)
    {
        if (canvas.Texture is null && ground is null && Gallery.Take(ViewOf(across, down)) is { } kept) (canvas, painted) = (kept, Parts);
        else if (canvas.Prepare(across, down)) painted = 0;
    }

    Gallery.View ViewOf(int across, int down) => new(mood, seed, middle, height, across, down);

    void PaintMore(Batch batch, float aspect)
    {
        var area = Area.Around(middle, new Vector2(aspect, 1) * height);
        var pictures = App.Current.Stage.Pictures;
        pictures.AreForOnce = true;
        try
        {
            using (batch.Aside(canvas.Texture!, area, ground is null ? null : Color.Clear)) PaintNext(area);
        }
        finally
        {
            pictures.AreForOnce = false;
        }
    }

    void PaintNext(in Area area)
    {
        int layer = painted++ - 1;
        if (ground is not null) new Landscape([new(new(ground), look, Ground.Endless)], mood, seed).Paint(area);
        else if (layer < 0) new Sky(mood, seed).Paint(area);
        else if (new Vista(mood.layers[layer], mood, seed * 17 + layer, hasNoGround: true) is { IsForeground: false } vista) vista.Paint(area);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PutAway();
    }

    /// By now only a small one is still there.
    protected override void OnDestroyed()
    {
        if (canvas.Texture is { } texture && IsFinished && ground is null) Gallery.Keep(ViewOf(texture.Width, texture.Height), canvas);
        else canvas.Release();
    }

    void PutAway()
    {
        if (canvas.Texture is { } painted && painted.Width * painted.Height > Large) canvas.Release();
    }
}
