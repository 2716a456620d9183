namespace Vorlane;

/// A scene's own effects, asked for by their names and used again.
public sealed class EffectManager : SceneSingleton<EffectManager>
{
    [Authored(Main = true)] readonly Template<Effect>[] _Effects = [];

    readonly Dictionary<string, Template<Effect>> effectDic = [];
    ObjectPool<Effect, string> pool = null!;

    protected override void Start()
    {
        pool = new(Object);
        foreach (var effect in _Effects) effectDic.Add(effect.Sample.EffectName, effect);
    }

    public Effect? GenerateEffect(string effectName)
    {
        if (pool.getObject(effectName, true) is { } waiting) return waiting;
        if (effectDic.TryGetValue(effectName, out var template)) return template.Spawn();
        ZLog.ErrorFormat("Can not generate effect. EffectName:{0}", effectName);
        return null;
    }

    public bool ReturnToPool(Effect effect) => pool.returnObject(effect.EffectName, effect);
}

/// One of them. It lasts at least as long as its particles.
public sealed class Effect : Component
{
    [field: Authored(Main = true)] public string EffectName { get; } = "";
    [Authored] readonly float lifeTime;

    public float LifeTime => Math.Max(lifeTime, Object.GetAllInChildren<Particles>().Select(static part => part.Duration).DefaultIfEmpty().Max());

    public void Emit(bool disposeSelf)
    {
        Object.Active = true;
        if (disposeSelf) Emit(LifeTime);
    }

    public void Emit(float specifyTime) => StartRoutine(CoDispose(specifyTime));

    IEnumerator<Wait> CoDispose(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Dispose();
    }

    public void Dispose() => EffectManager.Instance.ReturnToPool(this);
}
