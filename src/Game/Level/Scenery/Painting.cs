namespace Vorlane;

/// A view of a place, hung up in the interface: its sky and its distance, painted once for the box it lies in.
public sealed class Painting : Drawable
{
    [field: Authored(Main = true)] public Mood mood { get; init; } = new();
    [field: Authored] public int seed { get; init; }

    /// Which part of the place: its middle, counted from the usual height of the ground, and how much lies between the lower border and the upper one.
    [Authored] readonly Vector2 middle = new(0, Backdrop.EyeHeight);
    [Authored] readonly float height = Backdrop.ViewHeight;

    /// In pixels. A smaller one is kept while nobody sees it, so that its page opens at once.
    const int Large = 1 << 19;

    readonly RenderTexture canvas = new();

    Area Frame => Get<Box>()?.Area ?? default;

    public override Area Bounds => Area.Around(Object.World, Frame.Low, Frame.Size);

    public override void EndRehearsal() => PutAway();

    public override void Draw(Batch batch)
    {
        var frame = Frame;
        var pixels = frame.Size * Object.Scale * batch.PixelsPerUnit;
        if (canvas.Prepare((int)pixels.X, (int)pixels.Y)) Paint(batch, frame.Width / frame.Height);
        batch.Use(LookOf(canvas.Texture));
        batch.Tint = Tint;
        batch.Quad(Region.Whole, Object.World, frame.Low, frame.High);
    }

    void Paint(Batch batch, float aspect)
    {
        var area = Area.Around(middle, new Vector2(aspect, 1) * height);
        using (batch.Aside(canvas.Texture!, area))
        {
            new Sky(mood, seed).Paint(area);
            for (int i = 0; i < mood.layers.Length; i++)
                if (new Vista(mood.layers[i], mood, seed * 17 + i) is { IsForeground: false } vista) vista.Paint(area);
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
