namespace Vorlane.Engine;

/// <summary>
/// The definition of an object as read from content, after everything that it inherits has been merged. parent: the object that
/// contains it, or null for the topmost one. scope: the ancestor whose prefab file adds the object, or null if no prefab does.
/// </summary>
public sealed class ObjectDefinition(string name, ObjectDefinition? parent, ObjectDefinition? scope)
{
    /// <summary>Name of the object.</summary>
    public string Name = name;

    /// <summary>The object that contains this one, or null for the topmost one.</summary>
    public readonly ObjectDefinition? Parent = parent;
    public readonly List<ObjectDefinition> Children = [];

    /// <summary>The components of the object, with their fields as content writes them.</summary>
    public readonly List<ComponentDefinition> Components = [];

    /// <summary>
    /// Field values that content writes under the name of an abstract component class. They apply to the object's component that
    /// is derived from this class.
    /// </summary>
    public readonly List<ComponentDefinition> Presets = [];

    /// <summary>Settings of the object as written, such as "at" or "scale", by their keys.</summary>
    public readonly Dictionary<string, ScopedValue> Settings = [];

    /// <summary>The ancestor whose prefab file adds this object. Null if no prefab adds it.</summary>
    public readonly ObjectDefinition? Scope = scope;

    /// <summary>Index of the object among all objects of the finished prefab.</summary>
    public int Index;

    /// <summary>
    /// Number of children that come from the prefab that this object is based on. They are the first ones in
    /// <see cref="Children"/>.
    /// </summary>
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

/// <summary>
/// A component as read from content. key: name of its class, with a label if the object has two of them. json: value in the file
/// that describes the component.
/// </summary>
public sealed class ComponentDefinition(string key, ClassInfo info, Json json)
{
    /// <summary>
    /// Name of the component's class. If the object has two components of this class, a space and a label follow, as in
    /// "TweenAnimation fly".
    /// </summary>
    public readonly string Key = key;

    /// <summary>The component's class, with the fields that content can set.</summary>
    public readonly ClassInfo Class = info;

    /// <summary>The value in the file that describes the component, for messages with file and line.</summary>
    public readonly Json Source = json;

    /// <summary>Values of the fields as written, by the names of the fields in content.</summary>
    public readonly Dictionary<string, ScopedValue> Fields = [];

    /// <summary>Index of the component among all components of the finished prefab.</summary>
    public int Index;

    /// <summary>The label in <see cref="Key"/>, which tells two components of the same class apart. Empty if there is none.</summary>
    public string Label => Key.Contains(' ') ? Key[(Key.IndexOf(' ') + 1)..] : "";
}

/// <summary>
/// A value as written in content. Scope: if the value names other objects, only those below this object are searched. Null to
/// search the whole scene.
/// </summary>
public readonly record struct ScopedValue(Json Value, ObjectDefinition? Scope);
