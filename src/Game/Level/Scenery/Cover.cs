namespace Vorlane;

/// How far up the ground hides what lies behind it: for each unit across the view.
sealed class Cover
{
    readonly List<float> heights = [];
    int left;

    /// Of water, below which nothing is seen either.
    public float Surface { get; set; }

    public void Begin(int left)
    {
        this.left = left;
        heights.Clear();
    }

    public void Add(float height) => heights.Add(height);

    /// Everything between the two is hidden below this height.
    public float Between(float from, float to)
    {
        int first = (int)MathF.Floor(from) - left, last = (int)MathF.Floor(to) - left;
        if (first < 0 || last >= heights.Count) return Surface;
        float lowest = float.MaxValue;
        for (int i = first; i <= last; i++) lowest = Math.Min(lowest, heights[i]);
        return Math.Max(lowest, Surface);
    }
}
