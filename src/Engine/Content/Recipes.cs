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
    /// Returns the field's value for one copy of a prefab. All objects and components of the copy exist by now, but
    /// <see cref="Component.Wake"/> hasn't been called on them.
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

    /// <summary>The components of all objects of the copy, except for each object's <see cref="Box"/>.</summary>
    public readonly Component[] Components = new Component[components];
}

/// <summary>Provides the same value for all copies of a prefab.</summary>
sealed class SharedValue(object? value) : ValueFactory
{
    /// <summary>The value itself, as an object of the field's type.</summary>
    public readonly object? Value = value;

    /// <summary>Returns <see cref="Value"/> for every copy.</summary>
    public override object? Make(PrefabInstance copy) => Value;
}

/// <summary>
/// Provides the value of a field that refers to an object of the same prefab. In each copy of the prefab, the field refers to the
/// object in that copy.
/// </summary>
sealed class ObjectLink(ObjectDefinition target) : ValueFactory
{
    /// <summary>Returns the object in this copy of the prefab to which the field must refer.</summary>
    public override object Make(PrefabInstance copy) => copy.Objects[target.Index];
}

/// <summary>
/// Provides the value of a field that refers to a <see cref="Box"/> of the same prefab. In each copy of the prefab, the field
/// refers to the box in that copy.
/// </summary>
sealed class BoxLink(ObjectDefinition target) : ValueFactory
{
    /// <summary>Returns the <see cref="Box"/> in this copy of the prefab to which the field refers. Never returns null.</summary>
    public override object? Make(PrefabInstance copy) => copy.Objects[target.Index].Get<Box>();
}

/// <summary>
/// Provides the value of a field that refers to a component of the same prefab. In each copy of the prefab, the field refers to
/// the component in that copy.
/// </summary>
sealed class ComponentLink(ComponentDefinition target) : ValueFactory
{
    /// <summary>Returns the component in this copy of the prefab to which the field must refer.</summary>
    public override object Make(PrefabInstance copy) => copy.Components[target.Index];
}

/// <summary>
/// Provides the value of a field that refers to a method of a component of the same prefab. In each copy of the prefab, the field
/// calls the component in that copy. type: the field's delegate type.
/// </summary>
sealed class MethodLink(ComponentDefinition target, MethodInfo method, Type type) : ValueFactory
{
    /// <summary>Returns a delegate that calls the method on the component in this copy of the prefab.</summary>
    public override object Make(PrefabInstance copy) => method.CreateDelegate(type, copy.Components[target.Index]);
}

/// <summary>Provides a list, or another value that consists of several, to each copy of a prefab. parts: provide the single values.</summary>
abstract class CompoundFactory(IEnumerable<ValueFactory> parts) : ValueFactory
{
    /// <summary>This factory, or a <see cref="SharedValue"/> if all copies of the prefab can share the value.</summary>
    public ValueFactory Simplified => parts.All(part => part is SharedValue) ? new SharedValue(Make(null!)) : this;
}

/// <summary>Provides an array to each copy of a prefab. Its items may refer to objects of that copy.</summary>
sealed class ArrayFactory(Type element, ValueFactory[] items) : CompoundFactory(items)
{
    /// <summary>Returns a new array for this copy.</summary>
    public override object Make(PrefabInstance copy)
    {
        var array = Array.CreateInstance(element, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(items[i].Make(copy), i);
        return array;
    }
}

/// <summary>Provides a dictionary to each copy of a prefab. Its values may refer to objects of that copy.</summary>
sealed class DictionaryFactory(Type type, List<(object Key, ValueFactory Value)> entries) : CompoundFactory(entries.Select(entry => entry.Value))
{
    /// <summary>Returns a new dictionary for this copy.</summary>
    public override object Make(PrefabInstance copy)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in entries) table[key] = value.Make(copy);
        return table;
    }
}

/// <summary>Creates an object of a plain class for each copy of a prefab. The fields of that object may refer to scene objects of the copy.</summary>
sealed class RecordFactory(Type type, List<(FieldInfo Info, ValueFactory Value)> fields) : CompoundFactory(fields.Select(entry => entry.Value))
{
    /// <summary>Returns a new object for this copy, with its fields set.</summary>
    public override object Make(PrefabInstance copy)
    {
        object record = Activator.CreateInstance(type)!;
        foreach (var (info, value) in fields) info.SetValue(record, value.Make(copy));
        return record;
    }
}
