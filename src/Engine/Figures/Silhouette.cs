namespace Vorlane.Engine;

/// What has to be drawn of a large picture: its clear corners are cut off, row by row. Whatever lies right behind it, as its border does,
/// also has a hole where the picture is solid.
sealed class Silhouette
{
    /// From the upper border to the lower one; across, where it begins and ends and where the hole does. All from 0 to 1.
    public readonly record struct Line(float Height, float Left, float HoleLeft, float HoleRight, float Right);

    const int CellsPerRow = 4;

    /// In pixels. Smaller ones are quicker drawn whole.
    const int Smallest = 100;

    /// So far beside a cell it may show, or what lies behind it, since pictures are drawn smaller and their borders a little aside.
    const int Blur = 1, Aside = 2;

    readonly PaintedCells cells;
    readonly int left, right, top, bottom;

    Silhouette(PaintedCells cells, Vector2 low, Vector2 high)
    {
        this.cells = cells;
        (left, top) = ((int)low.X / PaintedCells.Size, (int)low.Y / PaintedCells.Size);
        (right, bottom) = ((int)high.X / PaintedCells.Size + 1, (int)high.Y / PaintedCells.Size + 1);
    }

    /// low and high: the part of the sheet, in pixels.
    public static Line[]? Of(PaintedCells? cells, Vector2 low, Vector2 high) =>
        cells is null || Math.Min(high.X - low.X, high.Y - low.Y) < Smallest ? null : new Silhouette(cells, low, high).Lines(low, high - low);

    Line[] Lines(Vector2 low, Vector2 size)
    {
        int rows = (bottom - top + CellsPerRow - 1) / CellsPerRow, middle = MostSolidColumn();
        (int From, int To) none = (middle, middle), painted = none, hidden = none; // in the row above
        var lines = new Line[rows + 1];
        for (int i = 0; i <= rows; i++)
        {
            var (nextPainted, nextHidden) = i < rows ? (Painted(i, middle), Hidden(i, middle)) : (none, none);
            lines[i] = new(Math.Clamp(((top + i * CellsPerRow) * PaintedCells.Size - low.Y) / size.Y, 0, 1),
                Along(Math.Min(painted.From, nextPainted.From)), Along(Math.Max(hidden.From, nextHidden.From)),
                Along(Math.Min(hidden.To, nextHidden.To)), Along(Math.Max(painted.To, nextPainted.To)));
            (painted, hidden) = (nextPainted, nextHidden);
        }
        return lines;

        float Along(int cell) => Math.Clamp((cell * PaintedCells.Size - low.X) / size.X, 0, 1);
    }

    int MostSolidColumn()
    {
        int best = (left + right) / 2, most = 0;
        for (int x = left; x < right; x++)
        {
            int count = 0;
            for (int y = top; y < bottom; y++) count += cells.IsSolid(x, y) ? 1 : 0;
            if (count > most) (best, most) = (x, count);
        }
        return best;
    }

    /// Everything of this row, with the middle column.
    (int From, int To) Painted(int row, int middle)
    {
        int from = middle, to = middle;
        for (int x = left; x < right; x++)
            if (!IsAll(solid: false, x, row, Blur)) (from, to) = (Math.Min(from, x - Blur), Math.Max(to, x + 1 + Blur));
        return (from, to);
    }

    /// What is solid on both sides of the middle column, if that is.
    (int From, int To) Hidden(int row, int middle)
    {
        int from = middle, to = middle;
        while (from > left && IsAll(solid: true, from - 1, row, Aside)) from--;
        while (to < right && IsAll(solid: true, to, row, Aside)) to++;
        return from + Aside < middle && to - Aside > middle ? (from + Aside, to - Aside) : (middle, middle);
    }

    /// Solid or else clear: the cells of a column in this row, and so many beyond.
    bool IsAll(bool solid, int x, int row, int beyond)
    {
        int start = top + row * CellsPerRow;
        for (int y = start - beyond; y < start + CellsPerRow + beyond; y++)
            if (!(solid ? cells.IsSolid(x, y) : cells.IsClear(x, y))) return false;
        return true;
    }
}
