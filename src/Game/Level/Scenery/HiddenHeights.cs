namespace Vorlane;

/// <summary>
/// Tells, for each world unit of the view from left to right, below which height the ground or water hides everything behind it.
/// What is hidden needn't be drawn.
/// </summary>
sealed class HiddenHeights
{
    readonly List<float> heights = [];
    int left;

    /// <summary>Height of the water surface. Everything below it counts as hidden, too.</summary>
    public float WaterSurface { get; set; }

    /// <summary>
    /// Removes all stored heights. left: the x coordinate to which the next call of Add belongs. Each further call of Add belongs
    /// to the next world unit to the right.
    /// </summary>
    public void Begin(int left)
    {
        this.left = left;
        heights.Clear();
    }

    /// <summary>Stores the height for the next world unit to the right. float.MinValue if the ground hides nothing there.</summary>
    public void Add(float height) => heights.Add(height);

    /// <summary>
    /// Returns the height below which ground or water hides everything between two x coordinates. If the heights of the ground
    /// aren't stored for the whole range, returns the height of the water surface.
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
