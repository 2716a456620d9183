namespace Vorlane;

/// <summary>
/// Plays a film into a texture and draws that in the component's box, so that the film can be faded and moved like an image. The
/// film's own objects lie outside the view of every camera.
/// </summary>
public sealed class SplashVideo : Drawable
{
    [Authored] readonly KeyframePlayer _VideoPlayer = null!;

    /// <summary>Width of the area around the film's object that is captured, in world units.</summary>
    [Authored] readonly float width = 16;

    readonly RenderTexture rt = new();
    readonly List<Drawable> shown = [];

    Rect Frame => Get<Box>()!.Area;

    public override Rect Bounds => Rect.Around(Object.World, Frame.Min, Frame.Size);

    public override void OnWarmupEnded() => rt.Release();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _VideoPlayer.Play();
    }

    public override void Draw(Batch batch)
    {
        var size = Frame.Size;
        rt.Prepare((int)size.X, (int)size.Y);
        var view = Rect.Around(_VideoPlayer.Object.Position2D, new Vector2(1, size.Y / size.X) * width);
        using (batch.DrawInto(rt.Texture!, view, Color.Clear)) DrawFilm(batch);
        batch.Use(GetRenderState(rt.Texture));
        batch.Tint = Tint;
        batch.Quad(TextureRegion.Whole, Object.World, Frame.Min, Frame.Max);
    }

    void DrawFilm(Batch batch)
    {
        shown.Clear();
        _VideoPlayer.Object.GetAllInChildren(shown);
        foreach (var drawable in shown)
        {
            batch.Reset();
            drawable.Draw(batch);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        release("OnDisable");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        release("OnDestroy");
    }

    void release(string when)
    {
        App.Current.Journal.Info("SplashVideo " + when);
        rt.Release();
    }
}
