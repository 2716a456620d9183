using System.Reflection;

namespace Vorlane.Engine;

/// <summary>A prefab that is ready to be copied quickly, without reading any text again.</summary>
public sealed class CompiledPrefab
{
    readonly PrefabObject[] objects;
    readonly int componentCount;
    readonly bool hasOpenPlaces;
    readonly Problems problems;

    internal CompiledPrefab(PrefabObject[] objects, int componentCount, Problems problems)
    {
        (this.objects, this.componentCount, this.problems) = (objects, componentCount, problems);
        hasOpenPlaces = Array.Exists(objects, part => part.Position.DependsOnOthers);
    }

    /// <summary>
    /// Creates a copy of the prefab with all its children. <see cref="Component.Wake"/> is called once the copy is added to a
    /// scene or to an active object.
    /// </summary>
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
            LocalPosition = part.Position.Offset,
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
/// An object of a prefab, with its position as content writes it. Parent: index of its parent object in the prefab, or -1 for the
/// root. FirstComponent: where its components begin in <see cref="PrefabInstance.Components"/>, the list of all components of a
/// copy.
/// </summary>
sealed record PrefabObject(
    string Name, int Parent, int FirstComponent, PrefabComponent[] Components, PositionDefinition Position, ObjectSettings Settings);

/// <summary>
/// A component of a prefab. SharedFields and SharedValues: the fields whose values are the same in all copies, and these values.
/// Links: all other fields, each with a factory that creates its value for a copy.
/// </summary>
sealed record PrefabComponent(Type Type, FieldInfo[] SharedFields, object?[] SharedValues, (FieldInfo Field, ValueFactory Value)[] Links);

/// <summary>
/// The settings of an object in a prefab, except for its position. Rotation: in degrees. Size, Anchor and Pivot: only used for
/// objects of the interface.
/// </summary>
sealed record ObjectSettings(float Rotation, Vector2 Scale, Vector2 Size, BoxAnchor? Anchor, Vector2? Pivot, string Layer, string Tag, bool Active);
