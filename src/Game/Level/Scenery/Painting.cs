namespace Vorlane;

/// A view of a place, hung up in the interface: its sky and its distance, painted once for the box it lies in.
public sealed class Painting : Drawable
{
    [field: Authored(Main = true)] public Mood mood { get; init; } = new();
    [field: Authored] public int seed { get; init; }

    /// Which part of the place: its middle, counted from the usual height of the ground,
    /// and how much lies between the lower border and the upper one.
    [Authored] readonly Vector2 middle = new(0, Backdrop.EyeHeight);
    [Authored] readonly float height = Backdrop.ViewHeight;

    /// In pixels. A smaller one is kept while nobody sees it, so that its page opens at once.
    const int Large = 1 << 19;

    readonly RenderTexture canvas = new();
    int painted; // the sky and then the layers, from far to near

    Area Frame => Get<Box>()?.Area ?? default;

    public override Area Bounds => Area.Around(Object.World, Frame.Low, Frame.Size);

    bool IsFinished => painted > mood.layers.Length;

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
        if (canvas.Prepare((int)pixels.X, (int)pixels.Y)) painted = 0;
        while (!IsFinished)
        {
            PaintMore(batch, frame.Width / frame.Height);
            if (App.Current.Stage.Rehearsal.IsUnderWay) break; // it goes on in the next picture
        }
        batch.Use(LookOf(canvas.Texture));
        batch.Tint = Tint;
        batch.Quad(Region.Whole, Object.World, frame.Low, frame.High);
    }

    void PaintMore(Batch batch, float aspect)
    {
        var area = Area.Around(middle, new Vector2(aspect, 1) * height);
        using (batch.Aside(canvas.Texture!, area))
        {
            int layer = painted++ - 1;
            if (layer < 0) new Sky(mood, seed).Paint(area);
            else if (new Vista(mood.layers[layer], mood, seed * 17 + layer) is { IsForeground: false } vista) vista.Paint(area);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PutAway();
    }

    protected override void OnDestroyed() => canvas.Release();

    void PutAway()
    {
        if (canvas.Texture is { } painted && painted.Width * painted.Height > Large) canvas.Release();
    }
}
