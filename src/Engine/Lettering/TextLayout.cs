using System.Text;

namespace Vorlane.Engine;

/// <summary>
/// What determines the layout of a text: the text itself, the settings of its <c>Text</c> component, and the area of its box.
/// Align is the position in that area, from (0, 0) at the lower left to (1, 1). IsColumn: whether the text runs from top to
/// bottom. IsPlain: whether tags are shown as text instead of being applied.
/// </summary>
readonly record struct TextLayoutOptions(string Text, FontFace Face, float Size, float MinSize, float LineHeight, float Spacing, bool IsColumn,
    Rect Area, Vector2 Align, bool Wraps, bool IsPlain);

/// <summary>
/// A character of a text, with its position. Pen is where it starts on the baseline, Advance the distance from there to the next
/// letter.
/// </summary>
readonly record struct Letter(Rune Character, Vector2 Pen, float Advance, in LetterStyle Style);

/// <summary>Lays out a text in lines or columns. The layout is computed again only if something has changed.</summary>
sealed class TextLayout
{
    // Distance of the baseline below the middle of a line, as a fraction of the size.
    const float Baseline = .38f;

    // A last line with fewer characters than this would look forgotten.
    const int MinLastLineLength = 4;

    const float ColumnGap = .14f, ColumnStep = 1.25f, MinHeight = .36f; // as fractions of the size

    readonly List<Letter> letters = [];
    readonly List<string> links = [];
    readonly List<(int Start, int End, float Length, float Size)> lines = [];
    TextLayoutOptions set;

    /// <summary>All characters of the text with their positions, in the order of the text.</summary>
    public ReadOnlyListView<Letter> Letters => new(letters);

    /// <summary>
    /// Width and height of the text, in the same units as its font size. The free space above the first line and below the last
    /// isn't included.
    /// </summary>
    public Vector2 Size { get; private set; }

    /// <summary>The area that the text covers, in the text's own space.</summary>
    public Rect Bounds { get; private set; }

    /// <summary>Lays out a text. Does nothing if the options are those of the last call.</summary>
    public void LayOut(in TextLayoutOptions newOptions)
    {
        if (newOptions == set) return;
        set = newOptions;
        letters.Clear();
        links.Clear();
        Read();
        if (set.IsColumn) SetColumns();
        else SetLines();
    }

    void Read()
    {
        var markup = new MarkupReader(set.Text, set.Size, set.MinSize, set.IsPlain ? null : links);
        while (markup.Read(out var character, out var style))
            letters.Add(new(character, default, set.Face.Advance(character) * style.Size + set.Spacing, style));
    }

    // ---- lines

    void SetLines()
    {
        if (set.Wraps && set.Area.Width > 0) BreakLines();
        else BreakLines(float.MaxValue);
        float width = 0, height = 0;
        foreach (var line in lines) (width, height) = (Math.Max(width, line.Length), height + line.Size * set.LineHeight);
        if (lines.Count > 0) height -= (set.LineHeight - 1) * (lines[0].Size + lines[^1].Size) / 2;
        Arrange(new(width, height));
        float top = Bounds.Max.Y + (lines.Count > 0 ? (set.LineHeight - 1) * lines[0].Size / 2 : 0);
        foreach (var line in lines)
        {
            float middle = top - line.Size * set.LineHeight / 2;
            SetLine(line.Start, line.End, set.Area.X + (set.Area.Width - line.Length) * set.Align.X, middle - Baseline * line.Size);
            top -= line.Size * set.LineHeight;
        }
    }

    void Arrange(Vector2 extent)
    {
        Size = extent;
        var low = set.Area.Min + (set.Area.Size - extent) * set.Align;
        Bounds = new(low.X, low.Y, extent.X, extent.Y);
    }

    void SetLine(int start, int end, float x, float baseline)
    {
        for (int i = start; i < end; i++)
        {
            letters[i] = letters[i] with { Pen = new(x, baseline) };
            x += letters[i].Advance;
        }
    }

    // Narrows centred text as far as the number of lines allows, so that all lines are about equally long.
    void BreakLines()
    {
        float width = set.Area.Width;
        BreakLines(width);
        if (set.Align.X != .5f || lines.Count < 2) return;
        int count = lines.Count;
        for (float tooNarrow = width / 2; width - tooNarrow > set.Size / 2;)
        {
            float middle = (tooNarrow + width) / 2;
            BreakLines(middle);
            if (lines.Count > count) tooNarrow = middle;
            else width = middle;
        }
        BreakLines(width);
    }

    void BreakLines(float width)
    {
        lines.Clear();
        int paragraph = 0, start = 0, mayStart = 0;
        float length = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            var character = letters[i].Character;
            if (character.Value == '\n')
            {
                EndParagraph(paragraph, start, i);
                (paragraph, start, length) = (i + 1, i + 1, 0);
                continue;
            }
            if (i > start && LineBreaks.IsAllowed(letters[i - 1].Character, character)) mayStart = i;
            length += letters[i].Advance;
            if (length - set.Spacing <= width || i == start || Rune.IsWhiteSpace(character)) continue;
            int next = mayStart > start ? mayStart : i; // a word that is longer than a line is cut
            EndLine(start, next);
            (start, length) = (next, LengthOf(next, i + 1));
        }
        EndParagraph(paragraph, start, letters.Count);
    }

    // Moves characters from the line before to a very short last line, if enough stay there.
    void EndParagraph(int paragraph, int start, int end)
    {
        if (start > paragraph && CharactersIn(start, end) < MinLastLineLength)
        {
            int before = lines[^1].Start, from = start - 1;
            while (from > before
                && (CharactersIn(from, end) < MinLastLineLength || !LineBreaks.IsAllowed(letters[from - 1].Character, letters[from].Character)))
                from--;
            if (CharactersIn(before, from) >= MinLastLineLength)
            {
                lines.RemoveAt(lines.Count - 1);
                EndLine(before, from);
                start = from;
            }
        }
        EndLine(start, end);
    }

    int CharactersIn(int start, int end)
    {
        int count = 0;
        for (int i = start; i < end; i++)
            if (!LineBreaks.IsSpaceOrPunctuation(letters[i].Character)) count++;
        return count;
    }

    void EndLine(int start, int end)
    {
        float size = start < end ? 0 : set.Size;
        for (int i = start; i < end; i++) size = Math.Max(size, letters[i].Style.Size);
        int last = end;
        while (last > start && Rune.IsWhiteSpace(letters[last - 1].Character)) last--;
        lines.Add((start, end, last > start ? LengthOf(start, last) - set.Spacing : 0, size));
    }

    float LengthOf(int start, int end)
    {
        float length = 0;
        for (int i = start; i < end; i++) length += letters[i].Advance;
        return length;
    }

    // ---- columns

    // Writes from top to bottom. Columns run from right to left.
    void SetColumns()
    {
        lines.Clear();
        int start = 0;
        for (int i = 0; i <= letters.Count; i++)
        {
            if (i < letters.Count && letters[i].Character.Value != '\n') continue;
            lines.Add((start, i, HeightOf(start, i), set.Size));
            start = i + 1;
        }
        float height = 0;
        foreach (var column in lines) height = Math.Max(height, column.Length);
        Arrange(new(((lines.Count - 1) * ColumnStep + 1) * set.Size, height));
        for (int i = 0; i < lines.Count; i++)
            SetColumn(lines[i].Start, lines[i].End, Bounds.Max.X - (i * ColumnStep + .5f) * set.Size, Bounds.Max.Y);
    }

    void SetColumn(int start, int end, float middle, float top)
    {
        for (int i = start; i < end; i++)
        {
            var (_, _, advance, style) = letters[i];
            var (low, high) = RoomOf(i);
            letters[i] = letters[i] with { Pen = new(middle - (advance - set.Spacing) / 2, top - high * style.Size) };
            top -= (high - low + ColumnGap) * style.Size + set.Spacing;
        }
    }

    float HeightOf(int start, int end)
    {
        float height = -ColumnGap * set.Size - set.Spacing;
        for (int i = start; i < end; i++)
        {
            var (low, high) = RoomOf(i);
            height += (high - low + ColumnGap) * letters[i].Style.Size + set.Spacing;
        }
        return height;
    }

    // Returns the lowest and the highest point of a letter's space. In a column each letter takes the height of its own strokes,
    // since equal steps would leave holes around flat ones. A minimum keeps flat letters apart.
    (float Low, float High) RoomOf(int letter)
    {
        var (low, high) = set.Face.GetVerticalExtent(letters[letter].Character);
        float missing = Math.Max(MinHeight - (high - low), 0) / 2;
        return (low - missing, high + missing);
    }

    // ---- links

    /// <summary>Returns the id of the link at a position in the text's own space, or null.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var letter in letters)
            if (letter.Style.Link >= 0 && AreaOf(letter) is var area && area.Contains(point) && point.X < area.Max.X)
                return links[letter.Style.Link];
        return null;
    }

    Rect AreaOf(in Letter letter)
    {
        float size = letter.Style.Size, height = size * Math.Min(set.LineHeight, 1.6f);
        return new(letter.Pen.X, letter.Pen.Y + Baseline * size - height / 2, letter.Advance, height);
    }

    /// <summary>Returns the area of each link, up to the end of the line in which the link starts.</summary>
    public List<Rect> FindLinks()
    {
        List<Rect> found = [];
        int last = -1;
        foreach (var letter in letters)
        {
            var area = AreaOf(letter);
            if (letter.Style.Link > last) found.Add(area);
            else if (letter.Style.Link >= 0 && found[^1].Y == area.Y) found[^1] = found[^1].Union(area);
            last = Math.Max(last, letter.Style.Link);
        }
        return found;
    }
}
