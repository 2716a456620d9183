namespace Skill;

/// <summary>
/// Boolean variables of an actor, by name. Actions of skills set them, and the actor's behaviour reads them. Unknown ones are false.
/// </summary>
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
