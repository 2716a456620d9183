namespace Vorlane.Painter;

/// <summary>
/// Finds free positions for many rectangles within a larger one, from its upper border down. <paramref name="width"/> and
/// <paramref name="height"/> are the size of the large one in pixels.
/// </summary>
sealed class RectanglePacker(int width, int height)
{
    /// <summary>The size of the packer's grid in pixels. All widths and heights must be multiples of this.</summary>
    public const int Step = 8;

    // How far down the rectangle is filled, for each column of Step pixels.
    readonly int[] filled = new int[width / Step];

    /// <summary>The distance from the upper border of the large rectangle to the lowest edge of those in it, in pixels.</summary>
    public int UsedHeight => filled.Max();

    /// <summary>
    /// Reserves the highest free position for a rectangle and returns its upper left corner, or null if there is no room.
    /// <paramref name="neededWidth"/> and <paramref name="neededHeight"/> are its size in pixels, and must be multiples of
    /// <see cref="Step"/>.
    /// </summary>
    public (int X, int Y)? TryAllocate(int neededWidth, int neededHeight)
    {
        int columns = neededWidth / Step, best = -1, top = height - neededHeight + 1;
        for (int start = 0; start + columns <= filled.Length; start++)
        {
            int last = start + columns - 1, lowest = 0;
            while (last >= start && filled[last] < top) lowest = Math.Max(lowest, filled[last--]);
            if (last < start) (best, top) = (start, lowest);
            else start = last; // no position that covers this column is higher
        }
        if (best < 0) return null;
        filled.AsSpan(best, columns).Fill(top + neededHeight);
        return (best * Step, top);
    }

    /// <summary>Frees all reserved positions.</summary>
    public void Clear() => Array.Clear(filled);
}
