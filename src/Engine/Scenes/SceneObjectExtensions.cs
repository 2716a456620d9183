using System.Diagnostics.CodeAnalysis;

namespace Vorlane.Engine;

/// <summary>Searches for objects and components: depth first, parents before children.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Returns false for null and for destroyed objects. Check every stored reference with this.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };

    /// <summary>Returns false for null, and if the component or its object is destroyed. Check every stored reference with this.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsDestroyed: false } && component.Object is { IsDestroyed: false };

    /// <summary>
    /// Returns the first component of type T on the object itself or below it, or null. Skips objects that are inactive or not in
    /// a scene yet, unless withInactive is true.
    /// </summary>
    public static T? GetInChildren<T>(this SceneObject root, bool withInactive = false) where T : class
    {
        if (!withInactive && !root.ActiveInHierarchy || root.IsDestroyed) return null;
        if (root.Get<T>() is { } own) return own;
        foreach (var child in root.Children)
            if (child.GetInChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Adds all components of type T on the object itself and below it to the list. Skips objects that are inactive or not in a
    /// scene yet, unless withInactive is true.
    /// </summary>
    public static void GetAllInChildren<T>(this SceneObject root, List<T> results, bool withInactive = false) where T : class
    {
        if (!withInactive && !root.ActiveInHierarchy || root.IsDestroyed) return;
        foreach (var component in root.Components)
            if (component is T match && !component.IsDestroyed) results.Add(match);
        foreach (var child in root.Children) child.GetAllInChildren(results, withInactive);
    }

    /// <summary>
    /// Returns all components of type T on the object itself and below it in a new list. Skips objects that are inactive or not
    /// in a scene yet, unless withInactive is true.
    /// </summary>
    public static List<T> GetAllInChildren<T>(this SceneObject root, bool withInactive = false) where T : class
    {
        var results = new List<T>();
        root.GetAllInChildren(results, withInactive);
        return results;
    }

    /// <summary>Returns the component of type T on the object itself or on its nearest ancestor that has one, or null.</summary>
    public static T? GetInParents<T>(this SceneObject sceneObject) where T : class
    {
        for (var current = sceneObject; current is not null; current = current.Parent)
            if (current.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Returns a descendant by its path, such as "Arm/Bow", or null. Also finds inactive objects.</summary>
    public static SceneObject? Child(this SceneObject root, string path)
    {
        var current = root;
        foreach (string name in path.Split('/'))
        {
            current = current.Children.FirstOrDefault(child => child.Name == name && !child.IsDestroyed);
            if (current is null) return null;
        }
        return current;
    }

    /// <summary>Returns the first object that meets the condition, this one or a descendant, or null. Also finds inactive objects.</summary>
    internal static SceneObject? FindInChildren(this SceneObject root, Predicate<SceneObject> predicate)
    {
        if (root.IsDestroyed) return null;
        if (predicate(root)) return root;
        foreach (var child in root.Children)
            if (child.FindInChildren(predicate) is { } found) return found;
        return null;
    }
}
