namespace Vorlane;

/// <summary>
/// Stores up to which height the ground hides what is behind it, for each world unit across the view. What is hidden needn't be
/// drawn.
/// </summary>
sealed class HiddenHeights
{
    readonly List<float> heights = [];
    int left;

    /// <summary>Height of the water surface. Nothing below it is visible either.</summary>
    public float WaterSurface { get; set; }

    /// <summary>Removes all heights, and starts a new view whose left border is at this x coordinate.</summary>
    public void Begin(int left)
    {
        this.left = left;
        heights.Clear();
    }

    /// <summary>Sets the height for the next unit to the right. float.MinValue if nothing is hidden there.</summary>
    public void Add(float height) => heights.Add(height);

    /// <summary>
    /// Returns the height below which everything between two x coordinates is hidden. Outside the stored view, that is the water
    /// surface.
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
