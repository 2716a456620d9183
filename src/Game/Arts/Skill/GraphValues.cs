namespace Skill;

/// What the graph of an actor remembers by name. Actions of his skills set it; who leads him asks for it.
public sealed class GraphValues : Component
{
    readonly HashSet<string> set = [];

    public bool Get(string valueName) => set.Contains(valueName);

    public void Set(string valueName, bool value)
    {
        if (value) set.Add(valueName);
        else set.Remove(valueName);
    }

    public void Clear() => set.Clear();
}
