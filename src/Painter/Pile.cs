namespace Vorlane.Painter;

/// Finds places for rectangles of many sizes within one: they pile up from its upper border.
sealed class Pile(int width, int height)
{
    /// All sizes and places are multiples of it.
    public const int Step = 8;

    /// How far down it is filled, for each column.
    readonly int[] filled = new int[width / Step];

    public int Depth => filled.Max();

    /// The highest place with room.
    public (int X, int Y)? Take(int across, int down)
    {
        int columns = across / Step, best = -1, top = height - down + 1;
        for (int start = 0; start + columns <= filled.Length; start++)
        {
            int last = start + columns - 1, lowest = 0;
            while (last >= start && filled[last] < top) lowest = Math.Max(lowest, filled[last--]);
            if (last < start) (best, top) = (start, lowest);
            else start = last; // nothing that covers this column is higher
        }
        if (best < 0) return null;
        filled.AsSpan(best, columns).Fill(top + down);
        return (best * Step, top);
    }

    public void Clear() => Array.Clear(filled);
}
