namespace Vorlane;

/// <summary>Keeps unused components by key, as inactive children of one object. The component that was unused longest is returned first.</summary>
public sealed class ObjectPool<T, ENUM>(SceneObject root) where T : Component where ENUM : notnull
{
    readonly Dictionary<ENUM, Queue<T>> pool = [];

    public SceneObject poolRoot => root;
    public int waitingNum => pool.Values.Sum(waiting => waiting.Count);

    /// <summary>
    /// Returns an unused component, or null if there is none with this key. If needSetActive is true, it is
    /// activated before the caller can place it.
    /// </summary>
    public T? getObject(ENUM type, bool needSetActive)
    {
        if (!pool.TryGetValue(type, out var waiting) || !waiting.TryDequeue(out var obj)) return null;
        if (needSetActive) obj.Object.Active = true;
        return obj;
    }

    /// <summary>Makes a component available again. Returns false if it was destroyed.</summary>
    public bool returnObject(ENUM type, T? obj)
    {
        if (!retire(obj)) return false;
        if (!pool.TryGetValue(type, out var waiting)) pool[type] = waiting = new Queue<T>();
        waiting.Enqueue(obj!);
        return true;
    }

    /// <summary>Deactivates a component and stores it with the unused ones, but never returns it again. False if it was destroyed.</summary>
    public bool retire(T? obj)
    {
        if (!obj.Exists()) return false;
        obj.Object.SetParent(root, keepWorldTransform: false);
        obj.Object.LocalPosition = default;
        obj.Object.Active = false;
        return true;
    }

    /// <summary>Forgets all unused components. They are destroyed with their scene.</summary>
    public void clear() => pool.Clear();
}
