namespace Skill;

/// What the graph of an actor remembers by name. Actions of his skills set it; who leads him asks for it.
public sealed class GraphValues : Component
{
    readonly HashSet<string> _set = [];

    public bool Get(string valueName) => _set.Contains(valueName);

    public void Set(string valueName, bool value)
    {
        if (value) _set.Add(valueName);
        else _set.Remove(valueName);
    }

    public void Clear() => _set.Clear();
}
