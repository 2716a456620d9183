namespace Vorlane;

/// <summary>Creates buffs (temporary effects on actors) by their id, and reuses those that have ended.</summary>
public sealed class BuffFactory : Component
{
    [Authored(Main = true)] readonly Prefab<BuffBase>[] buffTemplates = [];

    ObjectPool<BuffBase, string> pool = null!;

    /// <summary>Creates the pool for buffs that have ended.</summary>
    protected override void Wake()
    {
        var root = new SceneObject("Buffs") { Active = false };
        Object.Add(root);
        pool = new(root);
    }

    /// <summary>Returns the prefab of a buff, or null for an unknown id. Also used at run time, despite its name.</summary>
    public Prefab<BuffBase>? GetBuffBaseInEditor(string id) => Array.Find(buffTemplates, prefab => prefab.Sample.BuffID == id);

    /// <summary>Returns the settings of a buff. For an unknown id, logs an error and returns null.</summary>
    public BuffConfig? GetBuffConfigByID(string id)
    {
        if (GetBuffBaseInEditor(id) is { } prefab) return prefab.Sample.BuffConfig;
        ZLog.ErrorFormat("找不到Buff id:{0}", id);
        return null;
    }

    /// <summary>
    /// Takes a buff from the pool or creates one, and attaches it to parent. Returns null for an unknown id. The caller starts
    /// the buff with Init and ApplyBuff.
    /// </summary>
    public BuffBase? GetBuffBaseObject(string id, SceneObject parent)
    {
        if (pool.getObject(id, needSetActive: true) is not { } buff) return GetBuffBaseInEditor(id)?.Spawn(parent);
        buff.Object.SetParent(parent, keepWorldTransform: false);
        buff.Object.Reset();
        return buff;
    }

    /// <summary>
    /// Takes a buff from the pool or creates one, attaches it to parent and moves it to pos. isLocalPos: true if pos is relative
    /// to the parent, false for a world position. Returns null for an unknown id. The caller starts the buff with Init and
    /// ApplyBuff.
    /// </summary>
    public BuffBase? GetBuffBaseObject(string id, SceneObject parent, Vector3 pos, bool isLocalPos)
    {
        var buff = GetBuffBaseObject(id, parent);
        if (buff is null) ZLog.error(Object.Name, "generate type failed:", id);
        else if (isLocalPos) buff.Object.LocalPosition = pos;
        else buff.Object.Position = pos;
        return buff;
    }

    /// <summary>Returns a buff to the pool of this id, without ending its effects.</summary>
    public void ReturnObject(string id, BuffBase obj) => pool.returnObject(id, obj);
}
