namespace Vorlane.Engine;

/// <summary>
/// Simple buttons, sliders and texts for developers' tools. The code that needs them calls these methods again in each frame, as
/// in <c>using (tools.Area(40, 40, 300)) if (tools.Button("next level")) …</c> Sizes are for a frame that is 1080 high, positions
/// count from its upper left corner.
/// </summary>
public sealed class ImmediateGui(App app)
{
    const int MaxOptions = 14; // options that a list shows at once
    const float Lines = 1080, LineHeight = 1.5f, Gap = 8, Inset = 12, BarRoom = 24;

    static readonly Rect nowhere = new(-1, -1, 0, 0);
    static readonly Color red = Color.Parse("cinnabar")!.Value;

    enum Shape { Wash, Frame, Fill, Text, Image }

    readonly record struct Item(Shape Shape, Rect Area, Color Color, int Start = 0, int Length = 0, float Size = 0, Texture? Image = null);

    readonly List<Item> items = [], above = []; // above: drawn over all others
    char[] letters = new char[256];
    int letterCount;
    Rect column;
    Vector2 pen;
    int wash; // index of the column's background, whose height is known only at its end
    float rowHeight = -1; // below 0 outside of a row
    float lineStart; // left end of the row's lines
    Vector2 pointer, pressed;
    bool isDown, isPressed, isReleased;
    int wheel;

    TextEdit? field; // the text that is being edited, if one of these tools shows it
    bool isFieldSeen;
    Vector2? open; // position of the choice whose list is open
    Rect list = nowhere, lastList = nowhere; // area of that list, now and in the last frame
    int firstOption;

    /// <summary>Text size of everything that is added from now on, for a frame that is 1080 high.</summary>
    public float Size { get; set; } = 24;

    /// <summary>Text colour of everything that is added from now on.</summary>
    public Color Color { get; set; } = Color.Ink;

    FontFace Face => app.Graphics.Fonts.Default;

    // ---- layout

    /// <summary>
    /// Starts a column of this width. Everything that is added from now on is arranged in it from top to bottom. Dispose of the
    /// returned scope to end the column. x and y: upper left corner of the column, from the upper left corner of the frame.
    /// </summary>
    public Scope Area(float x, float y, float width)
    {
        (column, pen, wash) = (new(x, y, width, 0), new(x, y), items.Count);
        items.Add(default);
        return new(this, IsRow: false);
    }

    /// <summary>
    /// Starts a row. Everything that is added from now on is arranged from left to right. Dispose of the returned scope to end
    /// the row.
    /// </summary>
    public Scope Row() => Row("", 0);

    /// <summary>
    /// Starts a row with a title at its left. Everything that is added from now on is arranged from left to right. Dispose of the
    /// returned scope to end the row. titleWidth: width that is reserved for the title, in pixels of a frame that is 1080 high.
    /// </summary>
    public Scope Row(ReadOnlySpan<char> title, float titleWidth)
    {
        Write(title, new(pen.X, pen.Y, 0, Size * LineHeight), Color);
        (rowHeight, lineStart) = (0, column.X + titleWidth);
        pen.X = lineStart;
        return new(this, IsRow: true);
    }

    /// <summary>Within a row, starts a new line if an item of this width doesn't fit into the current one. Call it before you add the item.</summary>
    public void WrapIfNeeded(float width)
    {
        if (pen.X == lineStart || pen.X + width <= column.Max.X) return;
        pen = new(lineStart, pen.Y + rowHeight + Gap);
        rowHeight = 0;
    }

    /// <summary>Within a row, leaves no gap between what was added last and what comes next.</summary>
    public void SkipGap() => pen.X -= Gap;

    /// <summary>Returns the width of a button with this text, in pixels of a frame that is 1080 high.</summary>
    public float WidthOf(ReadOnlySpan<char> text) => Face.Measure(text, Size) + Inset * 2;

    /// <summary>Returns how many chars at the start of the text fit into this width. width: in pixels of a frame that is 1080 high.</summary>
    public int CountFitting(ReadOnlySpan<char> text, float width)
    {
        int fitting = 0;
        foreach (var character in text.EnumerateRunes())
        {
            if ((width -= Face.Advance(character) * Size) < 0) break;
            fitting += character.Utf16SequenceLength;
        }
        return fitting;
    }

    /// <summary>Returned by <see cref="Area"/> and <see cref="Row()"/>. Ends the column or the row when it is disposed.</summary>
    public readonly record struct Scope(ImmediateGui Tools, bool IsRow) : IDisposable
    {
        /// <summary>Ends the column or the row.</summary>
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
        items[wash] = new(Shape.Wash, new Rect(column.X, column.Y, column.Width, pen.Y - Gap - column.Y).Inflate(Inset), Color.Paper.WithAlpha(.9f));

    Rect Take(float width, float height)
    {
        var taken = new Rect(pen.X, pen.Y, width, height);
        if (rowHeight < 0) pen.Y += height + Gap;
        else (pen.X, rowHeight) = (pen.X + width + Gap, Math.Max(rowHeight, height));
        return taken;
    }

    // ---- tools

    /// <summary>Writes a text as the next line of the column, or the next item of the row. It isn't broken if it is too long.</summary>
    public void Label(ReadOnlySpan<char> text) => Write(text, Take(Face.Measure(text, Size), Size * LineHeight), Color);

    /// <summary>Writes a text at the top of this area, outside of all columns. It isn't broken or cut if it is too long.</summary>
    public void Label(ReadOnlySpan<char> text, Rect area) => Write(text, area with { Height = Size * LineHeight }, Color);

    /// <summary>
    /// Reserves an area in the column or row, for example for an image, and returns it. All sizes are in pixels of a frame that
    /// is 1080 high.
    /// </summary>
    public Rect Reserve(float width, float height) => Take(width, height);

    /// <summary>Draws a texture over this area, which <see cref="Reserve"/> may have returned.</summary>
    public void Image(Texture texture, Rect area) => items.Add(new(Shape.Image, area, Color.White, Image: texture));

    /// <summary>
    /// Shows a button, at least as large as its text. width and height: smallest size. Returns true in the frame in which it is
    /// clicked.
    /// </summary>
    public bool Button(ReadOnlySpan<char> text, float width = 0, float height = 0)
    {
        float needed = Face.Measure(text, Size);
        var area = Take(Math.Max(width, needed + Inset * 2), Math.Max(height, Size * LineHeight));
        bool isOver = IsUnder(pointer, area), wasPressed = IsUnder(pressed, area);
        items.Add(new(isOver ? Shape.Fill : Shape.Frame, area, isDown && wasPressed ? Color.Ink : red));
        Write(text, area with { X = area.X + (area.Width - needed) / 2 }, isOver ? Color.Paper : red);
        return isReleased && isOver && wasPressed;
    }

    // An open list keeps pointers from what it covers.
    bool IsUnder(Vector2 finger, Rect area) => area.Contains(finger) && !lastList.Contains(finger);

    /// <summary>
    /// Shows a slider below a title, as wide as the column. Returns the value, which differs from the given one while the player
    /// moves the slider. Pass the result in the next frame.
    /// </summary>
    public float Slider(ReadOnlySpan<char> text, float value, float min, float max)
    {
        Label(text);
        var area = Take(column.Width, Size);
        if (isDown && IsUnder(pressed, area)) value = float.Lerp(min, max, Math.Clamp((pointer.X - area.X) / area.Width, 0, 1));
        float middle = area.Center.Y, length = area.Width * Math.Clamp((value - min) / (max - min), 0, 1);
        items.Add(new(Shape.Fill, new Rect(area.X, middle - 1, area.Width, 2), Color));
        items.Add(new(Shape.Fill, new Rect(area.X, middle - 4, length, 8), Color));
        items.Add(new(Shape.Fill, Engine.Rect.Around(new(area.X + length, middle), new(8, Size)), red));
        return value;
    }

    /// <summary>
    /// Shows a field in which the player can edit a text. edit: the text, which the caller keeps from frame to frame. width:
    /// width of the field, in pixels of a frame that is 1080 high. Returns true in the frame in which the return key ends
    /// editing.
    /// </summary>
    public bool Field(TextEdit edit, float width = 160)
    {
        var area = Take(width, Size * LineHeight);
        float left = area.X + Inset / 2, room = width - Inset;
        bool isHeld = (isDown || isPressed) && IsUnder(pressed, area);
        if (isPressed && isHeld) edit.Begin();
        if (edit.IsEditing && isHeld) edit.MoveCaret(Face, Size, pointer.X - left, extendsSelection: !isPressed);
        var (seen, caret, anchor) = edit.GetVisiblePart(Face, Size, room);
        items.Add(new(Shape.Frame, area, edit.IsEditing ? red : Color));
        if (edit.IsEditing)
        {
            (field, isFieldSeen, edit.Area) = (edit, true, ToViewport(area));
            if (caret != anchor)
                items.Add(new(Shape.Fill,
                    new(left + Math.Min(caret, anchor), area.Y + 4, Math.Abs(caret - anchor), area.Height - 8), red.WithAlpha(.25f)));
            items.Add(new(Shape.Fill, new(left + caret, area.Y + 5, 2, area.Height - 10), red));
        }
        Write(seen, area with { X = left }, Color);
        return edit.WasSubmitted;
    }

    /// <summary>
    /// Shows the selected option. A click on it opens a list of all options. chosen: index of the selected option; changes when
    /// the player selects another one. Returns true in the frame in which it changes.
    /// </summary>
    public bool Choice(ref int chosen, IReadOnlyList<string> options, float width = 160)
    {
        var corner = pen;
        string text = chosen >= 0 && chosen < options.Count ? options[chosen] : "";
        if (ChoiceButton(text, width)) (open, firstOption) = (open == corner ? null : corner, Math.Max(0, chosen - MaxOptions / 2));
        else if (open == corner && isReleased && !lastList.Contains(pressed)) open = null;
        return open == corner && List(ref chosen, options, new(corner.X, corner.Y + Size * LineHeight, width, 0));
    }

    // Looks like a text field. Returns true in the frame in which it is clicked.
    bool ChoiceButton(ReadOnlySpan<char> text, float width)
    {
        var area = Take(width, Size * LineHeight);
        bool isOver = IsUnder(pointer, area);
        items.Add(new(Shape.Frame, area, isOver ? red : Color));
        Write(text[..CountFitting(text, width - Inset * 3)], area with { X = area.X + Inset / 2 }, Color);
        for (int i = 0; i < 3; i++)
            items.Add(new(Shape.Fill, new(area.Max.X - Inset * 1.5f + i * 2, area.Center.Y - 3 + i * 2, 11 - i * 4, 2), red));
        return isReleased && isOver && area.Contains(pressed);
    }

    // Shows all options below the choice, or above it if there is no space. Long lists are scrolled by the mouse wheel.
    bool List(ref int chosen, IReadOnlyList<string> options, Rect area)
    {
        int count = Math.Min(options.Count, MaxOptions), before = chosen;
        float line = Size * LineHeight, width = area.Width, height = count * line;
        foreach (string option in options) width = Math.Max(width, Face.Measure(option, Size) + Inset * 2);
        list = area = new(area.X, area.Y + height > Lines ? area.Y - height - line : area.Y, width, height);
        above.Add(new(Shape.Fill, area, Color.Paper));
        above.Add(new(Shape.Frame, area, red));
        firstOption = Scroll(area, firstOption, count, options.Count);
        for (int i = firstOption; i < firstOption + count; i++)
        {
            var row = area with { Y = area.Y + (i - firstOption) * line, Height = line };
            bool isOver = row.Contains(pointer);
            if (isOver) above.Add(new(Shape.Fill, row, red));
            Write(options[i], row with { X = row.X + Inset }, isOver ? Color.Paper : i == before ? red : Color, above);
            if (isReleased && isOver && row.Contains(pressed) && pressed.X < area.Max.X - (count < options.Count ? BarRoom : 0))
                (chosen, open) = (i, null);
        }
        return chosen != before;
    }

    /// <summary>
    /// Lets the player scroll a list that shows only some of its lines, by the mouse wheel or at the right border. Returns the
    /// new index of the first visible line. first: that index in the last frame. visibleCount: number of visible lines.
    /// lineCount: number of all lines.
    /// </summary>
    public int Scroll(Rect area, int first, int visibleCount, int lineCount)
    {
        if (area.Contains(pointer)) first -= wheel * 3;
        if (isDown && area.Contains(pressed) && pressed.X > area.Max.X - BarRoom)
            first = (int)((pointer.Y - area.Y) / area.Height * lineCount - visibleCount / 2f);
        first = Math.Clamp(first, 0, Math.Max(lineCount - visibleCount, 0));
        if (visibleCount < lineCount)
            above.Add(new(Shape.Fill, new(area.Max.X - 6, area.Y + area.Height * first / lineCount, 6, area.Height * visibleCount / lineCount), red));
        return first;
    }

    void Write(ReadOnlySpan<char> text, Rect area, Color color, List<Item>? into = null)
    {
        if (letterCount + text.Length > letters.Length) Array.Resize(ref letters, (letterCount + text.Length) * 2);
        text.CopyTo(letters.AsSpan(letterCount));
        (into ?? items).Add(new(Shape.Text, area, color, letterCount, text.Length, Size));
        letterCount += text.Length;
    }

    // ---- called in each frame

    /// <summary>Removes everything that was added in the last frame, and reads what the mouse has done since.</summary>
    internal void BeginFrame()
    {
        items.Clear();
        above.Clear();
        (letterCount, isPressed, isReleased, wheel) = (0, false, false, 0);
        (lastList, list) = (list, nowhere);
        foreach (var inputEvent in app.Input.Events)
        {
            if (inputEvent.Kind == InputKind.KeyDown) wheel += inputEvent.Key switch { "WheelUp" => 1, "WheelDown" => -1, _ => 0 };
            if (inputEvent.Kind > InputKind.Release || inputEvent.Finger != 0) continue;
            pointer = FromViewport(inputEvent.Position);
            if (inputEvent.Kind == InputKind.Press) (pressed, isDown, isPressed) = (pointer, true, true);
            else if (inputEvent.Kind == InputKind.Release) (isReleased, isDown) = (true, false);
        }
        LeaveWhatIsOver();
    }

    // Ends editing if another place was pressed, or if the text field or the choice is no longer shown.
    void LeaveWhatIsOver()
    {
        if (isPressed || !isFieldSeen) field?.End();
        if (field is not { IsEditing: true }) field = null;
        isFieldSeen = false;
        if (lastList == nowhere) open = null;
    }

    float Scale => app.Platform.Renderer.Height / Lines;

    Vector2 FromViewport(Vector2 viewport) => new(viewport.X * app.Platform.Renderer.Width / Scale, (1 - viewport.Y) * Lines);

    Rect ToViewport(Rect area)
    {
        var size = new Vector2(app.Platform.Renderer.Width / Scale, Lines);
        return new(area.X / size.X, 1 - area.Max.Y / size.Y, area.Width / size.X, area.Height / size.Y);
    }

    /// <summary>Returns true if a button or something else of these tools lies at this point of the view. Texts alone don't count.</summary>
    internal bool Covers(Vector2 viewport)
    {
        if (list.Contains(FromViewport(viewport))) return true;
        foreach (var item in items)
            if (item.Shape != Shape.Text && item.Area.Contains(FromViewport(viewport))) return true;
        return false;
    }

    /// <summary>Returns true if nothing of these tools lies in this area, which is in pixels from the lower left corner of the frame.</summary>
    public bool IsFree(Rect pixels)
    {
        var area = new Rect(pixels.X / Scale, Lines - pixels.Max.Y / Scale, pixels.Width / Scale, pixels.Height / Scale);
        foreach (var item in items)
            if (item.Area.Overlaps(area)) return false;
        return !list.Overlaps(area);
    }

    /// <summary>Draws everything that was added in this frame over the finished frame.</summary>
    internal void Draw(Batch batch)
    {
        if (items.Count == 0) return;
        batch.Begin(null, new Rect(0, 0, batch.Renderer.Width, batch.Renderer.Height));
        foreach (var item in items) Draw(batch, item);
        foreach (var item in above) Draw(batch, item);
    }

    void Draw(Batch batch, in Item item)
    {
        var (low, size) = (new Vector2(item.Area.X, Lines - item.Area.Max.Y) * Scale, item.Area.Size * Scale);
        var area = new Rect(low.X, low.Y, size.X, size.Y);
        var pen = new Pen(batch, Math.Max(1, 2 * Scale));
        switch (item.Shape)
        {
            case Shape.Wash: pen.Wash(area, Inset * 2 * Scale, item.Color); break;
            case Shape.Fill: pen.Wash(area, 1, item.Color); break;
            case Shape.Frame: pen.Outline([area.Min, new(area.Max.X, area.Y), area.Max, new(area.X, area.Max.Y)], 0, item.Color); break;
            case Shape.Image:
                batch.Use(new RenderState(item.Image));
                (batch.Tint, batch.Page) = (item.Color, 0);
                batch.Quad(TextureRegion.Whole, area);
                break;
            case Shape.Text:
                int pixels = (int)MathF.Round(item.Size * Scale);
                batch.Tint = item.Color;
                Face.Draw(batch, letters.AsSpan(item.Start, item.Length), new(area.X, area.Center.Y - pixels * .36f), pixels);
                break;
        }
    }
}
