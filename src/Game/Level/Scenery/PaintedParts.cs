namespace Vorlane;

/// <summary>
/// Finds out which parts of an atlas page are transparent, so that these needn't be drawn. Also finds out how far the page is
/// opaque from its lower edge upwards, so that nothing behind that part needs to be drawn.
/// </summary>
sealed class PaintedParts
{
    /// <summary>
    /// Number of columns, and also number of rows, in the grid that divides a page into cells. When the page is drawn, its
    /// transparent cells are left out.
    /// </summary>
    public const int CellsPerSide = 16;

    static readonly TextureRegion whole = TextureRegion.Whole;

    readonly List<TextureRegion> parts = [whole];

    /// <summary>
    /// The parts of the page that must be drawn, as fractions of its width and height. The border that the page shares with its
    /// neighbours isn't counted.
    /// </summary>
    public List<TextureRegion> Visible => parts;

    /// <summary>
    /// For each column of the page's grid: how many cells at its bottom are completely opaque, without a gap. All 0 until Find is
    /// called.
    /// </summary>
    public ReadOnlySpan<int> OpaqueCells => opaqueCells;
    readonly int[] opaqueCells = new int[CellsPerSide];

    /// <summary>True once Find has read the pixels. Until then, the whole page counts as painted.</summary>
    public bool AreKnown { get; private set; }

    /// <summary>
    /// Forgets what Find has found out, because the page is painted again. Until the next call of Find, the whole page counts as
    /// painted.
    /// </summary>
    public void Reset()
    {
        AreKnown = false;
        parts.Clear();
        parts.Add(whole);
        Array.Clear(opaqueCells);
    }

    /// <summary>
    /// Reads the pixels of a page from the graphics card and finds out which parts are painted. page: index of the page in the
    /// texture. seam: width in pixels of the margin around the page, where the page overlaps with its neighbours.
    /// </summary>
    public void Find(Texture texture, int page, int seam)
    {
        AreKnown = true;
        parts.Clear();
        int size = texture.Width;
        var pixels = App.Current.Shared<Reading>().GetBuffer(size * size);
        App.Current.Platform.Renderer.Read(texture, page, pixels);
        uint above = 0;
        int start = 0;
        for (int row = 0; row <= CellsPerSide; row++)
        {
            uint here = row < CellsPerSide ? CellsIn(pixels, size, seam, row) : 0;
            if (here == above) continue;
            AddRuns(above, start, row);
            (above, start) = (here, row);
        }
        for (int column = 0; column < CellsPerSide; column++)
            while (opaqueCells[column] < CellsPerSide
                && IsSolid(pixels, size, seam, CellsPerSide - 1 - opaqueCells[column], column))
                opaqueCells[column]++;
    }

    static bool IsSolid(ReadOnlySpan<uint> pixels, int size, int seam, int row, int column)
    {
        const uint mostClear = 0xFEFFFFFF; // the highest byte is the opacity
        var (top, bottom) = Reach(size, seam, row);
        var (left, right) = Reach(size, seam, column);
        for (int y = top; y < bottom; y++)
            if (pixels.Slice(y * size + left, right - left).ContainsAnyInRange(0u, mostClear)) return false;
        return true;
    }

    // Returns one bit for each cell of the row. Pixels right beside a cell count too, because they blend into it when it is scaled.
    static uint CellsIn(ReadOnlySpan<uint> pixels, int size, int seam, int row)
    {
        uint found = 0;
        var (top, bottom) = Reach(size, seam, row);
        for (int cell = 0; cell < CellsPerSide; cell++)
        {
            var (left, right) = Reach(size, seam, cell);
            for (int y = top; y < bottom && (found >> cell & 1) == 0; y++)
                if (pixels.Slice(y * size + left, right - left).ContainsAnyExcept(0u)) found |= 1u << cell;
        }
        return found;
    }

    // Returns the pixels of a cell, with one more on each side.
    static (int From, int To) Reach(int size, int seam, int cell)
    {
        float inner = size - 2 * seam;
        return (Math.Max(seam + (int)MathF.Floor(inner * cell / CellsPerSide) - 1, 0),
            Math.Min(seam + (int)MathF.Ceiling(inner * (cell + 1) / CellsPerSide) + 1, size));
    }

    // Cells side by side become one part, over all rows that are alike.
    void AddRuns(uint cells, int top, int bottom)
    {
        while (cells != 0)
        {
            int from = BitOperations.TrailingZeroCount(cells), to = from + BitOperations.TrailingZeroCount(~(cells >> from));
            parts.Add(new((float)from / CellsPerSide, (float)top / CellsPerSide, (float)to / CellsPerSide, (float)bottom / CellsPerSide));
            cells &= ~0u << to;
        }
    }

    // A buffer for the pixels of one page, shared by all pages.
    sealed class Reading
    {
        uint[] pixels = [];

        /// <summary>Returns a buffer for this many pixels. It is always the same one, so the next call overwrites it.</summary>
        public Span<uint> GetBuffer(int count)
        {
            if (pixels.Length < count) pixels = new uint[count];
            return pixels.AsSpan(0, count);
        }
    }
}
