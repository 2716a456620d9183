namespace Vorlane;

/// <summary>Creates actors by type from prefabs, and reuses those that were returned.</summary>
public abstract class BaseActorFactory<T, ENUM> : Component where T : BaseActor where ENUM : struct, Enum
{
    /// <summary>The prefabs from which actors are created. Several may have the same type: then one is picked at random.</summary>
    [Authored(Main = true)] protected readonly Prefab<T>[] templateList = [];

    readonly Dictionary<ENUM, List<Prefab<T>>> templateDic = [];

    // Actors that were created from prefabs, in contrast to those that a level contains.
    readonly HashSet<T> made = [];
    ObjectPool<T, ENUM> pool = null!;

    /// <summary>Parent of the inactive actors that wait to be reused, and of new actors for which no other parent is given.</summary>
    [field: Authored] public SceneObject poolRoot { get; } = null!;

    /// <summary>The number of inactive actors that wait to be reused.</summary>
    public int pooledNum => pool.waitingNum;

    /// <summary>Sorts the prefabs by type, and registers their images and shaders to be loaded in advance.</summary>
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

    /// <summary>Returns the type of template, the actor in a prefab. getObject finds the prefab by this type.</summary>
    protected abstract ENUM typeOf(T template);

    /// <summary>Returns true if there is a prefab of this type. Also works before Wake, for the content check.</summary>
    public bool hasPrefabFor(ENUM type) => Array.Exists(templateList, prefab => typeOf(prefab.Sample).Equals(type));

    /// <summary>Returns true if there is a prefab of this type. Only works after Wake.</summary>
    protected bool hasTemplate(ENUM type) => templateDic.ContainsKey(type);

    /// <summary>The source of random numbers that selects one of several prefabs of the same type.</summary>
    protected virtual RandomSource random => App.Current.Random;

    /// <summary>
    /// Returns an actor of this type, reused if possible, or null if there is no prefab for it. The caller must call init, which
    /// also resets a reused actor. parent: null for poolRoot. isLocalPos: pos is an offset from the parent's position. rot:
    /// rotation in the world, in degrees.
    /// </summary>
    public T? getObject(ENUM type, SceneObject? parent, Vector3 pos, bool isLocalPos, float rot = 0)
    {
        parent ??= poolRoot;
        if (isLocalPos) pos += parent.Position;
        var obj = pool.getObject(type, true);
        if (obj is not null) obj.Object.SetParent(parent, keepWorldTransform: false);
        else if (templateDic.TryGetValue(type, out var prefabs)) made.Add(obj = random.Pick(prefabs).Spawn(parent));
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
    /// Deactivates an actor and keeps it for reuse. If the actor was placed in a level and its type has a prefab, the actor is
    /// only deactivated, never reused. Returns false if the actor no longer exists.
    /// </summary>
    public bool returnObject(ENUM type, T? obj) =>
        obj is not null && hasTemplate(type) && !made.Contains(obj) ? pool.retire(obj) : pool.returnObject(type, obj);

    /// <summary>Empties the pool.</summary>
    protected override void OnDestroyed() => pool.clear();
}
