using System.Globalization;
using System.Text;

namespace Vorlane.Engine;

/// One line that can be written into: its text, the caret, and what is chosen. Fields of the interface and of the tools show it.
public sealed class TextEdit(string text = "")
{
    const char Dot = '●';

    string text = text, before = text, composed = ""; // the last is no part of the text yet
    int caret = text.Length, anchor = text.Length; // between the two lies what is chosen
    int first;                                     // letters before this one have run out to the left
    int doneFrame = -1;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            caret = anchor = value.Length;
        }
    }

    public int MostLetters { get; init; } = 200;

    /// Shows dots, and no recording keeps what was written.
    public bool IsSecret { get; init; }

    /// Where it lies, in parts of the picture: beside it the system shows the characters that it offers.
    public Area Place { get; set; }

    /// How far the caret stands along it, from 0 to 1.
    public float CaretAlong { get; private set; }

    /// Null if it is no whole number.
    public int? Number => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;

    // ---- who has the keys

    static Input Input => App.Current.Input;

    public bool IsWriting => Input.Writing == this;

    /// In the frame in which the return key ended it.
    public bool IsDone => doneFrame == App.Current.Clock.Frame;

    public void Begin()
    {
        if (IsWriting) return;
        before = text;
        Input.Writing = this;
    }

    public void End()
    {
        if (IsWriting) Input.Writing = null;
        (anchor, composed) = (caret, "");
    }

    // ---- keys

    /// While characters are composed all keys are for them.
    internal void Take(in InputEvent done)
    {
        if (done.Kind == InputKind.Compose) Compose(done.Key);
        else if (done.Kind == InputKind.Text) Insert(done.Key);
        else if (done.Kind == InputKind.KeyDown && composed.Length == 0) Press(done.Key);
    }

    void Compose(string soFar)
    {
        if (composed.Length == 0 && soFar.Length > 0) Replace("");
        composed = soFar;
    }

    /// Keys that are held beside another one stand before its name: "Shift+Left".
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

    void Go(int place, bool chooses)
    {
        caret = place;
        if (!chooses) anchor = place;
    }

    /// Some characters are two letters of the text.
    int Beside(int place, int step)
    {
        string whole = Whole;
        place = Math.Clamp(place + step, 0, whole.Length);
        return place > 0 && place < whole.Length && char.IsLowSurrogate(whole[place]) ? place + step : place;
    }

    void Erase(int step)
    {
        if (caret == anchor) caret = Beside(caret, step);
        Replace("");
    }

    /// What was pasted may have several lines.
    void Insert(string more)
    {
        var line = new StringBuilder();
        foreach (var character in more.EnumerateRunes())
            if (!Rune.IsControl(character) && text.Length - Chosen.Length + line.Length + character.Utf16SequenceLength <= MostLetters)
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

    // ---- how it is seen

    /// Words: what has room, and the caret always does. Caret and Anchor: how far from its beginning the two ends of what is chosen stand.
    public readonly record struct View(string Words, float Caret, float Anchor);

    public View See(Face face, float size, float width)
    {
        string shown = Shown;
        var (here, other) = composed.Length > 0 ? (caret + composed.Length, caret) : (caret, anchor);
        first = Math.Min(first, here);
        while (first > 0 && Measure(Beside(first, -1), shown.Length) <= width) first = Beside(first, -1);
        while (first < here && Measure(first, here) > width) first = Beside(first, 1);
        int end = shown.Length;
        while (end > here && Measure(first, end) > width) end = Beside(end, -1);
        float caretAt = Measure(first, here);
        CaretAlong = caretAt / width;
        return new(first == 0 && end == shown.Length ? shown : shown[first..end], caretAt, Measure(first, Math.Clamp(other, first, end)));

        float Measure(int from, int to) => face.Measure(shown.AsSpan(from, to - from), size);
    }

    /// With what is being composed, which looks chosen.
    string Whole => composed.Length == 0 ? text : text.Insert(caret, composed);
    string Shown => IsSecret ? new(Dot, Whole.Length) : Whole;

    /// The caret goes to the letter that lies at x, counted from the beginning of what is seen.
    public void Point(Face face, float size, float x, bool chooses)
    {
        if (composed.Length > 0) return;
        string shown = Shown;
        int place = first;
        while (place < shown.Length && face.Measure(shown.AsSpan(first, Beside(place, 1) - first), size) - size / 4 < x) place = Beside(place, 1);
        Go(place, chooses);
    }
}
