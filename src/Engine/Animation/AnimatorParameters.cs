namespace Vorlane.Engine;

/// <summary>The triggers, switches and numbers of an animator, by name. Transitions test them.</summary>
sealed class AnimatorParameters(AnimatorDefinition definition)
{
    record struct Entry(string Name, float Value, bool IsTrigger);

    readonly List<Entry> entries = [];

    /// <summary>Value of a number, or 1 for a switch or trigger that is set. 0 if it has never been set.</summary>
    public float this[string name]
    {
        get => IndexOf(name) is var index and >= 0 ? entries[index].Value : 0;
        set => Set(name, value, isTrigger: false);
    }

    /// <summary>Sets a trigger, which stays set until a transition uses it or until it is reset.</summary>
    public void SetTrigger(string trigger) => Set(trigger, 1, isTrigger: true);

    /// <summary>Resets the triggers that a transition tests. Called when the transition is taken.</summary>
    public void ConsumeTriggers(Transition transition)
    {
        foreach (var condition in transition.Conditions)
            if (IndexOf(condition.ValueName) is var index and >= 0 && entries[index].IsTrigger) this[condition.ValueName] = 0;
    }

    /// <summary>Resets all triggers. Numbers and switches stay.</summary>
    public void ResetTriggers()
    {
        for (int i = 0; i < entries.Count; i++)
            if (entries[i].IsTrigger) entries[i] = entries[i] with { Value = 0 };
    }

    void Set(string name, float value, bool isTrigger)
    {
        int index = IndexOf(name);
        if (index < 0)
        {
            entries.Add(new(name, value, isTrigger));
            if (!definition.Uses(name)) App.Current.Journal.Warn($"Animator '{definition.Key}' has no parameter '{name}'.");
        }
        else entries[index] = new(name, value, isTrigger || entries[index].IsTrigger && value == 0);
    }

    int IndexOf(string name)
    {
        for (int i = 0; i < entries.Count; i++)
            if (entries[i].Name == name) return i;
        return -1;
    }
}
