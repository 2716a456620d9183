namespace Vorlane;

/// <summary>Provides copies of any prefab and keeps the unused ones in a pool for each prefab.</summary>
public sealed class CommonTemplateManager : SceneSingleton<CommonTemplateManager>
{
    readonly Dictionary<string, ObjectPooler> objectPoolDic = [];

    /// <summary>
    /// Returns a copy of the prefab, as a child of this manager's object. Activate it in any case, because only a new copy is
    /// active. A reused copy keeps its last position and state. The result is never null, although its type allows that.
    /// </summary>
    public SceneObject? GetFromPool(Prefab prefab)
    {
        if (!objectPoolDic.TryGetValue(prefab.Key, out var pooler))
        {
            objectPoolDic[prefab.Key] = pooler = Object.Add(new ObjectPooler { PooledTemplate = prefab, WillGrow = true });
            pooler.OnOutOfObjects += OnOutOfObject;
        }
        return pooler.GetPooledObject();
    }

    void OnOutOfObject(ObjectPooler pooler)
    {
        if (pooler.PooledTemplate is not { } prefab)
        {
            App.Current.Journal.Warn("Missing ObjectPooler.PooledObject !");
            return;
        }
        App.Current.Journal.Info("Instantiate object " + prefab.Key);
        pooler.AddPooledObject(pooler.createCopy(prefab));
    }

    /// <summary>Deactivates a copy and keeps it for the next GetFromPool. Does nothing if GetFromPool was never called for this prefab.</summary>
    public void ReturnToPool(Prefab prefab, SceneObject go)
    {
        if (!objectPoolDic.TryGetValue(prefab.Key, out var pooler)) return;
        go.Active = false;
        go.SetParent(Object);
        pooler.ReturnPooledObject(go);
    }
}
