using System.Diagnostics;

namespace Vorlane.Engine;

/// <summary>
/// Draws panels of the interface into a hidden texture before they are opened, a little in each frame. By then their glyphs,
/// images and shaders are ready, so a panel opens as fast the first time as later.
/// </summary>
public sealed class PanelWarmup(SceneRenderer graphics)
{
    // Part of the time between two frames that may be spent on drawing panels in advance.
    const double Share = .25;

    /// <summary>Width and height of the hidden texture in pixels. Small, because nobody sees the result.</summary>
    internal const int Pixels = 16;

    readonly List<SceneObject> pages = [];
    readonly Queue<Drawable> waiting = [];
    Texture? aside;
    int height; // of the screen that the panels have been drawn for
    long lastFrame = Stopwatch.GetTimestamp();

    /// <summary>True once everything that was added has been drawn.</summary>
    public bool IsDone => waiting.Count == 0;

    /// <summary>
    /// True while a drawable is drawn in advance, before the player sees it. A slow drawable can then draw a part of itself now
    /// and the rest in later frames: see <see cref="DrawAgain"/>.
    /// </summary>
    public bool IsDrawing { get; private set; }

    /// <summary>
    /// Continues to draw a drawable in advance, in a later frame. Call this in <see cref="Drawable.OnWarmupEnded"/> if the
    /// drawable has drawn only a part of itself.
    /// </summary>
    public void DrawAgain(Drawable drawable) => waiting.Enqueue(drawable);

    /// <summary>
    /// Adds a panel that will be drawn in advance, with everything on its child objects. The panel must belong to a
    /// <see cref="Canvas"/>. Drawables that are enabled are skipped, because they are drawn anyway.
    /// </summary>
    public void Add(SceneObject panel)
    {
        if (App.Current.Platform.Renderer.IsHeadless) return;
        pages.RemoveAll(static old => old.IsDestroyed);
        pages.Add(panel);
        Expect(panel);
    }

    void Expect(SceneObject panel)
    {
        foreach (var drawable in panel.GetAllInChildren<Drawable>(withInactive: true))
            if (drawable is not Canvas) waiting.Enqueue(drawable);
    }

    /// <summary>
    /// Draws some of the waiting drawables, at least one, for about a quarter of the time since the last frame. Called in each
    /// frame.
    /// </summary>
    internal void Draw(Batch batch)
    {
        if (batch.Renderer.Height != height) BeginAnew(batch.Renderer.Height);
        var time = Stopwatch.GetElapsedTime(lastFrame) * Share;
        lastFrame = Stopwatch.GetTimestamp();
        if (!graphics.Atlas.IsReady) return; // images that are still being prefetched would be read here and now
        while (waiting.TryDequeue(out var next))
        {
            Draw(batch, next);
            if (Stopwatch.GetElapsedTime(lastFrame) > time) break;
        }
    }

    // Glyphs are rendered for each size in pixels, so everything is drawn again when the screen's height changes.
    void BeginAnew(int height)
    {
        this.height = height;
        waiting.Clear();
        foreach (var panel in pages)
            if (!panel.IsDestroyed) Expect(panel);
    }

    // Skips enabled drawables: they are drawn with the frame itself.
    void Draw(Batch batch, Drawable drawable)
    {
        if (!drawable.Exists() || drawable.IsRunning || drawable.Object.GetInParents<Canvas>()?.Camera is not { } camera) return;
        aside ??= batch.Renderer.CreateTarget(Pixels, Pixels);
        aside.IsWarmupTarget = batch.Renderer.IsOnPaper = true; // as most panels are
        batch.Begin(aside, Rect.Around(drawable.Object.Position2D, new(Pixels * camera.View.Height / height)));
        IsDrawing = true;
        graphics.Draw(drawable);
        IsDrawing = false;
        batch.Flush();
        batch.Renderer.IsOnPaper = false;
        drawable.OnWarmupEnded();
    }
}
