namespace Vorlane;

/// <summary>
/// A pool of unused components, sorted by a key such as their type. Their objects are inactive children of root. The component
/// that was unused longest is returned first.
/// </summary>
public sealed class ObjectPool<T, ENUM>(SceneObject root) where T : Component where ENUM : notnull
{
    readonly Dictionary<ENUM, Queue<T>> pool = [];

    /// <summary>The object whose inactive children are the unused components.</summary>
    public SceneObject poolRoot => root;

    /// <summary>Number of unused components.</summary>
    public int waitingNum => pool.Values.Sum(waiting => waiting.Count);

    /// <summary>
    /// Takes an unused component with this key (type) out of the pool. Null if there is none. If needSetActive is true, activates
    /// its object first. The object stays a child of the pool's object.
    /// </summary>
    public T? getObject(ENUM type, bool needSetActive)
    {
        if (!pool.TryGetValue(type, out var waiting) || !waiting.TryDequeue(out var obj)) return null;
        if (needSetActive) obj.Object.Active = true;
        return obj;
    }

    /// <summary>
    /// Deactivates a component's object and puts the component into the pool, where getObject finds it by the key type. Returns
    /// false if the component was destroyed.
    /// </summary>
    public bool returnObject(ENUM type, T? obj)
    {
        if (!retire(obj)) return false;
        if (!pool.TryGetValue(type, out var waiting)) pool[type] = waiting = new Queue<T>();
        waiting.Enqueue(obj!);
        return true;
    }

    /// <summary>
    /// Deactivates a component's object and makes it a child of the pool's object, but not for reuse: getObject never returns the
    /// component. Returns false if the component was destroyed.
    /// </summary>
    public bool retire(T? obj)
    {
        if (!obj.Exists()) return false;
        obj.Object.SetParent(root, keepWorldTransform: false);
        obj.Object.LocalPosition = default;
        obj.Object.Active = false;
        return true;
    }

    /// <summary>Forgets all unused components without destroying them. They are destroyed with their scene.</summary>
    public void clear() => pool.Clear();
}
