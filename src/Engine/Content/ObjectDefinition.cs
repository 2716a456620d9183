namespace Vorlane.Engine;

/// <summary>The definition of an object as read from content, after everything that it inherits has been merged.</summary>
public sealed class ObjectDefinition(string name, ObjectDefinition? parent, ObjectDefinition? frame)
{
    public string Name = name;
    public readonly ObjectDefinition? Parent = parent;
    public readonly List<ObjectDefinition> Children = [];
    public readonly List<ComponentDefinition> Components = [];

    /// <summary>Fields that were set through a base class before the component itself was known.</summary>
    public readonly List<ComponentDefinition> Presets = [];

    public readonly Dictionary<string, ScopedValue> Settings = [];

    /// <summary>Root of the prefab that the object belongs to, or null for the objects of a scene.</summary>
    public readonly ObjectDefinition? Scope = frame;

    /// <summary>Index of the object in the finished prefab.</summary>
    public int Index;

    /// <summary>Number of children that come from the prefab that this object is based on.</summary>
    public int Inherited;

    /// <summary>True if the object belongs to the interface, which is the case if it has an anchor or a size.</summary>
    public bool HasBox => Settings.ContainsKey("anchor") || Settings.ContainsKey("size");

    /// <summary>Returns true if the ancestor is this object or contains it. Null stands for the scene, which contains everything.</summary>
    public bool IsInside(ObjectDefinition? ancestor)
    {
        if (ancestor is null) return true;
        for (var definition = this; definition is not null; definition = definition.Parent)
            if (definition == ancestor) return true;
        return false;
    }

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
}

/// <summary>
/// The fields of a component as written. The key is the name of its class, followed by a label if an object has two of them.
/// </summary>
public sealed class ComponentDefinition(string key, ClassInfo info, Json where)
{
    public readonly string Key = key;
    public readonly ClassInfo Class = info;
    public readonly Json Where = where;
    public readonly Dictionary<string, ScopedValue> Fields = [];

    /// <summary>Index of the component in the finished prefab.</summary>
    public int Index;

    public string Label => Key.Contains(' ') ? Key[(Key.IndexOf(' ') + 1)..] : "";
}

/// <summary>
/// A value as written, and the root of the prefab in which it stands. Names in the value are searched for only within that prefab.
/// Without a root they are searched for in the whole scene.
/// </summary>
public readonly record struct ScopedValue(Json Value, ObjectDefinition? Scope);
