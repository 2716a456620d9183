namespace Vorlane.Engine;

/// <summary>
/// Shows the selected one of several options. A click on it opens a list of all options. The next click closes the list, wherever
/// it is.
/// </summary>
public sealed class Dropdown : Control, IPointerClick
{
    [Authored(Main = true)] string[] options = [];
    [Authored] int value;

    /// <summary>Raised with the index of the option when another one is selected, by the player or by code.</summary>
    [Authored] public Action<int>? Changed;

    /// <summary>Shows the selected option.</summary>
    [Authored] readonly Text words = null!;

    /// <summary>Holds the options, with a layout that arranges them. Inactive until the dropdown is opened.</summary>
    [Authored] readonly SceneObject list = null!;

    /// <summary>The prefab of an option in the list.</summary>
    [Authored] readonly Prefab<Button> option = null!;

    /// <summary>
    /// Texts of all options. Setting them closes the list. The selected index stays; if it is too large now, the last option is
    /// selected.
    /// </summary>
    public string[] Options
    {
        get => options;
        set
        {
            options = value;
            Close();
            while (list.Children.Count > 0) list.Children[^1].CompleteDestruction();
            Value = this.value;
            Show();
        }
    }

    /// <summary>
    /// Index of the selected option, from 0. Setting another one raises <see cref="Changed"/>. An index that is too large selects
    /// the last option.
    /// </summary>
    public int Value
    {
        get => value;
        set
        {
            int next = Math.Clamp(value, 0, Math.Max(options.Length - 1, 0));
            if (next == this.value) return;
            this.value = next;
            Show();
            Changed?.Invoke(next);
        }
    }

    /// <summary>Despite its name, true while the list of options is open.</summary>
    public override bool IsSelected => list.Active;

    /// <summary>Shows the selected option.</summary>
    protected override void Wake() => Show();

    void Show() => words.Words = value < options.Length ? options[value] : "";

    /// <summary>Opens the list of options, or closes it.</summary>
    public void OnPointerClick(Pointer pointer)
    {
        if (!IsInteractable || !pointer.IsPrimary) return;
        if (list.Active) Close();
        else Open();
    }

    void Open()
    {
        list.Active = true;
        if (list.Children.Count == 0)
            for (int i = 0; i < options.Length; i++) Add(i);
        for (int i = 0; i < options.Length; i++) list.Children[i].Get<Button>()!.Selected = i == value;
        App.Current.Input.FingerDown += LeaveForOthers;
    }

    void Add(int index)
    {
        var item = option.Spawn(list);
        item.Object.GetInChildren<Text>()!.Words = options[index];
        item.Clicked = () =>
        {
            Close();
            Value = index;
        };
    }

    void Close()
    {
        list.Active = false;
        App.Current.Input.FingerDown -= LeaveForOthers;
    }

    void LeaveForOthers(Finger finger)
    {
        if (!App.Current.Pointers.IsOver(finger, Object)) Close();
    }

    /// <summary>Closes the list of options.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }
}
