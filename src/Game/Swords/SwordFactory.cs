namespace Vorlane;

/// <summary>Creates flying swords, and reuses those that were returned.</summary>
public sealed class SwordFactory : Component
{
    /// <summary>Where a sword comes from, which decides its prefab.</summary>
    public enum SwordAppearanceType { fromEnvironment, fromHero, fromEnemy, fromBoss }

    public sealed class SwordPrefab
    {
        public SwordType swordType;
        public SwordAppearanceType appearanceType;
        public Prefab<Sword>[] prefabList = [];
    }

    [Authored(Main = true)] readonly SwordPrefab[] swordPrefabs = [];
    [Authored] readonly SceneObject poolRoot = null!;
    [Authored] readonly Prefab<YuJianSword> _YuJianSwordPrefab = null!;
    [Authored] readonly Prefab<LightSwordWaveItem>? lsWaveItemPrefab;

    readonly Dictionary<(SwordType, SwordAppearanceType), Prefab<Sword>[]> prefabDic = [];
    ObjectPool<Sword, (SwordType, SwordAppearanceType)> pools = null!;

    protected override void Wake()
    {
        pools = new(poolRoot);
        foreach (var prefab in swordPrefabs)
            if (!prefabDic.TryAdd((prefab.swordType, prefab.appearanceType), prefab.prefabList)) App.Current.Journal.Error("_swordPrefabs 配置重复");
    }

    protected override void OnDestroyed()
    {
        pools.clear();
        prefabDic.Clear();
    }

    /// <summary>
    /// Returns a sword at this position, or null if there is no prefab. A reused sword still has its old state until init.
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

    public YuJianSword GenerateYuJianSword(SceneObject? parent)
    {
        var sword = _YuJianSwordPrefab.Spawn(parent);
        sword.init();
        return sword;
    }

    public bool returnObject(Sword obj) => pools.returnObject((obj.type, obj.appearanceType), obj);

    public LightSwordWaveItem? getWaveObject(SceneObject? parent, Vector3 pos, bool isLocalPos, float rot)
    {
        if (lsWaveItemPrefab?.Spawn(parent) is not { } item) return null;
        if (isLocalPos) item.Object.LocalPosition = pos;
        else item.Object.Position = pos;
        item.Object.Rotation = rot;
        return item;
    }

    public bool returnWaveObject(LightSwordWaveItem obj)
    {
        obj.Object.Destroy();
        return false;
    }
}
