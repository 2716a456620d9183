using System.Reflection;

namespace Vorlane;

/// <summary>Copies components from one object to another.</summary>
public static class ComponentUtil
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Adds a copy of the component toAdd to an object, and returns the copy. Copies only the fields and properties that the
    /// component's own class declares, not inherited ones.
    /// </summary>
    public static T AddComponent<T>(SceneObject go, T toAdd) where T : Component =>
        copyFrom(go.Add((T)Activator.CreateInstance(toAdd.GetType())!), toAdd)!;

    /// <summary>
    /// Copies the values of other to comp: all fields and properties that their class itself declares, but no inherited ones.
    /// Referenced objects are shared, not copied. Returns comp, or null if the classes differ.
    /// </summary>
    public static T? copyFrom<T>(T comp, T other) where T : Component
    {
        var type = comp.GetType();
        if (type != other.GetType()) return null;
        foreach (var property in type.GetProperties(Own))
            if (property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0)
                tryTo(() => property.SetValue(comp, property.GetValue(other)));
        foreach (var field in type.GetFields(Own)) tryTo(() => field.SetValue(comp, field.GetValue(other)));
        return comp;
    }

    // A member that throws an exception keeps its value.
    static void tryTo(Action copy)
    {
        try
        {
            copy();
        }
        catch (TargetInvocationException fault)
        {
            App.Current.Journal.Info($"A value wasn't copied: {fault.InnerException?.Message}");
        }
    }
}
