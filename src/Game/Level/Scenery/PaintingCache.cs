namespace Vorlane;

/// <summary>Keeps small paintings of the interface when their scene ends, so that the next scene needn't paint them again.</summary>
sealed class PaintingCache
{
    /// <summary>
    /// Identifies a painting. Mood, Seed: what is painted. Middle, Height: the part of the landscape that is shown, in world
    /// units. Across, Down: width and height in pixels.
    /// </summary>
    public readonly record struct View(Mood Mood, int Seed, Vector2 Middle, float Height, int Across, int Down);

    // Beyond this number the oldest painting is released, so those from before a change of the window's size soon disappear.
    const int MaxPaintings = 16;

    readonly List<(View View, RenderTexture Canvas)> kept = [];

    /// <summary>
    /// Stores a painting. It belongs to the cache from now on, so the caller must not release it. If the cache is full, the
    /// oldest painting is released.
    /// </summary>
    public void Keep(in View view, RenderTexture canvas)
    {
        kept.Add((view, canvas));
        if (kept.Count <= MaxPaintings) return;
        kept[0].Canvas.Release();
        kept.RemoveAt(0);
    }

    /// <summary>Returns whether a painting of this view is stored. Its size in pixels may differ.</summary>
    public bool Has(View view) => kept.Exists(one => one.View with { Across = view.Across, Down = view.Down } == view);

    /// <summary>Removes a painting from the cache and returns it, or null if it isn't stored at this size. The caller must release it.</summary>
    public RenderTexture? Take(View view)
    {
        int at = kept.FindIndex(one => one.View == view);
        if (at < 0) return null;
        var canvas = kept[at].Canvas;
        kept.RemoveAt(at);
        return canvas;
    }
}
