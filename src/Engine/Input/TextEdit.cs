using System.Globalization;
using System.Text;

namespace Vorlane.Engine;

/// <summary>
/// A line of text that can be edited, with its caret and selection. Text fields of the interface and of the developers' tools show
/// it.
/// </summary>
public sealed class TextEdit(string text = "")
{
    const char Dot = '●';

    string text = text, before = text, composed = ""; // composed: not yet part of the text
    int caret = text.Length, anchor = text.Length; // the selection lies between the two
    int first; // index of the first visible letter
    int doneFrame = -1;

    /// <summary>The text, without characters that are still being composed. Setting it moves the caret to its end.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value;
            caret = anchor = value.Length;
        }
    }

    /// <summary>Maximum length of the text while it is edited: further characters are dropped. Text that code sets may be longer.</summary>
    public int MaxLength { get; init; } = 200;

    /// <summary>If true, dots are shown instead of the text, and it is never recorded.</summary>
    public bool IsSecret { get; init; }

    /// <summary>
    /// Area of the text on the screen, from (0, 0), the lower left corner, to (1, 1). The system's input method shows its
    /// suggestions beside this area.
    /// </summary>
    public Rect Area { get; set; }

    /// <summary>Position of the caret within <see cref="Area"/>, the area of the text, from 0 at its left end to 1.</summary>
    public float CaretPosition { get; private set; }

    /// <summary>The text as a whole number, or null if it isn't one.</summary>
    public int? Number => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;

    // ---- focus

    static Input Input => App.Current.Input;

    /// <summary>True while the text is being edited and receives all keys.</summary>
    public bool IsEditing => Input.EditedText == this;

    /// <summary>True in the frame in which the return key ended editing.</summary>
    public bool WasSubmitted => doneFrame == App.Current.Clock.Frame;

    /// <summary>Starts editing: from now on the text receives all keys.</summary>
    public void Begin()
    {
        if (IsEditing) return;
        before = text;
        Input.EditedText = this;
    }

    /// <summary>Ends editing and keeps the text. Characters that are still being composed are dropped.</summary>
    public void End()
    {
        if (IsEditing) Input.EditedText = null;
        (anchor, composed) = (caret, "");
    }

    // ---- keys

    /// <summary>Handles an event of the keyboard or the input method while the text is being edited.</summary>
    internal void Handle(in InputEvent inputEvent)
    {
        if (inputEvent.Kind == InputKind.Compose) Compose(inputEvent.Key);
        else if (inputEvent.Kind == InputKind.Text) Insert(inputEvent.Key);
        else if (inputEvent.Kind == InputKind.KeyDown && composed.Length == 0) Press(inputEvent.Key);
    }

    void Compose(string soFar)
    {
        if (composed.Length == 0 && soFar.Length > 0) Replace("");
        composed = soFar;
    }

    // Modifiers are written before the name of a key: "Shift+Left".
    void Press(string key)
    {
        bool chooses = key.StartsWith("Shift+");
        switch (chooses ? key["Shift+".Length..] : key)
        {
            case "Left": Go(caret == anchor || chooses ? Beside(caret, -1) : Math.Min(caret, anchor), chooses); break;
            case "Right": Go(caret == anchor || chooses ? Beside(caret, 1) : Math.Max(caret, anchor), chooses); break;
            case "Home": Go(0, chooses); break;
            case "End": Go(text.Length, chooses); break;
            case "Ctrl+A": (anchor, caret) = (0, text.Length); break;
            case "Backspace": Erase(-1); break;
            case "Delete": Erase(1); break;
            case "Escape":
                Text = before;
                End();
                break;
            case "Return" or "KeypadEnter":
                doneFrame = App.Current.Clock.Frame;
                End();
                break;
        }
    }

    void Go(int index, bool extendsSelection)
    {
        caret = index;
        if (!extendsSelection) anchor = index;
    }

    // Returns the next position in a direction. Some characters take two places in the text.
    int Beside(int index, int step)
    {
        string whole = Whole;
        index = Math.Clamp(index + step, 0, whole.Length);
        return index > 0 && index < whole.Length && char.IsLowSurrogate(whole[index]) ? index + step : index;
    }

    void Erase(int step)
    {
        if (caret == anchor) caret = Beside(caret, step);
        Replace("");
    }

    // Leaves out line breaks, which pasted text may contain, and all that exceeds the maximum length.
    void Insert(string more)
    {
        var line = new StringBuilder();
        foreach (var character in more.EnumerateRunes())
            if (!Rune.IsControl(character) && text.Length - Chosen.Length + line.Length + character.Utf16SequenceLength <= MaxLength)
                line.Append(character);
        Replace(line.ToString());
    }

    void Replace(string more)
    {
        var (start, length) = Chosen;
        text = text.Remove(start, length).Insert(start, more);
        caret = anchor = start + more.Length;
        composed = "";
    }

    (int Start, int Length) Chosen => (Math.Min(caret, anchor), Math.Abs(caret - anchor));

    // ---- display

    /// <summary>
    /// The visible part of the text, in Words. The selection lies between Caret and Anchor, which are distances from the left end
    /// of Words, in the unit of the width that was passed to GetVisiblePart.
    /// </summary>
    public readonly record struct View(string Words, float Caret, float Anchor);

    /// <summary>
    /// Returns the letters that fit into this width, and where caret and selection are among them. The caret is always visible.
    /// size: size of the letters, in the same unit as the width.
    /// </summary>
    public View GetVisiblePart(FontFace face, float size, float width)
    {
        string shown = Shown;
        var (here, other) = composed.Length > 0 ? (caret + composed.Length, caret) : (caret, anchor);
        first = Math.Min(first, here);
        while (first > 0 && Measure(Beside(first, -1), shown.Length) <= width) first = Beside(first, -1);
        while (first < here && Measure(first, here) > width) first = Beside(first, 1);
        int end = shown.Length;
        while (end > here && Measure(first, end) > width) end = Beside(end, -1);
        float caretAt = Measure(first, here);
        CaretPosition = caretAt / width;
        return new(first == 0 && end == shown.Length ? shown : shown[first..end], caretAt, Measure(first, Math.Clamp(other, first, end)));

        float Measure(int from, int to) => face.Measure(shown.AsSpan(from, to - from), size);
    }

    // The text with what is being composed, which looks selected.
    string Whole => composed.Length == 0 ? text : text.Insert(caret, composed);
    string Shown => IsSecret ? new(Dot, Whole.Length) : Whole;

    /// <summary>
    /// Moves the caret to the letter at x, a distance from the left end of the visible text. size: size of the letters, in the
    /// same unit as x. extendsSelection: true selects the text up to there, false ends the selection.
    /// </summary>
    public void MoveCaret(FontFace face, float size, float x, bool extendsSelection)
    {
        if (composed.Length > 0) return;
        string shown = Shown;
        int index = first;
        while (index < shown.Length && face.Measure(shown.AsSpan(first, Beside(index, 1) - first), size) - size / 4 < x) index = Beside(index, 1);
        Go(index, extendsSelection);
    }
}
