namespace Vorlane;

/// The buffs of one actor.
public sealed class BuffContainer : Component
{
    readonly List<BuffBase> _CacheBuffs = [];

    /// Where those appear that stand in the world, not on the actor.
    public Vector2? BuffSpawnPoint { get; set; }
    public BaseActor? Owner { get; private set; }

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

    public BuffBase? GetBuffByType(BuffType buffType) => _CacheBuffs.Find(buff => buff.BuffConfig.buffType == buffType);

    /// The buff that acts now: a new one, or the one of its kind that was there. null for an unknown id.
    public BuffBase? AddBuff(string id, params object[] args)
    {
        if (factory.GetBuffConfigByID(id) is not { } config) return null;
        if (config.buffStackType != BuffStackType.None && GetBuffByType(config.buffType) is { } listed)
        {
            if (config.buffStackType == BuffStackType.StackLayer) listed.StackLayer(args);
            else if (config.buffStackType == BuffStackType.Reset) listed.ApplyBuff(Owner);
            return listed;
        }
        var buff = factory.GetBuffBaseObject(id, Object)!;
        buff.Init(args);
        if (BuffSpawnPoint is { } point && config.buffStackType is BuffStackType.AddDuration or BuffStackType.NotStack) buff.Object.Place = point;
        buff.CancelBuffEvent += OnCancelBuff;
        _CacheBuffs.Add(buff);
        buff.ApplyBuff(Owner);
        return buff;
    }

    /// One that ends leaves the list under way.
    public void TickBuff(float deltaTime)
    {
        for (int i = 0; i < _CacheBuffs.Count; i++) _CacheBuffs[i].Tick(deltaTime);
    }

    void OnCancelBuff(BuffBase buff)
    {
        _CacheBuffs.Remove(buff);
        giveBack(buff);
    }

    public void UnInit()
    {
        foreach (var buff in _CacheBuffs) giveBack(buff);
        _CacheBuffs.Clear();
    }

    void giveBack(BuffBase buff)
    {
        buff.CancelBuffEvent -= OnCancelBuff;
        factory.ReturnObject(buff.BuffID, buff);
    }
}
