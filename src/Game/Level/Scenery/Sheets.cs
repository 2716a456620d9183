namespace Vorlane;

/// A painting without borders, kept as squares that are painted when the view comes near them and whose sheets are used again when it has left.
/// paint: fills an area of the painting and answers whether anything lies there.
sealed class Sheets(float squareSize, Func<Area, bool> paint)
{
    /// Sheet is null where the painting is empty.
    sealed class Square
    {
        public int Column, Row;
        public Texture? Sheet;
    }

    /// Neighbours share a seam, or their borders would show when they are drawn a little smaller or larger.
    const int Seam = 1;

    readonly List<Square> squares = [];
    readonly Stack<Square> spare = [];
    readonly Stack<Texture> blank = [];
    int sheetSize;

    static IRenderer Renderer => App.Current.Platform.Renderer;

    /// Draws what is in view. A pixel of the screen is to show about a pixel of a sheet.
    public void Draw(Batch batch, in Area view, float pixelsPerUnit)
    {
        Prepare(pixelsPerUnit);
        var (left, bottom, right, top) = SquaresIn(view);
        GiveBack(left, bottom, right, top);
        float seam = Seam / (float)sheetSize;
        for (int row = bottom; row <= top; row++)
            for (int column = left; column <= right; column++)
            {
                if ((Find(column, row) ?? Paint(batch, column, row)).Sheet is not { } sheet) continue;
                batch.Use(new Look(sheet));
                batch.Quad(new Region(seam, seam, 1 - seam, 1 - seam), AreaOf(column, row));
            }
        PaintAhead(batch, left, bottom, right, top);
    }

    (int Left, int Bottom, int Right, int Top) SquaresIn(in Area view) => (
        (int)MathF.Floor(view.X / squareSize), (int)MathF.Floor(view.Y / squareSize),
        (int)MathF.Floor(view.High.X / squareSize), (int)MathF.Floor(view.High.Y / squareSize));

    Area AreaOf(int column, int row) => new(column * squareSize, row * squareSize, squareSize, squareSize);

    Square? Find(int column, int row)
    {
        foreach (var square in squares)
            if (square.Column == column && square.Row == row) return square;
        return null;
    }

    /// Another size of the window asks for sheets of another size; small changes, as of the zoom, do not.
    void Prepare(float pixelsPerUnit)
    {
        int wanted = (int)MathF.Ceiling(squareSize * pixelsPerUnit) + 2 * Seam;
        if (wanted <= sheetSize * 1.15f && wanted >= sheetSize * .6f) return;
        Clear();
        sheetSize = wanted;
    }

    /// One square more than is seen, in each direction, one a frame: so a walk through a level never waits for many at once.
    void PaintAhead(Batch batch, int left, int bottom, int right, int top)
    {
        for (int row = bottom - 1; row <= top + 1; row++)
            for (int column = left - 1; column <= right + 1; column++)
                if (Find(column, row) is null)
                {
                    Paint(batch, column, row);
                    return;
                }
    }

    Square Paint(Batch batch, int column, int row)
    {
        var square = spare.TryPop(out var used) ? used : new Square();
        (square.Column, square.Row) = (column, row);
        squares.Add(square);
        var sheet = blank.TryPop(out var free) ? free : Renderer.CreateTarget(sheetSize, sheetSize);
        var area = AreaOf(column, row).Grow(squareSize * Seam / (sheetSize - 2 * Seam));
        bool filled;
        using (batch.Aside(sheet, area, Color.Clear)) filled = paint(area);
        if (filled) square.Sheet = sheet;
        else blank.Push(sheet);
        return square;
    }

    /// What lies two squares or more outside the view is out of reach for a while.
    void GiveBack(int left, int bottom, int right, int top)
    {
        for (int i = squares.Count - 1; i >= 0; i--)
        {
            var square = squares[i];
            if (square.Column >= left - 2 && square.Column <= right + 2 && square.Row >= bottom - 2 && square.Row <= top + 2) continue;
            squares.RemoveAt(i);
            GiveBack(square);
        }
    }

    void GiveBack(Square square)
    {
        if (square.Sheet is { } sheet) blank.Push(sheet);
        square.Sheet = null;
        spare.Push(square);
    }

    /// Forgets everything and frees its memory.
    public void Clear()
    {
        foreach (var square in squares) GiveBack(square);
        squares.Clear();
        while (blank.TryPop(out var sheet)) Renderer.Release(sheet);
    }
}
