namespace Vorlane.Engine;

/// What has to be drawn of a large picture: its clear corners are cut off, row by row. Of what lies right behind it, as its border does, only
/// the parts are drawn that show.
sealed class Silhouette
{
    /// Where the picture begins and ends at this height, counted from the upper border. All from 0 to 1.
    public readonly record struct Line(float Height, float Left, float Right);

    const int CellsPerRow = 4;

    /// In pixels. Smaller ones are quicker drawn whole.
    const int Smallest = 100;

    /// So far beside a cell it may show, or what lies behind it, since pictures are drawn smaller and their borders a little aside.
    const int Blur = 1, Aside = 1;

    readonly PaintedCells cells;
    readonly Vector2 low, size;
    readonly int left, right, top;

    Silhouette(PaintedCells cells, Vector2 low, Vector2 size)
    {
        (this.cells, this.low, this.size) = (cells, low, size);
        (left, top) = ((int)low.X / PaintedCells.Size, (int)low.Y / PaintedCells.Size);
        right = (int)(low.X + size.X) / PaintedCells.Size + 1;
        int bottom = (int)(low.Y + size.Y) / PaintedCells.Size + 1, rows = (bottom - top + CellsPerRow - 1) / CellsPerRow;
        Lines = new Line[rows + 1];
        var above = (From: right, To: left); // nothing
        for (int row = 0; row <= rows; row++)
        {
            var here = row < rows ? Painted(row) : (From: right, To: left);
            float from = Along(Math.Min(above.From, here.From));
            Lines[row] = new(Down(row), from, Math.Max(from, Along(Math.Max(above.To, here.To))));
            above = here;
            if (row < rows) AddBorder(row);
        }
    }

    /// From above.
    public Line[] Lines { get; }

    public List<Region> Border { get; } = [];

    /// low and high: the part of the sheet, in pixels.
    public static Silhouette? Of(PaintedCells? cells, Vector2 low, Vector2 high) =>
        cells is null || Math.Min(high.X - low.X, high.Y - low.Y) < Smallest ? null : new(cells, low, high - low);

    float Along(int cell) => Math.Clamp((cell * PaintedCells.Size - low.X) / size.X, 0, 1);
    float Down(int row) => Math.Clamp(((top + row * CellsPerRow) * PaintedCells.Size - low.Y) / size.Y, 0, 1);

    (int From, int To) Painted(int row)
    {
        int from = left, to = right;
        while (from < right && IsClear(from, row)) from++;
        while (to > from && IsClear(to - 1, row)) to--;
        return from < to ? (from, to) : (right, left);
    }

    void AddBorder(int row)
    {
        for (int x = left, from = left; x <= right; x++)
        {
            if (x < right && !IsClear(x, row) && !IsAll(solid: true, x, row, Aside)) continue;
            if (from < x) Border.Add(new(Along(from), Down(row), Along(x), Down(row + 1)));
            from = x + 1;
        }
    }

    bool IsClear(int x, int row) => IsAll(solid: false, x, row, Blur);

    /// Solid or else clear: the cells of a column in this row, and so many beyond.
    bool IsAll(bool solid, int column, int row, int beyond)
    {
        int start = top + row * CellsPerRow;
        for (int x = column - beyond; x <= column + beyond; x++)
            for (int y = start - beyond; y < start + CellsPerRow + beyond; y++)
                if (!(solid ? cells.IsSolid(x, y) : cells.IsClear(x, y))) return false;
        return true;
    }
}
