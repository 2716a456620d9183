namespace Vorlane;

/// <summary>
/// An endless painting that is stored as squares, each on a page of the atlas. Squares are painted when they come near the view,
/// and released when they are far from it. squareSize: length of their sides in world units. paint: paints an area into the
/// current render target, and returns false if there is nothing in it.
/// </summary>
sealed class TiledPainting(float squareSize, Func<Rect, bool> paint)
{
    Func<Rect, bool> paint = paint;

    /// <summary>A square of the painting, with the atlas page that holds it.</summary>
    sealed class Square
    {
        /// <summary>Position of the square in the grid: the world coordinates of its lower left corner, divided by the size of a square.</summary>
        public int Column, Row;

        /// <summary>The texture with the page that holds the square. Null if nothing is painted on the square, or not yet.</summary>
        public Texture? Texture;

        /// <summary>Index of the page in Texture that holds the square.</summary>
        public int Page;

        /// <summary>Tells when the square was painted last: how often TiledPainting.Draw had been called by then.</summary>
        public int DrawCountWhenPainted;

        /// <summary>How many of the eight vertical strips of the square are painted, from left to right.</summary>
        public int PaintedStrips;

        /// <summary>Which parts of the square aren't transparent.</summary>
        public readonly PaintedParts Parts = new();
    }

    // Pixels that neighbouring squares share. Otherwise their borders would be visible when they are scaled.
    const int Seam = 1;

    // Number of pages that are created behind the loading screen, usually enough for everything near the view, and number that is
    // created at a time later. When the camera's distance changes much, all pages are created again, and so many at once would cause
    // a hitch.
    const int Pages = 16, MorePages = 4;

    // Sizes of pages are multiples of this many pixels, so that the next scene can reuse pages that would otherwise differ slightly.
    const int SizeStep = 16;

    // Squares outside the view are painted in vertical strips, one in each frame. Some whole squares would take longer than two frames.
    const int Strips = 8;

    readonly List<Square> squares = [];
    readonly Stack<Square> spare = [];
    readonly List<Texture> books = [];
    readonly Stack<(Texture Book, int Page)> blank = [];
    int sheetSize, drawn;
    (int Left, int Bottom, int Right, int Top) seen; // the squares in view

    /// <summary>True when everything in view and just outside it is painted.</summary>
    public bool IsFinished { get; private set; }

    static IRenderer Renderer => App.Current.Platform.Renderer;

    // While the loading screen is visible, the camera isn't where the level begins.
    static bool IsLoading => ScreenManager.Instance.LoadingPanel is { IsShowing: true };
    static bool AskToPaint() => !IsLoading && App.Current.Graphics.TryBeginPainting();

    /// <summary>
    /// Draws what is in view, and paints it first where necessary. pixelsPerUnit: the resolution that is needed. hidden: the
    /// heights below which the ground hides the painting; what is lower isn't drawn. If null, draws everything.
    /// </summary>
    public void Draw(Batch batch, in Rect view, float pixelsPerUnit, HiddenHeights? hidden = null)
    {
        drawn++;
        Prepare(pixelsPerUnit);
        seen = SquaresIn(view);
        GiveBack(margin: 2);
        if (books.Count == 0 && AskToPaint()) MakePages();
        for (int row = seen.Bottom; row <= seen.Top; row++)
            for (int column = seen.Left; column <= seen.Right; column++)
                if (Take(column, row) is { PaintedStrips: < Strips } square && AskToPaint() && Paint(batch, square, Strips))
                    App.Current.Graphics.CountPainted();
        bool hasLooked = FindTransparentParts();
        foreach (var texture in books)
            foreach (var square in squares)
                if (square.Texture == texture && IsNear(square, 0)) Draw(batch, square, hidden);
        IsFinished = !PaintAhead(batch) && !hasLooked;
    }

    void Draw(Batch batch, Square square, HiddenHeights? hidden)
    {
        batch.Use(new RenderState(square.Texture, "sheet"));
        float seam = Seam / (float)sheetSize;
        var (inner, area) = (new TextureRegion(seam, seam, 1 - seam, 1 - seam, square.Page), AreaOf(square.Column, square.Row));
        foreach (var found in square.Parts.Visible)
        {
            var part = hidden is null ? found : found with { Bottom = Math.Min(found.Bottom, 1 - HiddenPart(batch.Projection, area, found, hidden)) };
            if (part.Bottom <= part.Top) continue;
            batch.Quad(inner.SubRegion(part), new Rect(area.X + part.Left * squareSize, area.Y + (1 - part.Bottom) * squareSize,
                (part.Right - part.Left) * squareSize, (part.Bottom - part.Top) * squareSize));
        }
    }

    // Returns how much of the square's height is hidden over the whole width of this part, from its lower border.
    static float HiddenPart(in Matrix3x2 toWorld, in Rect square, in TextureRegion part, HiddenHeights hidden)
    {
        float left = (square.X + part.Left * square.Width) * toWorld.M11 + toWorld.M31,
            right = (square.X + part.Right * square.Width) * toWorld.M11 + toWorld.M31;
        return ((hidden.Between(left, right) - toWorld.M32) / toWorld.M22 - square.Y) / square.Height;
    }

    /// <summary>
    /// Finds out where the painting is opaque, so that nothing behind it needs to be drawn. Stores in hidden, for each world unit
    /// of the view from left to right, the height below which the painting is opaque.
    /// </summary>
    public void FindHiddenHeights(HiddenHeights hidden, in Rect view)
    {
        var (left, bottom, right, top) = SquaresIn(view);
        float cell = squareSize / PaintedParts.CellsPerSide;
        hidden.Begin((int)(left * squareSize));
        for (int column = left; column <= right; column++)
            for (int i = 0; i < PaintedParts.CellsPerSide; i++)
            {
                int solid = 0, row = bottom;
                for (int here = PaintedParts.CellsPerSide; here == PaintedParts.CellsPerSide && row <= top; row++)
                    solid += here = Find(column, row) is { Texture: not null } square ? square.Parts.OpaqueCells[i] : 0;
                hidden.Add(solid == 0 ? float.MinValue : bottom * squareSize + solid * cell);
            }
    }

    (int Left, int Bottom, int Right, int Top) SquaresIn(in Rect view) => (
        (int)MathF.Floor(view.X / squareSize), (int)MathF.Floor(view.Y / squareSize),
        (int)MathF.Floor(view.Max.X / squareSize), (int)MathF.Floor(view.Max.Y / squareSize));

    Rect AreaOf(int column, int row) => new(column * squareSize, row * squareSize, squareSize, squareSize);

    Square? Find(int column, int row)
    {
        foreach (var square in squares)
            if (square.Column == column && square.Row == row) return square;
        return null;
    }

    // Another size of the window requires pages of another size. Small changes, such as those of the zoom, don't.
    void Prepare(float pixelsPerUnit)
    {
        int wanted = ((int)MathF.Ceiling(squareSize * pixelsPerUnit) + 2 * Seam + SizeStep - 1) / SizeStep * SizeStep;
        if (wanted <= sheetSize * 1.25f && wanted >= sheetSize * .6f) return;
        Clear();
        sheetSize = wanted;
    }

    // Paints one square beyond each border of the view, one strip in each frame, so that walking through a level never causes a
    // hitch. Returns whether something is left to paint.
    bool PaintAhead(Batch batch)
    {
        for (int row = seen.Bottom - 1; row <= seen.Top + 1; row++)
            for (int column = seen.Left - 1; column <= seen.Right + 1; column++)
            {
                if (Take(column, row) is not { PaintedStrips: < Strips } square) continue;
                if (IsLoading || !App.Current.Graphics.MayPaintAhead) return true;
                if (!Paint(batch, square, square.PaintedStrips + 1)) continue;
                App.Current.Graphics.CountPainted();
                return true;
            }
        return false;
    }

    // Returns the square at this position. A new one has no page yet.
    Square Take(int column, int row)
    {
        if (Find(column, row) is { } known) return known;
        var square = spare.TryPop(out var used) ? used : new Square();
        (square.Column, square.Row, square.PaintedStrips, square.Texture) = (column, row, 0, null);
        square.Parts.Reset();
        squares.Add(square);
        return square;
    }

    // Paints the next strips of the square, up to this number. Returns whether there is anything on the square.
    bool Paint(Batch batch, Square square, int until)
    {
        float pixel = squareSize / (sheetSize - 2 * Seam);
        var area = AreaOf(square.Column, square.Row).Inflate(Seam * pixel);
        float from = area.X + square.PaintedStrips * sheetSize / Strips * pixel, to = area.X + until * sheetSize / Strips * pixel;
        var part = area with { X = from, Width = to - from };
        if (square.PaintedStrips == 0) (square.Texture, square.Page) = TakePage();
        bool filled;
        using (batch.DrawInto(square.Texture!, area, square.PaintedStrips == 0 ? Color.Clear : null, square.Page, part)) filled = paint(area);
        (square.PaintedStrips, square.DrawCountWhenPainted) = (filled ? until : Strips, drawn);
        if (!filled) GiveBackPage(square);
        return filled;
    }

    (Texture, int) TakePage()
    {
        if (blank.Count == 0) GiveBack(margin: 1);
        if (blank.Count == 0) MakePages();
        return blank.Pop();
    }

    void MakePages()
    {
        var texture = Renderer.CreateTarget(sheetSize, sheetSize, books.Count == 0 && App.Current.Graphics.IsLoadingScreenUp() ? Pages : MorePages);
        books.Add(texture);
        for (int page = texture.Pages - 1; page >= 0; page--) blank.Push((texture, page));
        App.Current.Graphics.CountPainted(); // creating pages takes as long as painting one
    }

    // Finds the transparent parts of one square in each frame, which then needn't be drawn. Never in the frame that has painted the
    // square, because reading it would have to wait for the graphics card.
    bool FindTransparentParts()
    {
        foreach (var square in squares)
        {
            if (square.Texture is null || square.PaintedStrips < Strips || square.Parts.AreKnown || square.DrawCountWhenPainted == drawn) continue;
            square.Parts.Find(square.Texture, square.Page, Seam);
            if (square.Parts.Visible.Count == 0) GiveBackPage(square);
            return true;
        }
        return false;
    }

    // Returns whether the square is in view, or at most this many squares outside it.
    bool IsNear(Square square, int margin) =>
        square.Column >= seen.Left - margin && square.Column <= seen.Right + margin && square.Row >= seen.Bottom - margin
            && square.Row <= seen.Top + margin;

    // Releases the pages of all squares that are more than this many squares outside the view.
    void GiveBack(int margin)
    {
        for (int i = squares.Count - 1; i >= 0; i--)
        {
            var square = squares[i];
            if (IsNear(square, margin)) continue;
            squares.RemoveAt(i);
            GiveBackPage(square);
            spare.Push(square);
        }
    }

    void GiveBackPage(Square square)
    {
        if (square.Texture is { } texture) blank.Push((texture, square.Page));
        square.Texture = null;
    }

    /// <summary>
    /// Changes what is painted. newPaint: paints an area from now on, in place of the constructor's paint, and returns false if
    /// there is nothing in the area. isTouched: returns whether the painting has changed in an area; only squares for which it
    /// returns true are painted again.
    /// </summary>
    public void ReplacePaint(Func<Rect, bool> newPaint, Predicate<Rect> isTouched)
    {
        paint = newPaint;
        foreach (var square in squares)
        {
            if (!isTouched(AreaOf(square.Column, square.Row))) continue;
            GiveBackPage(square);
            square.PaintedStrips = 0;
            square.Parts.Reset();
        }
    }

    /// <summary>Releases all painted squares. They are painted again when they are drawn next.</summary>
    public void Clear()
    {
        foreach (var square in squares)
        {
            square.Texture = null;
            spare.Push(square);
        }
        squares.Clear();
        blank.Clear();
        foreach (var book in books) Renderer.Release(book);
        books.Clear();
    }
}
