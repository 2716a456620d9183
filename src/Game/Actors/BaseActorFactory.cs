namespace Vorlane;

/// Makes actors by type from its templates, and uses those again that came back.
public abstract class BaseActorFactory<T, ENUM> : Component where T : BaseActor where ENUM : struct, Enum
{
    [Authored(Main = true)] protected readonly Template<T>[] templateList = [];

    readonly Dictionary<ENUM, List<Template<T>>> templateDic = [];
    readonly HashSet<T> made = [];
    ObjectPool<T, ENUM> pool = null!;

    [field: Authored] public SceneObject poolRoot { get; } = null!;
    public int pooledNum => pool.waitingNum;

    protected override void Wake()
    {
        pool = new(poolRoot);
        foreach (var template in templateList)
        {
            var type = typeOf(template.Sample);
            if (!templateDic.TryGetValue(type, out var templates)) templateDic[type] = templates = [];
            templates.Add(template);
            App.Current.Stage.Pictures.Introduce(type.ToString(), template);
            App.Current.Stage.Shaders.Expect(template.Sample.Object);
        }
    }

    /// The key under which a template is found.
    protected abstract ENUM typeOf(T template);

    /// Also before it has woken, for the check.
    public bool knows(ENUM type) => Array.Exists(templateList, template => typeOf(template.Sample).Equals(type));

    protected bool hasTemplate(ENUM type) => templateDic.ContainsKey(type);

    /// Chooses among templates of one type.
    protected virtual RandomSource dice => App.Current.Random;

    /// A used object keeps what its last life left in it. null when there is neither a used one nor a template.
    public T? getObject(ENUM type, SceneObject? parent, Vector3 pos, bool isLocalPos, float rot = 0)
    {
        parent ??= poolRoot;
        if (isLocalPos) pos += parent.Position;
        var obj = pool.getObject(type, true);
        if (obj is not null) obj.Object.SetParent(parent, keepWorldTransform: false);
        else if (templateDic.TryGetValue(type, out var templates)) made.Add(obj = dice.Pick(templates).Spawn(parent));
        if (obj is null)
        {
            NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelError, "BaseActorFactor", StringHelper.Format("getObject {0} fail!", type));
            ZLog.error(Object.Name, "generate type failed:", type.ToString());
            return null;
        }
        (obj.Object.Position, obj.Object.Rotation) = (pos, rot);
        return obj;
    }

    /// What a level has laid out may be changed: it comes again only where no template makes plain ones.
    public bool returnObject(ENUM type, T? obj) =>
        obj is not null && hasTemplate(type) && !made.Contains(obj) ? pool.putAway(obj) : pool.returnObject(type, obj);

    protected override void OnDestroyed() => pool.clear();
}
