namespace Vorlane.Engine;

/// Finds places for pictures on a square page. Clear cells of one may lie over those of another, but nothing painted lies within another picture:
/// all of that is drawn.
sealed class Mosaic(int size)
{
    /// For each cell how many lie in its row up to the last one that is painted, or belongs to a picture, and isn't further right.
    readonly short[] painted = new short[size * size], covered = new short[size * size];

    /// The highest place with room, in cells, for a picture with one free cell around it.
    public (int X, int Y)? Take(PaintedCells picture)
    {
        var (across, down, part) = (picture.Across + 2, picture.Down + 2, picture.Painted);
        for (int y = 0; y + down <= size; y++)
            for (int x = 0, next; x + across <= size; x = next)
            {
                next = Math.Max(Behind(painted, x, y, across, down),
                    Behind(covered, x + 1 + part.Left, y + 1 + part.Top, part.Right - part.Left, part.Bottom - part.Top) - 1 - part.Left);
                if (next > x) continue;
                Fill(picture, x, y);
                return (x, y);
            }
        return null;
    }

    /// The first column behind something that is in the way; 0 if nothing is.
    int Behind(short[] last, int x, int y, int across, int down)
    {
        for (int row = y; row < y + down; row++)
            if (last[row * size + x + across - 1] is var column && column > x) return column;
        return 0;
    }

    void Fill(PaintedCells picture, int left, int top)
    {
        for (int y = 0; y < picture.Down + 2; y++)
            for (int x = 0, ink = 0; left + x < size; x++)
            {
                int cell = (top + y) * size + left + x;
                if (!picture.IsClear(x - 1, y - 1)) ink = left + x + 1;
                painted[cell] = (short)Math.Max(painted[cell], ink);
                covered[cell] = (short)Math.Max(covered[cell], left + Math.Min(x + 1, picture.Across + 2));
            }
    }

    public void Clear()
    {
        Array.Clear(painted);
        Array.Clear(covered);
    }
}
