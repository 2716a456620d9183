using System.Reflection;

namespace Vorlane.Engine;

/// <summary>Makes a prefab from the definition of an object. If other prefabs are based on it, required values may be missing.</summary>
public sealed class PrefabCompiler(Binder binder, Problems problems)
{
    readonly Dictionary<ComponentDefinition, List<(FieldInfo Field, ValueFactory Value)>> values = [];
    readonly List<PrefabObject> parts = [];
    int objectCount, componentCount;

    public CompiledPrefab Make(ObjectDefinition root)
    {
        Bind(root);
        Number(root);
        AddPart(root, -1);
        return new CompiledPrefab([.. parts], componentCount, problems);
    }

    void Bind(ObjectDefinition plan)
    {
        foreach (var component in plan.Components) values[component] = ValuesOf(component, plan);
        foreach (var preset in plan.Presets)
            if (!binder.MayBeUnfinished && !plan.Components.Exists(c => c.Class.Type.IsSubclassOf(preset.Class.Type)))
                problems.Add(preset.Where, $"'{plan.Name}' has no {preset.Class.Type.Name} that this could set");
        for (int i = 0; i < plan.Children.Count; i++) Bind(plan.Children[i]); // reading references may add marker objects
    }

    List<(FieldInfo, ValueFactory)> ValuesOf(ComponentDefinition component, ObjectDefinition plan)
    {
        var bound = new List<(FieldInfo, ValueFactory)>();
        foreach (var field in component.Class.Fields.Values)
        {
            var value = component.Fields.TryGetValue(field.Key, out var written)
                ? binder.ReadField(written, field, plan)
                : OwnPart(field, component, plan);
            if (value == Binder.Unreadable) continue;
            if (value is not null) bound.Add((field.Info, value));
            else if (field.Required && !binder.MayBeUnfinished) problems.Add(component.Where, $"{component.Class.Type.Name} needs '{field.Key}'");
        }
        return bound;
    }

    // A reference that isn't written refers to the child with the field's name, or else to another component of the same object.
    static ValueFactory? OwnPart(AuthoredField field, ComponentDefinition component, ObjectDefinition plan)
    {
        var type = field.Info.FieldType;
        bool wantsObject = type == typeof(SceneObject);
        if (!wantsObject && !type.IsAssignableTo(typeof(Component))) return null;

        var child = NameResolver.Own(field.Key, plan);
        if (wantsObject) return child is null ? null : new ObjectLink(child);
        if (type == typeof(Box)) return child is { HasBox: true } ? new BoxLink(child) : null;
        var found = child?.Components.Find(c => c.Class.Type.IsAssignableTo(type))
                    ?? plan.Components.Find(c => c != component && c.Class.Type.IsAssignableTo(type));
        return found is null ? null : new ComponentLink(found);
    }

    void Number(ObjectDefinition plan)
    {
        plan.Index = objectCount++;
        foreach (var component in plan.Components) component.Index = componentCount++;
        foreach (var child in plan.Children) Number(child);
    }

    void AddPart(ObjectDefinition plan, int parent)
    {
        var components = plan.Components.Select(PartOf).ToArray();
        int first = components.Length > 0 ? plan.Components[0].Index : 0;
        parts.Add(new(plan.Name, parent, first, components, PositionDefinition.Of(plan, problems), LooksOf(plan)));
        foreach (var child in plan.Children) AddPart(child, plan.Index);
    }

    PrefabComponent PartOf(ComponentDefinition component)
    {
        var shared = values[component].Where(field => field.Value is SharedValue).ToArray();
        var links = values[component].Where(field => field.Value is not SharedValue).ToArray();
        return new(component.Class.Type, [.. shared.Select(f => f.Field)], [.. shared.Select(f => ((SharedValue)f.Value).Value)], links);
    }

    ObjectSettings LooksOf(ObjectDefinition plan) => new(
        Setting(plan, "turn", 0f),
        Setting(plan, "scale", Vector2.One),
        Setting(plan, "size", Vector2.Zero),
        AnchorOf(plan),
        Setting<BoxAnchor?>(plan, "pivot", null)?.DefaultPivot,
        LayerOf(plan),
        Setting(plan, "tag", ""),
        !Setting(plan, "off", false));

    BoxAnchor? AnchorOf(ObjectDefinition plan) => plan.HasBox ? Setting(plan, "anchor", BoxAnchor.Center) : null;

    // An object without a layer has that of its parent.
    string LayerOf(ObjectDefinition plan)
    {
        if (!plan.Settings.TryGetValue("layer", out var written)) return plan.Parent is null ? "Default" : LayerOf(plan.Parent);
        binder.CheckLayers(written.Value);
        return Setting(plan, "layer", "Default");
    }

    T Setting<T>(ObjectDefinition plan, string key, T otherwise)
    {
        if (!plan.Settings.TryGetValue(key, out var written)) return otherwise;
        return binder.Read(written, typeof(T), plan) is SharedValue { Value: T value } ? value : otherwise;
    }
}
