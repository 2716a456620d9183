namespace Vorlane;

/// Keeps components for reuse, by key: who waited longest goes first. They wait inactive under one object.
public sealed class ObjectPool<T, ENUM>(SceneObject root) where T : Component where ENUM : notnull
{
    readonly Dictionary<ENUM, Queue<T>> pool = [];

    public SceneObject poolRoot => root;
    public int waitingNum => pool.Values.Sum(waiting => waiting.Count);

    /// null when nothing waits under the key. It is activated before the caller places it.
    public T? getObject(ENUM type, bool needSetActive)
    {
        if (!pool.TryGetValue(type, out var waiting) || !waiting.TryDequeue(out var obj)) return null;
        if (needSetActive) obj.Object.Active = true;
        return obj;
    }

    public bool returnObject(ENUM type, T? obj)
    {
        if (!putAway(obj)) return false;
        if (!pool.TryGetValue(type, out var waiting)) pool[type] = waiting = new Queue<T>();
        waiting.Enqueue(obj!);
        return true;
    }

    /// Out of sight with the others, but nobody gets it again.
    public bool putAway(T? obj)
    {
        if (!obj.Exists()) return false;
        obj.Object.SetParent(root, keepWorldTransform: false);
        obj.Object.LocalPosition = default;
        obj.Object.Active = false;
        return true;
    }

    /// Forgets them; they go with their scene.
    public void clear() => pool.Clear();
}
