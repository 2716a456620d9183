namespace Vorlane;

/// Small paintings whose scene was left. The next one has the same map, and neither paints them again nor reads their pictures.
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
