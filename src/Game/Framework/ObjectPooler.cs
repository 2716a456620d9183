using System.Globalization;

namespace Vorlane;

/// <summary>
/// A pool of unused copies of one prefab. The copy that was returned last is used first. Callers activate copies themselves, and
/// deactivate them before returning them.
/// </summary>
public sealed class ObjectPooler : Component
{
    /// <summary>The prefab that is copied.</summary>
    [Authored(Main = true)] public Prefab? PooledTemplate;

    /// <summary>Number of copies that are created when the pool starts.</summary>
    [Authored] public int InitSize;

    /// <summary>
    /// What happens when a copy is requested and none is left. true: the pool creates a new copy. false: the pool raises
    /// OnOutOfObjects, and a handler can add one.
    /// </summary>
    [Authored] public bool WillGrow = true;

    readonly List<SceneObject> pooledObjects = [];

    /// <summary>
    /// Raised when a copy is requested, but none is left and WillGrow is false. A handler can add a copy with AddPooledObject,
    /// which is then returned.
    /// </summary>
    public event Action<ObjectPooler>? OnOutOfObjects;

    /// <summary>Creates the first copies, inactive.</summary>
    protected override void Start()
    {
        for (int i = 0; i < InitSize && PooledTemplate is not null; i++)
        {
            var copy = createCopy(PooledTemplate);
            copy.Name = string.Create(CultureInfo.InvariantCulture, $"{copy.Name}-{i}");
            copy.Active = false;
            ReturnPooledObject(copy);
        }
    }

    /// <summary>
    /// Returns an unused copy, or a new one if none is left. Activate it in any case, because only a new copy is active. An
    /// unused copy keeps its last position and state. Returns null if none is left, WillGrow is false, and no handler of
    /// OnOutOfObjects adds one.
    /// </summary>
    public SceneObject? GetPooledObject()
    {
        if (Take(last: true) is { } waiting && waiting.Exists()) return waiting;
        if (WillGrow && PooledTemplate is not null) return createCopy(PooledTemplate);
        OnOutOfObjects?.Invoke(this);
        return Take(last: false);
    }

    /// <summary>Creates a copy of the prefab as a child of the pool, with the same position, rotation and scale as the pool.</summary>
    internal SceneObject createCopy(Prefab prefab)
    {
        var copy = prefab.Spawn(Object);
        copy.Reset();
        return copy;
    }

    SceneObject? Take(bool last)
    {
        if (pooledObjects.Count == 0) return null;
        int index = last ? pooledObjects.Count - 1 : 0;
        var taken = pooledObjects[index];
        pooledObjects.RemoveAt(index);
        return taken;
    }

    /// <summary>Puts a copy back into the pool. Deactivate it first, since the pool doesn't.</summary>
    public void ReturnPooledObject(SceneObject pooledObj) => pooledObjects.Add(pooledObj);

    /// <summary>Puts a new copy into the pool, the same as ReturnPooledObject.</summary>
    public void AddPooledObject(SceneObject pooledObj) => ReturnPooledObject(pooledObj);
}
