namespace Vorlane.Engine;

/// <summary>Keeps a single one of the toggles below it on. They are numbered in the order of their objects.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>If true, the player can turn off the toggle that is on.</summary>
    [Authored] public bool AllowsNone;

    /// <summary>Raised with the index of a toggle that was turned on.</summary>
    [Authored(Main = true)] public Action<int>? Changed;

    readonly List<Toggle> toggles = [];

    /// <summary>Index of the toggle that is on, or -1 if none is.</summary>
    public int Chosen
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

    internal void TurnOffOthers(Toggle chosen)
    {
        Gather();
        for (int i = 0; i < toggles.Count; i++)
            if (toggles[i] != chosen) toggles[i].IsOn = false;
    }

    internal void Tell(Toggle chosen)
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
