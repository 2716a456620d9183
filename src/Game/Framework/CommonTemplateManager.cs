namespace Vorlane;

/// <summary>Keeps a pool for each prefab that is requested, for callers that have nothing but the prefab.</summary>
public sealed class CommonTemplateManager : SceneSingleton<CommonTemplateManager>
{
    readonly Dictionary<string, ObjectPooler> objectPoolDic = [];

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
        pooler.AddPooledObject(pooler.make(prefab));
    }

    public void ReturnToPool(Prefab prefab, SceneObject go)
    {
        if (!objectPoolDic.TryGetValue(prefab.Key, out var pooler)) return;
        go.Active = false;
        go.SetParent(Object);
        pooler.ReturnPooledObject(go);
    }
}
