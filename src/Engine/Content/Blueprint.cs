/*
 * Builds a tree of scene objects from an array of prepared parts, in passes. Copy first makes the
 * objects with their components and files them by number in a Copies made for that call. Only then
 * does it set links, whose values are made from those numbered entries, and last it settles open
 * places. The parts are only read here, so each call starts from the same data.
 */
using System.Reflection;

namespace Vorlane.Engine;

/// A template made ready: typed values, links by number. Copies are made from this, never from text.
public sealed class Blueprint
{
    /// <summary>
    /// A parent must stand before its children, and the root at index 0, which Copy returns.
    /// </summary>
    readonly ObjectPart[] objects;
    readonly int componentCount;
    readonly bool hasOpenPlaces;
    readonly Problems problems;

    internal Blueprint(ObjectPart[] objects, int componentCount, Problems problems)
    {
        (this.objects, this.componentCount, this.problems) = (objects, componentCount, problems);
        hasOpenPlaces = Array.Exists(objects, part => part.Place.IsOpen);
    }

    /// A copy with all its children, not yet awake.
    public SceneObject Copy()
    {
        var copy = new Copies(objects.Length, componentCount);
        for (int i = 0; i < objects.Length; i++) copy.Objects[i] = MakeObject(objects[i], copy);
        // Needs a pass of its own: a link may lead to an object that comes later in the array.
        foreach (var part in objects) SetLinks(part, copy);
        if (hasOpenPlaces) new Placing(copy, objects, problems).SettleAll();
        return copy.Objects[0];
    }

    static SceneObject MakeObject(ObjectPart part, Copies copy)
    {
        var made = new SceneObject(part.Name)
        {
            LocalPosition = part.Place.Fixed,
            LocalRotation = part.Looks.Turn,
            LocalScale = part.Looks.Scale,
            Layer = App.Current.Layers.GetOrAdd(part.Looks.Layer),
            Tag = part.Looks.Tag,
            Active = part.Looks.Active,
        };
        // This Box gets no number in copy.Components, so FirstComponent must not count it.
        if (part.Looks.Anchor is { } anchor) made.Add(new Box(anchor, part.Looks.Size, part.Looks.Pivot));
        if (part.Parent >= 0) copy.Objects[part.Parent].Add(made);
        // Numbers run on across objects: with FirstComponent 3, two components fill slots 3 and 4.
        for (int i = 0; i < part.Components.Length; i++)
            copy.Components[part.FirstComponent + i] = made.Add(MakeComponent(part.Components[i]));
        return made;
    }

    static Component MakeComponent(ComponentPart part)
    {
        var component = (Component)Activator.CreateInstance(part.Type)!;
        // A reference value is the same instance in all copies; fields not listed keep their class
        // defaults.
        for (int i = 0; i < part.SharedFields.Length; i++) part.SharedFields[i].SetValue(component, part.SharedValues[i]);
        return component;
    }

    static void SetLinks(ObjectPart part, Copies copy)
    {
        for (int i = 0; i < part.Components.Length; i++)
            foreach (var (field, value) in part.Components[i].Links)
                field.SetValue(copy.Components[part.FirstComponent + i], value.Make(copy));
    }
}

/// <summary>
/// Parent is an index into the blueprint's objects, negative for none.
/// </summary>
sealed record ObjectPart(string Name, int Parent, int FirstComponent, ComponentPart[] Components, PlacePart Place, Looks Looks);

/// Values that all copies share, boxed once; and links, made for each copy.
sealed record ComponentPart(Type Type, FieldInfo[] SharedFields, object?[] SharedValues, (FieldInfo Field, Recipe Value)[] Links);

sealed record Looks(float Turn, Vector2 Scale, Vector2 Size, BoxAnchor? Anchor, Vector2? Pivot, string Layer, string Tag, bool Active);
