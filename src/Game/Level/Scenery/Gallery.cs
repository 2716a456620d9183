namespace Vorlane;

/// Keeps small paintings when their scene is left. The next scene has the same map: it takes them over, and paints nothing again.
sealed class Gallery
{
    /// What a painting shows, and its size in pixels.
    public readonly record struct View(Mood Mood, int Seed, Vector2 Middle, float Height, int Across, int Down);

    /// Those of another size, from before the window was resized, are soon pushed out.
    const int Most = 16;

    readonly List<(View View, RenderTexture Canvas)> kept = [];

    public void Keep(in View view, RenderTexture canvas)
    {
        kept.Add((view, canvas));
        if (kept.Count <= Most) return;
        kept[0].Canvas.Release();
        kept.RemoveAt(0);
    }

    /// In whatever size.
    public bool Has(View view) => kept.Exists(one => one.View with { Across = view.Across, Down = view.Down } == view);

    /// It belongs to the caller from now on.
    public RenderTexture? Take(View view)
    {
        int at = kept.FindIndex(one => one.View == view);
        if (at < 0) return null;
        var canvas = kept[at].Canvas;
        kept.RemoveAt(at);
        return canvas;
    }
}
