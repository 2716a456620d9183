namespace Vorlane;

/// <summary>The buffs (temporary effects) of one actor.</summary>
public sealed class BuffContainer : Component
{
    readonly List<BuffBase> cacheBuffs = [];

    /// <summary>World position at which new buffs appear. If null, they appear on the actor.</summary>
    public Vector2? BuffSpawnPoint { get; set; }

    /// <summary>The actor to which the buffs belong. Null before Init, and after the actor was removed.</summary>
    public BaseActor? Owner { get; private set; }

    /// <summary>The buffs that act on the actor now.</summary>
    public IReadOnlyList<BuffBase> Buffs => cacheBuffs;

    static BuffFactory factory => GamePlay.instance!.buffFactory;

    /// <summary>Sets the actor to which the buffs belong. When he is removed, all buffs return to their pool.</summary>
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

    /// <summary>Returns the oldest active buff of this type, or null.</summary>
    public BuffBase? GetBuffByType(BuffType buffType) => cacheBuffs.Find(buff => buff.BuffConfig.buffType == buffType);

    /// <summary>
    /// Adds the buff with this id, starts it and returns it. args: the arguments for the buff's Init, which are different for
    /// each type of buff. If the actor already has a buff of the same type, that one may be kept and returned instead (see
    /// BuffStackType). Returns null for an unknown id.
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

    /// <summary>
    /// Adds the buff with this id to the actor, attaches the buff to buffParent, and moves it to a world position. args: the
    /// arguments for the buff's Init, which are different for each type of buff. If the actor already has a buff of the same
    /// type, that one may be used instead (see BuffStackType). Returns the buff, or null for an unknown id.
    /// </summary>
    public BuffBase? AddBuff(string id, SceneObject buffParent, Vector3 position, params object[] args)
    {
        var buff = AddBuff(id, args);
        buff?.Object.SetParent(buffParent);
        buff?.Object.Position = position;
        return buff;
    }

    /// <summary>Updates all buffs. deltaTime is the time since the last frame, in seconds.</summary>
    public void TickBuff(float deltaTime)
    {
        for (int i = 0; i < cacheBuffs.Count; i++) cacheBuffs[i].Tick(deltaTime);
    }

    void OnCancelBuff(BuffBase buff)
    {
        DeleteBuff(buff);
        release(buff);
    }

    /// <summary>Removes a buff from the list, without ending it or returning it to its pool.</summary>
    public void DeleteBuff(BuffBase buffBase) => cacheBuffs.Remove(buffBase);

    /// <summary>Removes all buffs and returns them to their pool. Their effects aren't undone.</summary>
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
