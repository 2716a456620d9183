namespace Vorlane;

/// The parts of a painted page on which anything lies: most of a distance is clear, and drawing what is clear takes as long as the rest.
/// Also how far up it hides all that lies behind it.
sealed class PaintedParts
{
    /// Cells across and down.
    public const int Cells = 16;

    static readonly Region whole = Region.Whole;

    readonly List<Region> parts = [whole];

    /// From 0 to 1 across the page, without its seam.
    public List<Region> All => parts;

    /// How many cells of each column hide what is behind, counted from the lower border.
    public ReadOnlySpan<int> Solid => solid;
    readonly int[] solid = new int[Cells];

    /// The pixels were looked at. Before that the whole page counts as painted.
    public bool AreKnown { get; private set; }

    public void Expect()
    {
        AreKnown = false;
        parts.Clear();
        parts.Add(whole);
        Array.Clear(solid);
    }

    public void Find(Texture texture, int page, int seam)
    {
        AreKnown = true;
        parts.Clear();
        int size = texture.Width;
        var pixels = App.Current.Shared<Reading>().Room(size * size);
        App.Current.Platform.Renderer.Read(texture, page, pixels);
        uint above = 0;
        int start = 0;
        for (int row = 0; row <= Cells; row++)
        {
            uint here = row < Cells ? CellsIn(pixels, size, seam, row) : 0;
            if (here == above) continue;
            AddRuns(above, start, row);
            (above, start) = (here, row);
        }
        for (int column = 0; column < Cells; column++)
            while (solid[column] < Cells && IsSolid(pixels, size, seam, Cells - 1 - solid[column], column)) solid[column]++;
    }

    static bool IsSolid(ReadOnlySpan<uint> pixels, int size, int seam, int row, int column)
    {
        const uint mostClear = 0xFEFFFFFF; // opacity is the highest byte
        var (top, bottom) = Reach(size, seam, row);
        var (left, right) = Reach(size, seam, column);
        for (int y = top; y < bottom; y++)
            if (pixels.Slice(y * size + left, right - left).ContainsAnyInRange(0u, mostClear)) return false;
        return true;
    }

    /// A bit for each cell of the row. What lies close beside a cell shines into it when it is drawn larger or smaller.
    static uint CellsIn(ReadOnlySpan<uint> pixels, int size, int seam, int row)
    {
        uint found = 0;
        var (top, bottom) = Reach(size, seam, row);
        for (int cell = 0; cell < Cells; cell++)
        {
            var (left, right) = Reach(size, seam, cell);
            for (int y = top; y < bottom && (found >> cell & 1) == 0; y++)
                if (pixels.Slice(y * size + left, right - left).ContainsAnyExcept(0u)) found |= 1u << cell;
        }
        return found;
    }

    /// The pixels of a cell and those beside it.
    static (int From, int To) Reach(int size, int seam, int cell)
    {
        float inner = size - 2 * seam;
        return (Math.Max(seam + (int)MathF.Floor(inner * cell / Cells) - 1, 0),
            Math.Min(seam + (int)MathF.Ceiling(inner * (cell + 1) / Cells) + 1, size));
    }

    /// Cells side by side, in rows that are alike, are one part.
    void AddRuns(uint cells, int top, int bottom)
    {
        while (cells != 0)
        {
            int from = BitOperations.TrailingZeroCount(cells), to = from + BitOperations.TrailingZeroCount(~(cells >> from));
            parts.Add(new((float)from / Cells, (float)top / Cells, (float)to / Cells, (float)bottom / Cells));
            cells &= ~0u << to;
        }
    }

    /// Room for the pixels of one page, the same for all.
    sealed class Reading
    {
        uint[] pixels = [];

        public Span<uint> Room(int count)
        {
            if (pixels.Length < count) pixels = new uint[count];
            return pixels.AsSpan(0, count);
        }
    }
}
