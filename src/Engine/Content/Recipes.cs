using System.Collections;
using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// Provides the value of a field for each copy of a prefab. Values without references to other objects are created once and
/// shared by all copies.
/// </summary>
public abstract class ValueFactory
{
    /// <summary>
    /// Returns the value for a copy of a prefab that is being created. All of the copy's objects and components exist already,
    /// but none is awake.
    /// </summary>
    public abstract object? Make(PrefabInstance copy);
}

/// <summary>
/// The objects and components of a single copy of a prefab, in the order of that prefab. objects and components: how many there
/// are.
/// </summary>
public sealed class PrefabInstance(int objects, int components)
{
    /// <summary>The objects of the copy, parents before children.</summary>
    public readonly SceneObject[] Objects = new SceneObject[objects];

    /// <summary>The components of all objects of the copy, except for boxes.</summary>
    public readonly Component[] Components = new Component[components];
}

/// <summary>A value that all copies share.</summary>
sealed class SharedValue(object? value) : ValueFactory
{
    /// <summary>The value itself, as an object of the field's type.</summary>
    public readonly object? Value = value;

    /// <summary>Returns <see cref="Value"/>, whatever the copy is.</summary>
    public override object? Make(PrefabInstance copy) => Value;
}

/// <summary>A reference to an object of the same copy.</summary>
sealed class ObjectLink(ObjectDefinition target) : ValueFactory
{
    /// <summary>Returns the object of this copy that is referred to.</summary>
    public override object Make(PrefabInstance copy) => copy.Objects[target.Index];
}

/// <summary>A reference to the Box of an object of the same copy.</summary>
sealed class BoxLink(ObjectDefinition target) : ValueFactory
{
    /// <summary>Returns the <see cref="Box"/> of the object in this copy that is referred to.</summary>
    public override object? Make(PrefabInstance copy) => copy.Objects[target.Index].Get<Box>();
}

/// <summary>A reference to a component of the same copy.</summary>
sealed class ComponentLink(ComponentDefinition target) : ValueFactory
{
    /// <summary>Returns the component of this copy that is referred to.</summary>
    public override object Make(PrefabInstance copy) => copy.Components[target.Index];
}

/// <summary>A delegate that calls a method of a component of the same copy.</summary>
sealed class MethodLink(ComponentDefinition target, MethodInfo method, Type type) : ValueFactory
{
    /// <summary>Returns a delegate that calls the method on the component of this copy.</summary>
    public override object Make(PrefabInstance copy) => method.CreateDelegate(type, copy.Components[target.Index]);
}

/// <summary>A value that consists of other values, such as a list.</summary>
abstract class CompoundFactory(IEnumerable<ValueFactory> parts) : ValueFactory
{
    /// <summary>If no part refers to another object, a factory that returns one shared value for all copies; otherwise this factory itself.</summary>
    public ValueFactory Simplified => parts.All(part => part is SharedValue) ? new SharedValue(Make(null!)) : this;
}

/// <summary>An array whose items are created for each copy.</summary>
sealed class ArrayFactory(Type element, ValueFactory[] items) : CompoundFactory(items)
{
    /// <summary>Returns a new array with the items for this copy.</summary>
    public override object Make(PrefabInstance copy)
    {
        var array = Array.CreateInstance(element, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(items[i].Make(copy), i);
        return array;
    }
}

/// <summary>A dictionary whose values are created for each copy.</summary>
sealed class DictionaryFactory(Type type, List<(object Key, ValueFactory Value)> entries) : CompoundFactory(entries.Select(entry => entry.Value))
{
    /// <summary>Returns a new dictionary with the values for this copy.</summary>
    public override object Make(PrefabInstance copy)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in entries) table[key] = value.Make(copy);
        return table;
    }
}

/// <summary>An object of a plain class whose fields are set for each copy.</summary>
sealed class RecordFactory(Type type, List<(FieldInfo Info, ValueFactory Value)> fields) : CompoundFactory(fields.Select(entry => entry.Value))
{
    /// <summary>Returns a new object with the field values for this copy.</summary>
    public override object Make(PrefabInstance copy)
    {
        object record = Activator.CreateInstance(type)!;
        foreach (var (info, value) in fields) info.SetValue(record, value.Make(copy));
        return record;
    }
}
