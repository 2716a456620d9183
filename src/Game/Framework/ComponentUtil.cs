using System.Reflection;

namespace Vorlane;

/// Gives one component what another one of its class has.
public static class ComponentUtil
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// A new component on the object, like the given one.
    public static T AddComponent<T>(SceneObject go, T toAdd) where T : Component =>
        copyFrom(go.Add((T)Activator.CreateInstance(toAdd.GetType())!), toAdd)!;

    /// What its class itself declares, not what it has from others. null for components of different classes.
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

    /// A member that refuses keeps what it has.
    static void tryTo(Action copy)
    {
        try
        {
            copy();
        }
        catch (TargetInvocationException fault)
        {
            App.Current.Journal.Info($"Not copied: {fault.InnerException?.Message}");
        }
    }
}
