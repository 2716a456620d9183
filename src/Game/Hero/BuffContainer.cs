namespace Vorlane;

/// <summary>The buffs of one actor.</summary>
public sealed class BuffContainer : Component
{
    readonly List<BuffBase> cacheBuffs = [];

    /// <summary>World position at which buffs of the types AddDuration and NotStack appear. If null, they appear on the actor.</summary>
    public Vector2? BuffSpawnPoint { get; set; }
    public BaseActor? Owner { get; private set; }

    public IReadOnlyList<BuffBase> Buffs => cacheBuffs;

    static BuffFactory factory => GamePlay.instance!.buffFactory;

    public void Init(BaseActor baseActor)
    {
        if (Owner == baseActor) return;
        Owner = baseActor;
        baseActor.onDisposeEvent += OnActorRemoved;
    }

    void OnActorRemoved(BaseActor baseActor)
    {
        UnInit();
        baseActor.onDisposeEvent -= OnActorRemoved;
        Owner = null;
    }

    public BuffBase? GetBuffByType(BuffType buffType) => cacheBuffs.Find(buff => buff.BuffConfig.buffType == buffType);

    /// <summary>
    /// Adds a buff, or applies it to an existing one of its type as BuffStackType says. Returns the buff that is active now, or
    /// null for an unknown id.
    /// </summary>
    public BuffBase? AddBuff(string id, params object[] args)
    {
        if (factory.GetBuffConfigByID(id) is not { } config) return null;
        if (config.buffStackType != BuffStackType.None && GetBuffByType(config.buffType) is { } existing)
        {
            applyAgain(existing, config, args);
            return existing;
        }
        var buff = BuffSpawnPoint is { } point && config.buffStackType is BuffStackType.AddDuration or BuffStackType.NotStack
            ? factory.GetBuffBaseObject(id, Object, new(point, 0), isLocalPos: false)!
            : factory.GetBuffBaseObject(id, Object)!;
        buff.Init(args);
        buff.CancelBuffEvent += OnCancelBuff;
        cacheBuffs.Add(buff);
        buff.ApplyBuff(Owner);
        return buff;
    }

    /// <summary>Applies a second buff to the existing one of the same type.</summary>
    void applyAgain(BuffBase existing, BuffConfig config, object[] args)
    {
        if (config.buffStackType == BuffStackType.Reset) existing.ApplyBuff(Owner);
        else if (config.buffStackType != BuffStackType.StackLayer) existing.AddDuration(config.duration);
        else if (config.stackMaxNum == 0 || existing.stackCount < config.stackMaxNum) existing.StackLayer(args);
    }

    /// <summary>Adds a buff, attaches it to another object and moves it to a world position.</summary>
    public BuffBase? AddBuff(string id, SceneObject buffParent, Vector3 position, params object[] args)
    {
        var buff = AddBuff(id, args);
        buff?.Object.SetParent(buffParent);
        buff?.Object.Position = position;
        return buff;
    }

    // A buff that ends removes itself from the list during this loop.
    public void TickBuff(float deltaTime)
    {
        for (int i = 0; i < cacheBuffs.Count; i++) cacheBuffs[i].Tick(deltaTime);
    }

    void OnCancelBuff(BuffBase buff)
    {
        DeleteBuff(buff);
        release(buff);
    }

    public void DeleteBuff(BuffBase buffBase) => cacheBuffs.Remove(buffBase);

    public void UnInit()
    {
        foreach (var buff in cacheBuffs) release(buff);
        cacheBuffs.Clear();
    }

    void release(BuffBase buff)
    {
        buff.CancelBuffEvent -= OnCancelBuff;
        factory.ReturnObject(buff.BuffID, buff);
    }
}
