namespace Skill;

/// <summary>Boolean variables of an actor, by name. Actions of its skills set them, and its behaviour reads them.</summary>
public sealed class GraphValues : Component
{
    readonly HashSet<string> set = [];

    /// <summary>Returns the variable of this name. False if it was never set.</summary>
    public bool Get(string valueName) => set.Contains(valueName);

    /// <summary>Sets the variable of this name.</summary>
    public void Set(string valueName, bool value)
    {
        if (value) set.Add(valueName);
        else set.Remove(valueName);
    }

    /// <summary>Sets all variables to false.</summary>
    public void Clear() => set.Clear();
}
