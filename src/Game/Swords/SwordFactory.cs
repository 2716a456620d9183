namespace Vorlane;

/// <summary>Creates flying swords, and reuses those that were returned.</summary>
public sealed class SwordFactory : Component
{
    /// <summary>For whom a sword is made, which decides its prefab. Holders without their own prefabs get those of the environment.</summary>
    public enum SwordAppearanceType { fromEnvironment, fromHero, fromEnemy, fromBoss }

    /// <summary>The prefabs for one type of sword, made for one kind of holder.</summary>
    public sealed class SwordPrefab
    {
        public SwordType swordType;
        /// <summary>For whom these swords are made.</summary>
        public SwordAppearanceType appearanceType;
        /// <summary>One of these is chosen at random for each new sword.</summary>
        public Prefab<Sword>[] prefabList = [];
    }

    [Authored(Main = true)] readonly SwordPrefab[] swordPrefabs = [];
    [Authored] readonly SceneObject poolRoot = null!;
    [Authored] readonly Prefab<YuJianSword> _YuJianSwordPrefab = null!;
    [Authored] readonly Prefab<LightSwordWaveItem>? lsWaveItemPrefab;

    readonly Dictionary<(SwordType, SwordAppearanceType), Prefab<Sword>[]> prefabDic = [];
    ObjectPool<Sword, (SwordType, SwordAppearanceType)> pools = null!;

    /// <summary>Indexes the prefabs and creates the pool.</summary>
    protected override void Wake()
    {
        pools = new(poolRoot);
        foreach (var prefab in swordPrefabs)
            if (!prefabDic.TryAdd((prefab.swordType, prefab.appearanceType), prefab.prefabList)) App.Current.Journal.Error("_swordPrefabs 配置重复");
    }

    /// <summary>Empties the pool.</summary>
    protected override void OnDestroyed()
    {
        pools.clear();
        prefabDic.Clear();
    }

    /// <summary>
    /// Returns a sword from the pool, or a new one. Call its init, which also resets a reused sword. pos is its position in the
    /// world, or counts from the parent if isLocalPos is true. rot is its rotation in degrees. Returns null if there is no
    /// prefab.
    /// </summary>
    public Sword? getObject(SwordAppearanceType appearanceType, SwordType type, SceneObject? parent, Vector3 pos, bool isLocalPos, float rot)
    {
        parent ??= poolRoot;
        if (isLocalPos) pos += parent.Position;
        var sword = pools.getObject((type, appearanceType), true);
        if (sword is not null) sword.Object.SetParent(parent, keepWorldTransform: false);
        else if (templatesOf(type, appearanceType) is { Length: > 0 } prefabs)
        {
            sword = App.Current.Random.Pick(prefabs).Spawn(parent);
            sword.appearanceType = appearanceType;
        }
        if (sword is null)
        {
            ZLog.error(Object.Name, "generate type failed:", type.ToString());
            return null;
        }
        (sword.Object.Position, sword.Object.Rotation) = (pos, rot);
        return sword;
    }

    // Without swords of its own, a holder gets those of the environment.
    Prefab<Sword>[]? templatesOf(SwordType type, SwordAppearanceType family) =>
        prefabDic.GetValueOrDefault((type, family)) ?? prefabDic.GetValueOrDefault((type, SwordAppearanceType.fromEnvironment));

    /// <summary>Creates the large sword that the hero rides, ready for use. Always a new one: it has no pool.</summary>
    public YuJianSword GenerateYuJianSword(SceneObject? parent)
    {
        var sword = _YuJianSwordPrefab.Spawn(parent);
        sword.init();
        return sword;
    }

    /// <summary>Hides a sword and returns it to its pool. The result is false if the sword was destroyed.</summary>
    public bool returnObject(Sword obj) => pools.returnObject((obj.type, obj.appearanceType), obj);

    /// <summary>
    /// Creates a flying blade for the hero's light sword wave. Always a new one, whose init must still be called. pos is in the
    /// world, or relative to the parent if isLocalPos is true. rot is the rotation in degrees. Returns null if there is no
    /// prefab.
    /// </summary>
    public LightSwordWaveItem? getWaveObject(SceneObject? parent, Vector3 pos, bool isLocalPos, float rot)
    {
        if (lsWaveItemPrefab?.Spawn(parent) is not { } item) return null;
        if (isLocalPos) item.Object.LocalPosition = pos;
        else item.Object.Position = pos;
        item.Object.Rotation = rot;
        return item;
    }

    /// <summary>Destroys a blade of the light sword wave: these have no pool. Always returns false.</summary>
    public bool returnWaveObject(LightSwordWaveItem obj)
    {
        obj.Object.Destroy();
        return false;
    }
}
