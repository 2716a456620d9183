using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// Turns the definition of an object into a prefab that can be copied quickly. Use a new instance for each prefab. binder:
/// converts the values of the fields; its MayBeUnfinished says whether required values may be missing. problems: receives the
/// errors.
/// </summary>
public sealed class PrefabCompiler(Binder binder, Problems problems)
{
    readonly Dictionary<ComponentDefinition, List<(FieldInfo Field, ValueFactory Value)>> values = [];
    readonly List<PrefabObject> parts = [];
    int objectCount, componentCount;

    /// <summary>
    /// Creates the prefab of this object and everything below it. Errors are reported, and the values concerned keep their
    /// defaults. Use a new compiler for each prefab.
    /// </summary>
    public CompiledPrefab Compile(ObjectDefinition root)
    {
        Bind(root);
        Number(root);
        AddPart(root, -1);
        return new CompiledPrefab([.. parts], componentCount, problems);
    }

    void Bind(ObjectDefinition definition)
    {
        foreach (var component in definition.Components) values[component] = ValuesOf(component, definition);
        foreach (var preset in definition.Presets)
            if (!binder.MayBeUnfinished && !definition.Components.Exists(c => c.Class.Type.IsSubclassOf(preset.Class.Type)))
                problems.Add(preset.Source, $"'{definition.Name}' has no component derived from {preset.Class.Type.Name}");
        for (int i = 0; i < definition.Children.Count; i++) Bind(definition.Children[i]); // reading references may add marker objects
    }

    List<(FieldInfo, ValueFactory)> ValuesOf(ComponentDefinition component, ObjectDefinition definition)
    {
        var bound = new List<(FieldInfo, ValueFactory)>();
        foreach (var field in component.Class.Fields.Values)
        {
            var value = component.Fields.TryGetValue(field.Key, out var written)
                ? binder.ReadField(written, field, definition)
                : OwnPart(field, component, definition);
            if (value == Binder.Unreadable) continue;
            if (value is not null) bound.Add((field.Info, value));
            else if (field.Required && !binder.MayBeUnfinished) problems.Add(component.Source, $"{component.Class.Type.Name} needs '{field.Key}'");
        }
        return bound;
    }

    // A reference that isn't written refers to the child with the field's name, or else to another component of the same object.
    static ValueFactory? OwnPart(AuthoredField field, ComponentDefinition component, ObjectDefinition definition)
    {
        var type = field.Info.FieldType;
        bool wantsObject = type == typeof(SceneObject);
        if (!wantsObject && !type.IsAssignableTo(typeof(Component))) return null;

        var child = NameResolver.FindImplied(field.Key, definition);
        if (wantsObject) return child is null ? null : new ObjectLink(child);
        if (type == typeof(Box)) return child is { HasBox: true } ? new BoxLink(child) : null;
        var found = child?.Components.Find(c => c.Class.Type.IsAssignableTo(type))
                    ?? definition.Components.Find(c => c != component && c.Class.Type.IsAssignableTo(type));
        return found is null ? null : new ComponentLink(found);
    }

    void Number(ObjectDefinition definition)
    {
        definition.Index = objectCount++;
        foreach (var component in definition.Components) component.Index = componentCount++;
        foreach (var child in definition.Children) Number(child);
    }

    void AddPart(ObjectDefinition definition, int parent)
    {
        var components = definition.Components.Select(PartOf).ToArray();
        int first = components.Length > 0 ? definition.Components[0].Index : 0;
        parts.Add(new(definition.Name, parent, first, components, PositionDefinition.Read(definition, problems), LooksOf(definition)));
        foreach (var child in definition.Children) AddPart(child, definition.Index);
    }

    PrefabComponent PartOf(ComponentDefinition component)
    {
        var shared = values[component].Where(field => field.Value is SharedValue).ToArray();
        var links = values[component].Where(field => field.Value is not SharedValue).ToArray();
        return new(component.Class.Type, [.. shared.Select(f => f.Field)], [.. shared.Select(f => ((SharedValue)f.Value).Value)], links);
    }

    ObjectSettings LooksOf(ObjectDefinition definition) => new(
        Setting(definition, "turn", 0f),
        Setting(definition, "scale", Vector2.One),
        Setting(definition, "size", Vector2.Zero),
        AnchorOf(definition),
        Setting<BoxAnchor?>(definition, "pivot", null)?.DefaultPivot,
        LayerOf(definition),
        Setting(definition, "tag", ""),
        !Setting(definition, "off", false));

    BoxAnchor? AnchorOf(ObjectDefinition definition) => definition.HasBox ? Setting(definition, "anchor", BoxAnchor.Center) : null;

    // An object without a layer has that of its parent.
    string LayerOf(ObjectDefinition definition)
    {
        if (!definition.Settings.TryGetValue("layer", out var written)) return definition.Parent is null ? "Default" : LayerOf(definition.Parent);
        binder.CheckLayers(written.Value);
        return Setting(definition, "layer", "Default");
    }

    T Setting<T>(ObjectDefinition definition, string key, T fallback)
    {
        if (!definition.Settings.TryGetValue(key, out var written)) return fallback;
        return binder.Read(written, typeof(T), definition) is SharedValue { Value: T value } ? value : fallback;
    }
}
