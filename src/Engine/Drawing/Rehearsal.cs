using System.Diagnostics;

namespace Vorlane.Engine;

/// Draws pages of the interface before they are opened, where nobody sees it and a little with each picture: their letters, pictures and
/// shaders are ready then, and a page opens the first time as fast as ever after.
public sealed class Rehearsal(Stage stage)
{
    /// How much of the time from one picture to the next may go into this.
    const double Share = .25;

    /// The size of what is drawn, as small as possible: what counts is that it is drawn at all.
    internal const int Pixels = 16;

    readonly List<SceneObject> pages = [];
    readonly Queue<Drawable> waiting = [];
    Texture? aside;
    int height; // of the picture that they are ready for
    long lastPicture = Stopwatch.GetTimestamp();

    public bool IsOver => waiting.Count == 0;

    /// Whoever has much to paint does a part now, and asks to be drawn again.
    public bool IsUnderWay { get; private set; }
    public void Repeat(Drawable drawable) => waiting.Enqueue(drawable);

    public void Add(SceneObject page)
    {
        if (App.Current.Platform.Renderer.IsBlind) return;
        pages.RemoveAll(static old => old.IsDestroyed);
        pages.Add(page);
        Expect(page);
    }

    void Expect(SceneObject page)
    {
        foreach (var drawable in page.GetAllInChildren<Drawable>(withInactive: true))
            if (drawable is not Canvas) waiting.Enqueue(drawable);
    }

    internal void Draw(Batch batch)
    {
        if (batch.Renderer.Height != height) BeginAnew(batch.Renderer.Height);
        var time = Stopwatch.GetElapsedTime(lastPicture) * Share;
        lastPicture = Stopwatch.GetTimestamp();
        if (!stage.Pictures.IsReady) return; // pictures are on their way, and would be read here and now
        while (waiting.TryDequeue(out var next))
        {
            Draw(batch, next);
            if (Stopwatch.GetElapsedTime(lastPicture) > time) break;
        }
    }

    /// Letters are painted for each size in pixels.
    void BeginAnew(int height)
    {
        this.height = height;
        waiting.Clear();
        foreach (var page in pages)
            if (!page.IsDestroyed) Expect(page);
    }

    /// Who is on already appears in the picture itself.
    void Draw(Batch batch, Drawable drawable)
    {
        if (!drawable.Exists() || drawable.IsRunning || drawable.Object.GetInParents<Canvas>()?.Camera is not { } camera) return;
        aside ??= batch.Renderer.CreateTarget(Pixels, Pixels);
        aside.IsPractice = batch.Renderer.IsOnPaper = true; // as pages mostly are
        batch.Begin(aside, Area.Around(drawable.Object.Position2D, new(Pixels * camera.View.Height / height)));
        IsUnderWay = true;
        stage.Draw(drawable);
        IsUnderWay = false;
        batch.Flush();
        batch.Renderer.IsOnPaper = false;
        drawable.EndRehearsal();
    }
}
