namespace Vorlane;

/// <summary>Creates the scene's own effects by name, and reuses those that have ended.</summary>
public sealed class EffectManager : SceneSingleton<EffectManager>
{
    [Authored(Main = true)] readonly Prefab<Effect>[] _Effects = [];

    readonly Dictionary<string, Prefab<Effect>> effectDic = [];
    ObjectPool<Effect, string> pool = null!;

    protected override void Start()
    {
        pool = new(Object);
        foreach (var effect in _Effects) effectDic.Add(effect.Sample.EffectName, effect);
    }

    /// <summary>Returns a reused or new effect of this name, or null if the scene has none. Call Emit to start the effect.</summary>
    public Effect? GenerateEffect(string effectName)
    {
        if (pool.getObject(effectName, true) is { } waiting) return waiting;
        if (effectDic.TryGetValue(effectName, out var prefab)) return prefab.Spawn();
        ZLog.ErrorFormat("Can not generate effect. EffectName:{0}", effectName);
        return null;
    }

    public bool ReturnToPool(Effect effect) => pool.returnObject(effect.EffectName, effect);
}

/// <summary>An effect that <see cref="EffectManager"/> creates and reuses.</summary>
public sealed class Effect : Component
{
    [field: Authored(Main = true)] public string EffectName { get; } = "";
    [Authored] readonly float lifeTime;

    /// <summary>Seconds that the effect takes: the authored duration, or that of its longest particles if they take longer.</summary>
    public float LifeTime => Math.Max(lifeTime, Object.GetAllInChildren<Particles>().Select(static part => part.Duration).DefaultIfEmpty().Max());

    /// <summary>Starts the effect. With disposeSelf, it returns to the pool when its LifeTime is over.</summary>
    public void Emit(bool disposeSelf)
    {
        Object.Active = true;
        if (disposeSelf) Emit(LifeTime);
    }

    /// <summary>Returns the effect to the pool after this many seconds. Doesn't activate it.</summary>
    public void Emit(float specifyTime) => StartRoutine(CoDispose(specifyTime));

    IEnumerator<Wait> CoDispose(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Dispose();
    }

    /// <summary>Returns the effect to the pool immediately.</summary>
    public void Dispose() => EffectManager.Instance.ReturnToPool(this);
}
