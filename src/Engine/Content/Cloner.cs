using System.Collections;

namespace Vorlane.Engine;

/// <summary>
/// Copies an object at run time, with everything below it. Fields that content can set keep their current values, all others
/// start with their defaults. References between the copied objects refer to their copies, all other references stay as they are.
/// </summary>
public sealed class Cloner
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    Cloner() { }

    /// <summary>
    /// Returns a copy of the object with everything below it. <see cref="Component.Wake"/> is called once the copy is added to a
    /// scene or to an active object.
    /// </summary>
    public static SceneObject Copy(SceneObject original)
    {
        var cloner = new Cloner();
        var copy = cloner.CopyObjects(original);
        foreach (var (from, to) in cloner.copies)
            if (from is Component) cloner.CopyFields(from, to);
        return copy;
    }

    SceneObject CopyObjects(SceneObject original)
    {
        var copy = new SceneObject(original.Name)
        {
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
            Layer = original.Layer,
            Tag = original.Tag,
            Active = original.Active,
        };
        copies[original] = copy;
        foreach (var component in original.Components)
            if (component.Exists()) copies[component] = copy.Add(CopyOf(component));
        foreach (var child in original.Children)
            if (child.Exists()) copy.Add(CopyObjects(child));
        return copy;
    }

    static Component CopyOf(Component original)
    {
        var copy = original is Box box ? box.Copy() : (Component)Activator.CreateInstance(original.GetType())!;
        copy.Enabled = original.Enabled;
        return copy;
    }

    void CopyFields(object original, object copy)
    {
        foreach (var field in ClassInfo.Of(original.GetType()).Fields.Values)
        {
            object? value = field.Info.GetValue(original);
            field.Info.SetValue(copy, field.HoldsLinks ? Redirect(value) : value);
        }
    }

    // Returns the value with references to copied objects replaced by references to their copies.
    object? Redirect(object? value) => value switch
    {
        null => null,
        SceneObject or Component => copies.GetValueOrDefault(value, value),
        Delegate calls => Delegate.Combine([.. calls.GetInvocationList().Select(RedirectCall)]),
        Array list => RedirectAll(list),
        IDictionary table => RedirectAll(table),
        _ => RedirectRecord(value),
    };

    Delegate RedirectCall(Delegate call) =>
        call.Target is { } target && copies.TryGetValue(target, out object? copy) ? call.Method.CreateDelegate(call.GetType(), copy) : call;

    Array RedirectAll(Array list)
    {
        var copy = Array.CreateInstance(list.GetType().GetElementType()!, list.Length);
        for (int i = 0; i < copy.Length; i++) copy.SetValue(Redirect(list.GetValue(i)), i);
        return copy;
    }

    IDictionary RedirectAll(IDictionary table)
    {
        var copy = (IDictionary)Activator.CreateInstance(table.GetType())!;
        foreach (DictionaryEntry entry in table) copy[entry.Key] = Redirect(entry.Value);
        return copy;
    }

    object RedirectRecord(object record)
    {
        object copy = Activator.CreateInstance(record.GetType())!;
        CopyFields(record, copy);
        return copy;
    }
}
