using System.Diagnostics.CodeAnalysis;

namespace Vorlane.Engine;

/// Looking for objects and components: depth first, parents before children, siblings and components in their order.
public static class SceneObjectExtensions
{
    /// False for null and for what was destroyed: the one test for every reference that is kept.
    public static bool Exists([NotNullWhen(true)] this SceneObject? made) => made is { IsDestroyed: false };
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsDestroyed: false } && component.Object is { IsDestroyed: false };

    /// The object itself counts. Inactive objects only on demand.
    public static T? GetInChildren<T>(this SceneObject top, bool withInactive = false) where T : class
    {
        if (!withInactive && !top.ActiveInHierarchy || top.IsDestroyed) return null;
        if (top.Get<T>() is { } own) return own;
        foreach (var child in top.Children)
            if (child.GetInChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    /// All of them, added to the caller's list.
    public static void GetAllInChildren<T>(this SceneObject top, List<T> found, bool withInactive = false) where T : class
    {
        if (!withInactive && !top.ActiveInHierarchy || top.IsDestroyed) return;
        foreach (var component in top.Components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in top.Children) child.GetAllInChildren(found, withInactive);
    }

    public static List<T> GetAllInChildren<T>(this SceneObject top, bool withInactive = false) where T : class
    {
        var found = new List<T>();
        top.GetAllInChildren(found, withInactive);
        return found;
    }

    /// Upwards from the object itself.
    public static T? GetInParents<T>(this SceneObject from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// A child by its path, "Arm/Bow", inactive ones too.
    public static SceneObject? Child(this SceneObject top, string path)
    {
        var at = top;
        foreach (string name in path.Split('/'))
        {
            at = at.Children.FirstOrDefault(child => child.Name == name && !child.IsDestroyed);
            if (at is null) return null;
        }
        return at;
    }

    internal static SceneObject? FindInChildren(this SceneObject top, Predicate<SceneObject> fits)
    {
        if (top.IsDestroyed) return null;
        if (fits(top)) return top;
        foreach (var child in top.Children)
            if (child.FindInChildren(fits) is { } found) return found;
        return null;
    }
}
