using System.Collections;
using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// Provides the value of a field for each copy of a prefab. Values without references to other objects are created once and shared.
/// </summary>
public abstract class Recipe
{
    public abstract object? Make(Copies copy);
}

/// <summary>The objects and components of a single copy, in the order of its prefab.</summary>
public sealed class Copies(int objects, int components)
{
    public readonly SceneObject[] Objects = new SceneObject[objects];
    public readonly Component[] Components = new Component[components];
}

/// <summary>A value that all copies share.</summary>
sealed class Shared(object? value) : Recipe
{
    public readonly object? Value = value;
    public override object? Make(Copies copy) => Value;
}

/// <summary>A reference to an object of the same copy.</summary>
sealed class ObjectLink(Plan target) : Recipe
{
    public override object Make(Copies copy) => copy.Objects[target.Index];
}

sealed class BoxLink(Plan target) : Recipe
{
    public override object? Make(Copies copy) => copy.Objects[target.Index].Get<Box>();
}

sealed class ComponentLink(ComponentPlan target) : Recipe
{
    public override object Make(Copies copy) => copy.Components[target.Index];
}

sealed class MethodLink(ComponentPlan target, MethodInfo method, Type type) : Recipe
{
    public override object Make(Copies copy) => method.CreateDelegate(type, copy.Components[target.Index]);
}

/// <summary>A value that consists of other values.</summary>
abstract class Compound(IEnumerable<Recipe> parts) : Recipe
{
    /// <summary>If no part refers to another object, returns a value that all copies share, otherwise this one.</summary>
    public Recipe Simplified => parts.All(part => part is Shared) ? new Shared(Make(null!)) : this;
}

sealed class ArrayOf(Type element, Recipe[] items) : Compound(items)
{
    public override object Make(Copies copy)
    {
        var array = Array.CreateInstance(element, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(items[i].Make(copy), i);
        return array;
    }
}

sealed class TableOf(Type type, List<(object Key, Recipe Value)> entries) : Compound(entries.Select(entry => entry.Value))
{
    public override object Make(Copies copy)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in entries) table[key] = value.Make(copy);
        return table;
    }
}

sealed class RecordOf(Type type, List<(FieldInfo Info, Recipe Value)> fields) : Compound(fields.Select(entry => entry.Value))
{
    public override object Make(Copies copy)
    {
        object record = Activator.CreateInstance(type)!;
        foreach (var (info, value) in fields) info.SetValue(record, value.Make(copy));
        return record;
    }
}
