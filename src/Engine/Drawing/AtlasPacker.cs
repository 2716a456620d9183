namespace Vorlane.Engine;

/// <summary>
/// Finds free positions for images on a square page of the texture atlas. Positions and sizes are counted in cells: squares of
/// <see cref="OpacityGrid.Size"/> pixels. To save room, two images may overlap where both are transparent. size: width and height
/// of the page, in cells.
/// </summary>
sealed class AtlasPacker(int size)
{
    // For each cell, the column after the nearest painted cell, or after the nearest cell of an image, at or to the left of it in
    // the same row. 0 if there is none.
    readonly short[] painted = new short[size * size], covered = new short[size * size];

    /// <summary>
    /// Reserves the topmost free position for an image with a border of one cell on each side. Returns the column and row of that
    /// border's upper left cell, from 0, or null if there is no room.
    /// </summary>
    public (int X, int Y)? TryReserve(OpacityGrid image)
    {
        var (across, down, part) = (image.Columns + 2, image.Rows + 2, image.VisibleBounds);
        for (int y = 0; y + down <= size; y++)
            for (int x = 0, next; x + across <= size; x = next)
            {
                next = Math.Max(Behind(painted, x, y, across, down),
                    Behind(covered, x + 1 + part.Left, y + 1 + part.Top, part.Right - part.Left, part.Bottom - part.Top) - 1 - part.Left);
                if (next > x) continue;
                Fill(image, x, y);
                return (x, y);
            }
        return null;
    }

    // Returns the first column to the right of an obstacle, or 0 if there is none.
    int Behind(short[] last, int x, int y, int across, int down)
    {
        for (int row = y; row < y + down; row++)
            if (last[row * size + x + across - 1] is var column && column > x) return column;
        return 0;
    }

    void Fill(OpacityGrid image, int left, int top)
    {
        for (int y = 0; y < image.Rows + 2; y++)
            for (int x = 0, ink = 0; left + x < size; x++)
            {
                int cell = (top + y) * size + left + x;
                if (!image.IsClear(x - 1, y - 1)) ink = left + x + 1;
                painted[cell] = (short)Math.Max(painted[cell], ink);
                covered[cell] = (short)Math.Max(covered[cell], left + Math.Min(x + 1, image.Columns + 2));
            }
    }

    /// <summary>Frees all reserved positions.</summary>
    public void Clear()
    {
        Array.Clear(painted);
        Array.Clear(covered);
    }
}
