namespace Vorlane.Engine;

/// Plain controls for developers. Whoever wants them writes them down anew in every frame:
/// using (tools.Area(40, 40, 300)) if (tools.Button("next level")) …
/// Sizes are for a picture 1080 high; places count from its upper left corner.
public sealed class Tools(App app)
{
    const float Lines = 1080, LineHeight = 1.5f, Gap = 8, Inset = 12;

    static readonly Color red = Color.Parse("cinnabar")!.Value;

    enum Shape { Wash, Frame, Fill, Text, Picture }

    readonly record struct Item(Shape Shape, Area Area, Color Color, int Start = 0, int Length = 0, float Size = 0, Texture? Picture = null);

    readonly List<Item> items = [];
    char[] letters = new char[256];
    int letterCount;
    Area column;
    Vector2 pen;
    int wash;              // the column's own, which is as high as what it holds
    float rowHeight = -1;  // below 0 outside of a row
    Vector2 pointer, pressed;
    bool isDown, isReleased;

    /// Of what is written from now on.
    public float Size { get; set; } = 24;
    public Color Color { get; set; } = Color.Ink;

    Face Face => app.Stage.Faces.Running;

    // ---- where things go

    /// What follows stands in a column, until this is disposed.
    public Scope Area(float x, float y, float width)
    {
        (column, pen, wash) = (new(x, y, width, 0), new(x, y), items.Count);
        items.Add(default);
        return new(this, IsRow: false);
    }

    /// What follows stands side by side, until this is disposed.
    public Scope Row()
    {
        rowHeight = 0;
        return new(this, IsRow: true);
    }

    public readonly record struct Scope(Tools Tools, bool IsRow) : IDisposable
    {
        public void Dispose()
        {
            if (IsRow) Tools.EndRow();
            else Tools.EndArea();
        }
    }

    void EndRow()
    {
        pen = new(column.X, pen.Y + rowHeight + Gap);
        rowHeight = -1;
    }

    void EndArea() =>
        items[wash] = new(Shape.Wash, new Area(column.X, column.Y, column.Width, pen.Y - Gap - column.Y).Grow(Inset), Color.Paper.WithAlpha(.9f));

    Area Take(float width, float height)
    {
        var taken = new Area(pen.X, pen.Y, width, height);
        if (rowHeight < 0) pen.Y += height + Gap;
        else (pen.X, rowHeight) = (pen.X + width + Gap, Math.Max(rowHeight, height));
        return taken;
    }

    // ---- what there is

    public void Label(ReadOnlySpan<char> text) => Write(text, Take(Face.Measure(text, Size), Size * LineHeight), Color);

    /// Outside of all columns, from the upper left corner of the place.
    public void Label(ReadOnlySpan<char> text, Area place) => Write(text, place with { Height = Size * LineHeight }, Color);

    /// Room for a picture, for instance.
    public Area Space(float width, float height) => Take(width, height);

    public void Picture(Texture picture, Area place) => items.Add(new(Shape.Picture, place, Color.White, Picture: picture));

    /// True in the frame in which it is clicked.
    public bool Button(ReadOnlySpan<char> text, float width = 0, float height = 0)
    {
        float needed = Face.Measure(text, Size);
        var place = Take(Math.Max(width, needed + Inset * 2), Math.Max(height, Size * LineHeight));
        bool isOver = place.Contains(pointer), isPressed = place.Contains(pressed);
        items.Add(new(isOver ? Shape.Fill : Shape.Frame, place, isDown && isPressed ? Color.Ink : red));
        Write(text, place with { X = place.X + (place.Width - needed) / 2 }, isOver ? Color.Paper : red);
        return isReleased && isOver && isPressed;
    }

    /// Returns what the value has been moved to.
    public float Slider(ReadOnlySpan<char> text, float value, float min, float max)
    {
        Label(text);
        var place = Take(column.Width, Size);
        if (isDown && place.Contains(pressed)) value = float.Lerp(min, max, Math.Clamp((pointer.X - place.X) / place.Width, 0, 1));
        float middle = place.Middle.Y, length = place.Width * Math.Clamp((value - min) / (max - min), 0, 1);
        items.Add(new(Shape.Fill, new Area(place.X, middle - 1, place.Width, 2), Color));
        items.Add(new(Shape.Fill, new Area(place.X, middle - 4, length, 8), Color));
        items.Add(new(Shape.Fill, Engine.Area.Around(new(place.X + length, middle), new(8, Size)), red));
        return value;
    }

    void Write(ReadOnlySpan<char> text, Area place, Color color)
    {
        if (letterCount + text.Length > letters.Length) Array.Resize(ref letters, (letterCount + text.Length) * 2);
        text.CopyTo(letters.AsSpan(letterCount));
        items.Add(new(Shape.Text, place, color, letterCount, text.Length, Size));
        letterCount += text.Length;
    }

    // ---- the frame

    internal void BeginFrame()
    {
        items.Clear();
        (letterCount, isReleased) = (0, false);
        foreach (var done in app.Input.Events)
        {
            if (done.Kind > InputKind.Release || done.Finger != 0) continue;
            pointer = PlaceOf(done.Place);
            if (done.Kind == InputKind.Press) (pressed, isDown) = (pointer, true);
            else if (done.Kind == InputKind.Release) (isReleased, isDown) = (true, false);
        }
    }

    float Scale => app.Platform.Renderer.Height / Lines;

    Vector2 PlaceOf(Vector2 viewport) => new(viewport.X * app.Platform.Renderer.Width / Scale, (1 - viewport.Y) * Lines);

    /// What was written in the last frame lies there.
    internal bool Covers(Vector2 viewport)
    {
        foreach (var item in items)
            if (item.Shape != Shape.Text && item.Area.Contains(PlaceOf(viewport))) return true;
        return false;
    }

    /// Over the finished picture.
    internal void Draw(Batch batch)
    {
        if (items.Count == 0) return;
        batch.Begin(null, new Area(0, 0, batch.Renderer.Width, batch.Renderer.Height));
        foreach (var item in items) Draw(batch, item);
    }

    void Draw(Batch batch, in Item item)
    {
        var (low, size) = (new Vector2(item.Area.X, Lines - item.Area.High.Y) * Scale, item.Area.Size * Scale);
        var area = new Area(low.X, low.Y, size.X, size.Y);
        var pen = new Pen(batch, Math.Max(1, 2 * Scale));
        switch (item.Shape)
        {
            case Shape.Wash: pen.Wash(area, Inset * 2 * Scale, item.Color); break;
            case Shape.Fill: pen.Wash(area, 1, item.Color); break;
            case Shape.Frame: pen.Outline([area.Low, new(area.High.X, area.Y), area.High, new(area.X, area.High.Y)], 0, item.Color); break;
            case Shape.Picture:
                batch.Use(new Look(item.Picture));
                (batch.Tint, batch.Page) = (item.Color, 0);
                batch.Quad(Region.Whole, area);
                break;
            case Shape.Text:
                int pixels = (int)MathF.Round(item.Size * Scale);
                batch.Tint = item.Color;
                Face.Draw(batch, letters.AsSpan(item.Start, item.Length), new(area.X, area.Middle.Y - pixels * .36f), pixels);
                break;
        }
    }
}
