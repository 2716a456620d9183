namespace Vorlane;

/// <summary>Keeps a pool for each prefab that is requested, for callers that have nothing but the prefab.</summary>
public sealed class CommonTemplateManager : SceneSingleton<CommonTemplateManager>
{
    readonly Dictionary<string, ObjectPooler> objectPoolDic = [];

    public SceneObject? GetFromPool(Prefab template)
    {
        if (!objectPoolDic.TryGetValue(template.Key, out var pooler))
        {
            objectPoolDic[template.Key] = pooler = Object.Add(new ObjectPooler { PooledTemplate = template, WillGrow = true });
            pooler.OnOutOfObjects += OnOutOfObject;
        }
        return pooler.GetPooledObject();
    }

    void OnOutOfObject(ObjectPooler pooler)
    {
        if (pooler.PooledTemplate is not { } template)
        {
            App.Current.Journal.Warn("Missing ObjectPooler.PooledObject !");
            return;
        }
        App.Current.Journal.Info("Instantiate object " + template.Key);
        pooler.AddPooledObject(pooler.make(template));
    }

    public void ReturnToPool(Prefab template, SceneObject go)
    {
        if (!objectPoolDic.TryGetValue(template.Key, out var pooler)) return;
        go.Active = false;
        go.SetParent(Object);
        pooler.ReturnPooledObject(go);
    }
}
