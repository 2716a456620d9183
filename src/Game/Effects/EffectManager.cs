namespace Vorlane;

/// <summary>
/// Creates and reuses the special effects of a single scene. They are requested by name. Common effects come from
/// <see cref="VFXManager"/>.
/// </summary>
public sealed class EffectManager : SceneSingleton<EffectManager>
{
    [Authored(Main = true)] readonly Prefab<Effect>[] _Effects = [];

    readonly Dictionary<string, Prefab<Effect>> effectDic = [];
    ObjectPool<Effect, string> pool = null!;

    /// <summary>Reads the scene's effects.</summary>
    protected override void Start()
    {
        pool = new(Object);
        foreach (var effect in _Effects) effectDic.Add(effect.Sample.EffectName, effect);
    }

    /// <summary>
    /// Returns a reused or new effect of this name. It may play already: call Emit all the same, which also lets the effect
    /// return to the pool. Returns null, and logs an error, if the scene has no such effect.
    /// </summary>
    public Effect? GenerateEffect(string effectName)
    {
        if (pool.getObject(effectName, true) is { } waiting) return waiting;
        if (effectDic.TryGetValue(effectName, out var prefab)) return prefab.Spawn();
        ZLog.ErrorFormat("Can not generate effect. EffectName:{0}", effectName);
        return null;
    }

    /// <summary>Deactivates an effect and keeps it for reuse. Returns false if the effect no longer exists.</summary>
    public bool ReturnToPool(Effect effect) => pool.returnObject(effect.EffectName, effect);
}

/// <summary>An effect that only one scene has, created and reused by <see cref="EffectManager"/>.</summary>
public sealed class Effect : Component
{
    /// <summary>The name by which the effect is requested.</summary>
    [field: Authored(Main = true)] public string EffectName { get; } = "";
    [Authored] readonly float lifeTime;

    /// <summary>Seconds that the effect takes: those set in content, or the duration of its longest particles, whichever is more.</summary>
    public float LifeTime => Math.Max(lifeTime, Object.GetAllInChildren<Particles>().Select(static part => part.Duration).DefaultIfEmpty().Max());

    /// <summary>
    /// Shows the effect. If disposeSelf is true, the effect returns to the pool when its LifeTime is over, otherwise only when
    /// Dispose is called.
    /// </summary>
    public void Emit(bool disposeSelf)
    {
        Object.Active = true;
        if (disposeSelf) Emit(LifeTime);
    }

    /// <summary>
    /// Returns the effect to the pool after this many seconds. Despite its name, doesn't start the effect: its object must be
    /// active already.
    /// </summary>
    public void Emit(float specifyTime) => StartRoutine(CoDispose(specifyTime));

    IEnumerator<Wait> CoDispose(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Dispose();
    }

    /// <summary>Returns the effect to the pool immediately.</summary>
    public void Dispose() => EffectManager.Instance.ReturnToPool(this);
}
