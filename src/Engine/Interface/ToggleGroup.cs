namespace Vorlane.Engine;

/// One of the toggles below it is on. They are counted in the order of the objects.
public sealed class ToggleGroup : Component
{
    [Authored] public bool AllowsNone;

    /// Which one is on now.
    [Authored(Main = true)] public Action<int>? Changed;

    readonly List<Toggle> toggles = [];

    /// -1 for none.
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
