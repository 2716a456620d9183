namespace Vorlane;

/// <summary>
/// Stores up to which height the ground hides what is behind it, with one value for each world unit of the view from left to
/// right. What is hidden needn't be drawn.
/// </summary>
sealed class HiddenHeights
{
    readonly List<float> heights = [];
    int left;

    /// <summary>Height of the water surface. Everything below it counts as hidden, too.</summary>
    public float WaterSurface { get; set; }

    /// <summary>Removes all stored heights. left: the x coordinate for which the next call of Add stores a height.</summary>
    public void Begin(int left)
    {
        this.left = left;
        heights.Clear();
    }

    /// <summary>Stores the height for the next world unit to the right. float.MinValue if the ground hides nothing there.</summary>
    public void Add(float height) => heights.Add(height);

    /// <summary>
    /// Returns the height below which everything between two x coordinates is hidden. If no heights are stored for one of them,
    /// returns the water surface.
    /// </summary>
    public float Between(float from, float to)
    {
        int first = (int)MathF.Floor(from) - left, last = (int)MathF.Floor(to) - left;
        if (first < 0 || last >= heights.Count) return WaterSurface;
        float lowest = float.MaxValue;
        for (int i = first; i <= last; i++) lowest = Math.Min(lowest, heights[i]);
        return Math.Max(lowest, WaterSurface);
    }
}
