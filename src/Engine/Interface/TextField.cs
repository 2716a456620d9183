namespace Vorlane.Engine;

/// <summary>A line of text that the player can edit, with a caret and a selection.</summary>
public sealed class TextField : Control, IDrag
{
    const float Blink = .5f; // seconds

    /// <summary>Raised with the text when editing ends, by a key or because something else was touched.</summary>
    [Authored(Main = true)] public Action<string>? Ended;

    /// <summary>If true, dots are shown instead of the text.</summary>
    [Authored] readonly bool secret;

    [Authored] readonly int mostLetters = 60;

    [Authored] readonly Text words = null!;
    [Authored] readonly Box caret = null!;

    /// <summary>Lies behind the selected letters.</summary>
    [Authored] readonly Box? chosen;

    /// <summary>Shown while the field is empty and not being edited.</summary>
    [Authored] readonly SceneObject? hint;

    TextEdit edit = null!;
    bool wasWriting;

    /// <summary>The text in the field, also while the player edits it. Throws until the field has been active for the first time.</summary>
    public string Text { get => edit.Text; set => edit.Text = value; }

    /// <summary>True while the player edits the text.</summary>
    public override bool IsSelected => edit?.IsEditing == true;

    /// <summary>Prepares the field for editing, with the text that content gives it.</summary>
    protected override void Wake()
    {
        edit = new(words.Words) { IsSecret = secret, MaxLength = mostLetters };
        (words.Plain, words.Wraps) = (true, false);
    }

    /// <summary>Begins to watch for touches outside of the field, which end editing.</summary>
    protected override void OnEnabled() => App.Current.Input.FingerDown += LeaveForOthers;

    /// <summary>Ends editing.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Input.FingerDown -= LeaveForOthers;
        edit.End();
    }

    void LeaveForOthers(Finger finger)
    {
        if (!App.Current.Pointers.IsOver(finger, Object)) edit.End();
    }

    /// <summary>Starts editing, with the caret where the pointer is pressed.</summary>
    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable || !pointer.IsPrimary) return;
        edit.Begin();
        Point(pointer, chooses: false);
    }

    /// <summary>Selects text up to the pointer.</summary>
    public void OnDrag(Pointer pointer)
    {
        if (edit.IsEditing) Point(pointer, chooses: true);
    }

    void Point(Pointer pointer, bool chooses) =>
        edit.MoveCaret(words.Font.Face, words.Size, words.Object.ToLocal(pointer.WorldPosition).X - words.Get<Box>()!.Area.X, chooses);

    /// <summary>Shows text, caret and selection. Raises Ended after editing has ended.</summary>
    protected override void Update()
    {
        Show();
        if (wasWriting && !edit.IsEditing) Ended?.Invoke(edit.Text);
        wasWriting = edit.IsEditing;
    }

    void Show()
    {
        var line = words.Get<Box>()!;
        (words.Words, float end, float start) = edit.GetVisiblePart(words.Font.Face, words.Size, line.Size.X);
        caret.Offset = caret.Offset with { X = end };
        caret.Object.Active = edit.IsEditing && Time.UnscaledNow % (Blink * 2) < Blink;
        hint?.Active = edit.Text.Length == 0 && !edit.IsEditing;
        if (chosen is not null)
        {
            chosen.Object.Active = edit.IsEditing && start != end;
            (chosen.Offset, chosen.Size) = (chosen.Offset with { X = Math.Min(start, end) }, chosen.Size with { X = Math.Abs(end - start) });
        }
        if (!edit.IsEditing || Object.GetInParents<Canvas>()?.Camera is not { } camera) return;
        var area = Rect.Around(line.Object.World, line.Area.Min, line.Area.Size);
        edit.Area = Rect.FromCorners(camera.WorldToViewport(new(area.Min, 0)), camera.WorldToViewport(new(area.Max, 0)));
    }
}
