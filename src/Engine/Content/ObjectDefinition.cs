namespace Vorlane.Engine;

/// <summary>The definition of an object as read from content, after everything that it inherits has been merged.</summary>
public sealed class ObjectDefinition(string name, ObjectDefinition? parent, ObjectDefinition? scope)
{
    /// <summary>Name of the object.</summary>
    public string Name = name;

    /// <summary>The object that contains this one, or null for the topmost one.</summary>
    public readonly ObjectDefinition? Parent = parent;
    public readonly List<ObjectDefinition> Children = [];

    /// <summary>The components of the object, with their fields as written.</summary>
    public readonly List<ComponentDefinition> Components = [];

    /// <summary>
    /// Fields that content sets under the name of a base class, before it says which component derived from that class the object
    /// has. That component takes them over.
    /// </summary>
    public readonly List<ComponentDefinition> Presets = [];

    /// <summary>Settings of the object as written, such as "at" or "scale", by their keys.</summary>
    public readonly Dictionary<string, ScopedValue> Settings = [];

    /// <summary>Root of the prefab that the object belongs to, or null for the objects of a scene.</summary>
    public readonly ObjectDefinition? Scope = scope;

    /// <summary>Index of the object in the finished prefab.</summary>
    public int Index;

    /// <summary>Number of children that come from the prefab that this object is based on. They are the first ones.</summary>
    public int InheritedCount;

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

    /// <summary>The names from the topmost ancestor to this object, such as "Hero/Arm".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
}

/// <summary>A component as read from content. Its key is the name of its class, followed by a label if an object has two of them.</summary>
public sealed class ComponentDefinition(string key, ClassInfo info, Json where)
{
    /// <summary>Name of the component's class. A space and a label follow if the object has two components of this class.</summary>
    public readonly string Key = key;

    /// <summary>The component's class, with the fields that content can set.</summary>
    public readonly ClassInfo Class = info;

    /// <summary>The place in the file where the component is written, for messages.</summary>
    public readonly Json Source = where;

    /// <summary>Values of the fields as written, by the names of the fields in content.</summary>
    public readonly Dictionary<string, ScopedValue> Fields = [];

    /// <summary>Index of the component in the finished prefab.</summary>
    public int Index;

    /// <summary>The label in the key, which tells two components of the same class apart. Empty if there is none.</summary>
    public string Label => Key.Contains(' ') ? Key[(Key.IndexOf(' ') + 1)..] : "";
}

/// <summary>
/// A value as written in content. Scope is the root of the prefab whose file contains it: names in the value are searched for
/// only within that prefab, or in the whole scene if Scope is null.
/// </summary>
public readonly record struct ScopedValue(Json Value, ObjectDefinition? Scope);
