namespace Vorlane;

/// <summary>
/// Plays a cutscene as an image in its box, so that it can be faded and moved like any image. The cutscene's own objects lie
/// outside the view of every camera.
/// </summary>
public sealed class SplashVideo : Drawable
{
    [Authored] readonly KeyframePlayer _VideoPlayer = null!;

    /// <summary>Width of the area around the cutscene's object that is captured, in world units.</summary>
    [Authored] readonly float width = 16;

    readonly RenderTexture rt = new();
    readonly List<Drawable> shown = [];

    Rect Frame => Get<Box>()!.Area;

    /// <summary>The world area of the object's box.</summary>
    public override Rect Bounds => Rect.Around(Object.World, Frame.Min, Frame.Size);

    /// <summary>
    /// Called when the cutscene was drawn in advance, before the player sees it. Releases the cutscene's texture, which is
    /// created again when the cutscene is shown.
    /// </summary>
    public override void OnWarmupEnded() => rt.Release();

    /// <summary>Starts the cutscene.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _VideoPlayer.Play();
    }

    /// <summary>Draws the current frame of the cutscene.</summary>
    public override void Draw(Batch batch)
    {
        var size = Frame.Size;
        rt.Prepare((int)size.X, (int)size.Y);
        var view = Rect.Around(_VideoPlayer.Object.Position2D, new Vector2(1, size.Y / size.X) * width);
        using (batch.DrawInto(rt.Texture!, view, Color.Clear)) DrawVideo(batch);
        batch.Use(GetRenderState(rt.Texture));
        batch.Tint = Tint;
        batch.Quad(TextureRegion.Whole, Object.World, Frame.Min, Frame.Max);
    }

    void DrawVideo(Batch batch)
    {
        shown.Clear();
        _VideoPlayer.Object.GetAllInChildren(shown);
        foreach (var drawable in shown)
        {
            batch.Reset();
            drawable.Draw(batch);
        }
    }

    /// <summary>Releases the texture that the cutscene is drawn into.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        release("OnDisable");
    }

    /// <summary>Releases the texture that the cutscene is drawn into.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        release("OnDestroy");
    }

    void release(string reason)
    {
        App.Current.Journal.Info("SplashVideo " + reason);
        rt.Release();
    }
}
