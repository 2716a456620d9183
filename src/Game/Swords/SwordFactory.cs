namespace Vorlane;

/// <summary>Creates flying swords, and reuses those that were returned.</summary>
public sealed class SwordFactory : Component
{
    /// <summary>
    /// Who a sword is created for: the hero, an enemy or a boss. This decides its prefab. fromEnvironment: for nobody; the sword
    /// lies around in the level. If there is no prefab for the hero, enemies or bosses, they get swords of fromEnvironment.
    /// </summary>
    public enum SwordAppearanceType { fromEnvironment, fromHero, fromEnemy, fromBoss }

    /// <summary>
    /// The prefabs for swords of one type that are created for the same kind of owner, such as the hero. Each new sword uses one
    /// of them, at random.
    /// </summary>
    public sealed class SwordPrefab
    {
        public SwordType swordType;

        /// <summary>Who these swords are created for: the hero, enemies, bosses, or nobody.</summary>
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
    /// Returns a sword from the pool, or a new one. Call its init, which also resets a reused sword. type: light, heavy or ghost.
    /// appearanceType: who the sword is for, such as the hero, which decides its prefab. pos: position in the world, or relative
    /// to the parent if isLocalPos is true. rot: rotation in degrees. Returns null if there is no prefab.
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

    /// <summary>Hides a sword and returns it to its pool. Returns false if the sword was destroyed.</summary>
    public bool returnObject(Sword obj) => pools.returnObject((obj.type, obj.appearanceType), obj);

    /// <summary>
    /// Creates a flying blade for the light wave skill. Always a new one, whose init must still be called. pos: position in the
    /// world, or relative to the parent if isLocalPos is true. rot: rotation in degrees. Returns null if there is no prefab.
    /// </summary>
    public LightSwordWaveItem? getWaveObject(SceneObject? parent, Vector3 pos, bool isLocalPos, float rot)
    {
        if (lsWaveItemPrefab?.Spawn(parent) is not { } item) return null;
        if (isLocalPos) item.Object.LocalPosition = pos;
        else item.Object.Position = pos;
        item.Object.Rotation = rot;
        return item;
    }

    /// <summary>Despite its name, destroys a flying blade of the light wave skill. The returned value has no meaning.</summary>
    public bool returnWaveObject(LightSwordWaveItem obj)
    {
        obj.Object.Destroy();
        return false;
    }
}
