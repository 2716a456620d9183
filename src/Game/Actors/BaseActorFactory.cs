namespace Vorlane;

/// <summary>Creates actors by type from prefabs, and reuses those that were returned.</summary>
public abstract class BaseActorFactory<T, ENUM> : Component where T : BaseActor where ENUM : struct, Enum
{
    [Authored(Main = true)] protected readonly Prefab<T>[] templateList = [];

    readonly Dictionary<ENUM, List<Prefab<T>>> templateDic = [];

    // Actors that were created from prefabs, in contrast to those that a level contains.
    readonly HashSet<T> made = [];
    ObjectPool<T, ENUM> pool = null!;

    /// <summary>Parent of the inactive actors that wait to be reused.</summary>
    [field: Authored] public SceneObject poolRoot { get; } = null!;
    public int pooledNum => pool.waitingNum;

    protected override void Wake()
    {
        pool = new(poolRoot);
        foreach (var prefab in templateList)
        {
            var type = typeOf(prefab.Sample);
            if (!templateDic.TryGetValue(type, out var prefabs)) templateDic[type] = prefabs = [];
            prefabs.Add(prefab);
            App.Current.Graphics.Atlas.RegisterPrefab(type.ToString(), prefab);
            App.Current.Graphics.ShaderWarmup.Add(prefab.Sample.Object);
        }
    }

    /// <summary>Returns the type under which a prefab can be requested.</summary>
    protected abstract ENUM typeOf(T template);

    /// <summary>True if there is a prefab of this type. Also works before Wake, for the content check.</summary>
    public bool knows(ENUM type) => Array.Exists(templateList, prefab => typeOf(prefab.Sample).Equals(type));

    protected bool hasTemplate(ENUM type) => templateDic.ContainsKey(type);

    /// <summary>Selects one of several prefabs of the same type.</summary>
    protected virtual RandomSource dice => App.Current.Random;

    /// <summary>
    /// Returns an actor of this type, reused if possible, or null if there is neither a returned one nor a prefab. A reused actor keeps
    /// the state it had when it was returned: its init must reset it.
    /// </summary>
    public T? getObject(ENUM type, SceneObject? parent, Vector3 pos, bool isLocalPos, float rot = 0)
    {
        parent ??= poolRoot;
        if (isLocalPos) pos += parent.Position;
        var obj = pool.getObject(type, true);
        if (obj is not null) obj.Object.SetParent(parent, keepWorldTransform: false);
        else if (templateDic.TryGetValue(type, out var prefabs)) made.Add(obj = dice.Pick(prefabs).Spawn(parent));
        if (obj is null)
        {
            NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelError, "BaseActorFactor", StringHelper.Format("getObject {0} fail!", type));
            ZLog.error(Object.Name, "generate type failed:", type.ToString());
            return null;
        }
        (obj.Object.Position, obj.Object.Rotation) = (pos, rot);
        return obj;
    }

    /// <summary>
    /// Deactivates an actor and keeps it for reuse. An actor that a level contains may differ from its prefab, so it is only reused if
    /// there is no prefab of its type.
    /// </summary>
    public bool returnObject(ENUM type, T? obj) =>
        obj is not null && hasTemplate(type) && !made.Contains(obj) ? pool.retire(obj) : pool.returnObject(type, obj);

    protected override void OnDestroyed() => pool.clear();
}
