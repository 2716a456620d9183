using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// A prefab that is ready to be copied: its values have their types, and its references are indices. Copies never read text.
/// </summary>
public sealed class CompiledPrefab
{
    readonly PrefabObject[] objects;
    readonly int componentCount;
    readonly bool hasOpenPlaces;
    readonly Problems problems;

    internal CompiledPrefab(PrefabObject[] objects, int componentCount, Problems problems)
    {
        (this.objects, this.componentCount, this.problems) = (objects, componentCount, problems);
        hasOpenPlaces = Array.Exists(objects, part => part.Place.IsOpen);
    }

    /// <summary>Creates a copy of the prefab with all its children. The copy wakes when it is added to a scene or to an active object.</summary>
    public SceneObject Copy()
    {
        var copy = new PrefabInstance(objects.Length, componentCount);
        for (int i = 0; i < objects.Length; i++) copy.Objects[i] = MakeObject(objects[i], copy);
        foreach (var part in objects) SetLinks(part, copy);
        if (hasOpenPlaces) new PositionResolver(copy, objects, problems).ResolveAll();
        return copy.Objects[0];
    }

    static SceneObject MakeObject(PrefabObject part, PrefabInstance copy)
    {
        var created = new SceneObject(part.Name)
        {
            LocalPosition = part.Place.Offset,
            LocalRotation = part.Settings.Rotation,
            LocalScale = part.Settings.Scale,
            Layer = App.Current.Layers.GetOrAdd(part.Settings.Layer),
            Tag = part.Settings.Tag,
            Active = part.Settings.Active,
        };
        if (part.Settings.Anchor is { } anchor) created.Add(new Box(anchor, part.Settings.Size, part.Settings.Pivot));
        if (part.Parent >= 0) copy.Objects[part.Parent].Add(created);
        for (int i = 0; i < part.Components.Length; i++)
            copy.Components[part.FirstComponent + i] = created.Add(MakeComponent(part.Components[i]));
        return created;
    }

    static Component MakeComponent(PrefabComponent part)
    {
        var component = (Component)Activator.CreateInstance(part.Type)!;
        for (int i = 0; i < part.SharedFields.Length; i++) part.SharedFields[i].SetValue(component, part.SharedValues[i]);
        return component;
    }

    static void SetLinks(PrefabObject part, PrefabInstance copy)
    {
        for (int i = 0; i < part.Components.Length; i++)
            foreach (var (field, value) in part.Components[i].Links)
                field.SetValue(copy.Components[part.FirstComponent + i], value.Make(copy));
    }
}

/// <summary>
/// An object of a prefab, with its position as content writes it. Parent is the index of its parent in the prefab, or -1 for the
/// root. FirstComponent is the index of its first component among those of the whole prefab; the others follow.
/// </summary>
sealed record PrefabObject(
    string Name, int Parent, int FirstComponent, PrefabComponent[] Components, PositionDefinition Place, ObjectSettings Settings);

/// <summary>
/// A component of a prefab. SharedValues holds the values of the SharedFields, in the same order; they are the same in all
/// copies. Links are fields that refer to objects, with factories that create a value for each copy.
/// </summary>
sealed record PrefabComponent(Type Type, FieldInfo[] SharedFields, object?[] SharedValues, (FieldInfo Field, ValueFactory Value)[] Links);

/// <summary>
/// The settings of an object except for its position: rotation in degrees, scale, size of its box, layer and so on. Without an
/// anchor it has no box. Without a pivot the box has that of its anchor.
/// </summary>
sealed record ObjectSettings(float Rotation, Vector2 Scale, Vector2 Size, BoxAnchor? Anchor, Vector2? Pivot, string Layer, string Tag, bool Active);
