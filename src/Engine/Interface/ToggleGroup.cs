namespace Vorlane.Engine;

/// <summary>
/// Allows only one of the toggles on its child objects to be on: turning one on turns off the others. They are numbered in the
/// order of their objects, from 0.
/// </summary>
public sealed class ToggleGroup : Component
{
    /// <summary>If true, the player can turn off the toggle that is on, so that none is.</summary>
    [Authored] public bool AllowsNone;

    /// <summary>Raised with the index of a toggle that was turned on, by the player or by code.</summary>
    [Authored(Main = true)] public Action<int>? Changed;

    readonly List<Toggle> toggles = [];

    /// <summary>
    /// Index of the toggle that is on, or -1 if none is. Setting it turns on that toggle and turns off the others; an invalid
    /// index changes nothing.
    /// </summary>
    public int SelectedIndex
    {
        get
        {
            Gather();
            return toggles.FindIndex(static toggle => toggle.IsOn);
        }
        set
        {
            Gather();
            if (value >= 0 && value < toggles.Count) toggles[value].IsOn = true;
        }
    }

    /// <summary>Turns off all toggles of the group but this one.</summary>
    internal void TurnOffOthers(Toggle chosen)
    {
        Gather();
        for (int i = 0; i < toggles.Count; i++)
            if (toggles[i] != chosen) toggles[i].IsOn = false;
    }

    /// <summary>Raises Changed with the index of a toggle that was turned on.</summary>
    internal void NotifyChanged(Toggle chosen)
    {
        Gather();
        Changed?.Invoke(toggles.IndexOf(chosen));
    }

    void Gather()
    {
        toggles.Clear();
        Object.GetAllInChildren(toggles, withInactive: true);
    }
}
