namespace Vorlane;

/// A painting without borders, kept as squares that are painted when the view comes near them and whose pages are used again when it has left.
/// paint: fills an area of the painting and answers whether anything lies there.
sealed class Sheets(float squareSize, Func<Area, bool> paint)
{
    Func<Area, bool> paint = paint;

    sealed class Square
    {
        public int Column, Row;
        public Texture? Book; // none where the painting is empty, or not begun
        public int Page;
        public int PaintedAt;
        public int Painted; // how many strips have been painted
        public readonly PaintedParts Parts = new();
    }

    /// Pixels that neighbours share, or their borders would show when they are drawn a little smaller or larger.
    const int Seam = 1;

    /// How many pages there are when play begins, which is mostly enough for what is near the view, and how many more are made at a time.
    /// All are made anew when the camera's distance changes much: in play so many at once would hold it up.
    const int Pages = 16, MorePages = 4;

    /// Sizes of pages are multiples of these pixels: so the next scene can take over pages that would differ a little from its own.
    const int SizeStep = 16;

    /// A square outside the view is painted in upright strips, one a picture: some would take longer than two whole pictures.
    const int Strips = 8;

    readonly List<Square> squares = [];
    readonly Stack<Square> spare = [];
    readonly List<Texture> books = [];
    readonly Stack<(Texture Book, int Page)> blank = [];
    int sheetSize, drawn;
    (int Left, int Bottom, int Right, int Top) seen; // squares

    /// Nothing is left to paint round the view, nor to look for clear parts in.
    public bool IsFinished { get; private set; }

    static IRenderer Renderer => App.Current.Platform.Renderer;

    /// While the loading page is up the camera isn't where play begins.
    static bool IsLoading => ScreenManager.Instance.LoadingPanel is { IsShowing: true };
    static bool AskToPaint() => !IsLoading && App.Current.Stage.AskToPaint();

    /// Draws what is in view and not covered. A pixel of the screen is to show about a pixel of a page.
    public void Draw(Batch batch, in Area view, float pixelsPerUnit, Cover? cover = null)
    {
        drawn++;
        Prepare(pixelsPerUnit);
        seen = SquaresIn(view);
        GiveBack(beyond: 2);
        if (books.Count == 0 && AskToPaint()) MakePages();
        for (int row = seen.Bottom; row <= seen.Top; row++)
            for (int column = seen.Left; column <= seen.Right; column++)
                if (Take(column, row) is { Painted: < Strips } square && AskToPaint() && Paint(batch, square, Strips)) App.Current.Stage.HasPainted();
        bool hasLooked = LookAtOne();
        foreach (var book in books)
            foreach (var square in squares)
                if (square.Book == book && IsNear(square, 0)) Draw(batch, square, cover);
        IsFinished = !PaintAhead(batch) && !hasLooked;
    }

    void Draw(Batch batch, Square square, Cover? cover)
    {
        batch.Use(new Look(square.Book, "sheet"));
        float seam = Seam / (float)sheetSize;
        var (inner, area) = (new Region(seam, seam, 1 - seam, 1 - seam, square.Page), AreaOf(square.Column, square.Row));
        foreach (var found in square.Parts.All)
        {
            var part = cover is null ? found : found with { Bottom = Math.Min(found.Bottom, 1 - HiddenPart(batch.Projection, area, found, cover)) };
            if (part.Bottom <= part.Top) continue;
            batch.Quad(inner.Inside(part), new Area(area.X + part.Left * squareSize, area.Y + (1 - part.Bottom) * squareSize,
                (part.Right - part.Left) * squareSize, (part.Bottom - part.Top) * squareSize));
        }
    }

    /// How much of the square is covered over the whole width of this part, counted from its lower border.
    static float HiddenPart(in Matrix3x2 toWorld, in Area square, in Region part, Cover cover)
    {
        float left = (square.X + part.Left * square.Width) * toWorld.M11 + toWorld.M31,
            right = (square.X + part.Right * square.Width) * toWorld.M11 + toWorld.M31;
        return ((cover.Between(left, right) - toWorld.M32) / toWorld.M22 - square.Y) / square.Height;
    }

    /// Tells how far up from the lower border of the view this painting hides what is behind it.
    public void Tell(Cover cover, in Area view)
    {
        var (left, bottom, right, top) = SquaresIn(view);
        float cell = squareSize / PaintedParts.Cells;
        cover.Begin((int)(left * squareSize));
        for (int column = left; column <= right; column++)
            for (int i = 0; i < PaintedParts.Cells; i++)
            {
                int solid = 0, row = bottom;
                for (int here = PaintedParts.Cells; here == PaintedParts.Cells && row <= top; row++)
                    solid += here = Find(column, row) is { Book: not null } square ? square.Parts.Solid[i] : 0;
                cover.Add(solid == 0 ? float.MinValue : bottom * squareSize + solid * cell);
            }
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

    /// Another size of the window asks for pages of another size; small changes, as of the zoom, do not.
    void Prepare(float pixelsPerUnit)
    {
        int wanted = ((int)MathF.Ceiling(squareSize * pixelsPerUnit) + 2 * Seam + SizeStep - 1) / SizeStep * SizeStep;
        if (wanted <= sheetSize * 1.25f && wanted >= sheetSize * .6f) return;
        Clear();
        sheetSize = wanted;
    }

    /// One square more than is seen, in each direction, one strip a frame: so a walk through a level never waits for much at once.
    bool PaintAhead(Batch batch)
    {
        for (int row = seen.Bottom - 1; row <= seen.Top + 1; row++)
            for (int column = seen.Left - 1; column <= seen.Right + 1; column++)
            {
                if (Take(column, row) is not { Painted: < Strips } square) continue;
                if (IsLoading || !App.Current.Stage.MayPaintAhead) return true;
                if (!Paint(batch, square, square.Painted + 1)) continue;
                App.Current.Stage.HasPainted();
                return true;
            }
        return false;
    }

    /// The square there; a new one has no page yet.
    Square Take(int column, int row)
    {
        if (Find(column, row) is { } known) return known;
        var square = spare.TryPop(out var used) ? used : new Square();
        (square.Column, square.Row, square.Painted, square.Book) = (column, row, 0, null);
        square.Parts.Expect();
        squares.Add(square);
        return square;
    }

    /// Its next strips, up to this one. Answers whether anything lies on the square.
    bool Paint(Batch batch, Square square, int until)
    {
        float pixel = squareSize / (sheetSize - 2 * Seam);
        var area = AreaOf(square.Column, square.Row).Grow(Seam * pixel);
        float from = area.X + square.Painted * sheetSize / Strips * pixel, to = area.X + until * sheetSize / Strips * pixel;
        var part = area with { X = from, Width = to - from };
        if (square.Painted == 0) (square.Book, square.Page) = TakePage();
        bool filled;
        using (batch.Aside(square.Book!, area, square.Painted == 0 ? Color.Clear : null, square.Page, part)) filled = paint(area);
        (square.Painted, square.PaintedAt) = (filled ? until : Strips, drawn);
        if (!filled) GiveBackPage(square);
        return filled;
    }

    (Texture, int) TakePage()
    {
        if (blank.Count == 0) GiveBack(beyond: 1);
        if (blank.Count == 0) MakePages();
        return blank.Pop();
    }

    void MakePages()
    {
        var book = Renderer.CreateTarget(sheetSize, sheetSize, books.Count == 0 && App.Current.Stage.IsCovered() ? Pages : MorePages);
        books.Add(book);
        for (int page = book.Pages - 1; page >= 0; page--) blank.Push((book, page));
        App.Current.Stage.HasPainted(); // making pages takes as long as painting one
    }

    /// What is clear need not be drawn. One square a picture, and not in the one it was painted for: a graphics card would have to be waited for.
    bool LookAtOne()
    {
        foreach (var square in squares)
        {
            if (square.Book is null || square.Painted < Strips || square.Parts.AreKnown || square.PaintedAt == drawn) continue;
            square.Parts.Find(square.Book, square.Page, Seam);
            if (square.Parts.All.Count == 0) GiveBackPage(square);
            return true;
        }
        return false;
    }

    /// In view, or not further outside than that many squares.
    bool IsNear(Square square, int beyond) =>
        square.Column >= seen.Left - beyond && square.Column <= seen.Right + beyond && square.Row >= seen.Bottom - beyond
            && square.Row <= seen.Top + beyond;

    /// Gives back the pages of all squares that lie farther outside the view than that many: they are out of reach for a while.
    void GiveBack(int beyond)
    {
        for (int i = squares.Count - 1; i >= 0; i--)
        {
            var square = squares[i];
            if (IsNear(square, beyond)) continue;
            squares.RemoveAt(i);
            GiveBackPage(square);
            spare.Push(square);
        }
    }

    void GiveBackPage(Square square)
    {
        if (square.Book is { } book) blank.Push((book, square.Page));
        square.Book = null;
    }

    /// The painting has changed, but only in some squares.
    public void Renew(Func<Area, bool> changed, Predicate<Area> isTouched)
    {
        paint = changed;
        foreach (var square in squares)
        {
            if (!isTouched(AreaOf(square.Column, square.Row))) continue;
            GiveBackPage(square);
            square.Painted = 0;
            square.Parts.Expect();
        }
    }

    /// Forgets everything and frees its memory.
    public void Clear()
    {
        foreach (var square in squares)
        {
            square.Book = null;
            spare.Push(square);
        }
        squares.Clear();
        blank.Clear();
        foreach (var book in books) Renderer.Release(book);
        books.Clear();
    }
}
