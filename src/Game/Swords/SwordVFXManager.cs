namespace Vorlane;

/// Which trail a sword draws: by who holds it, its kind, and the level of the skill.
public sealed class SwordVFXManager : SceneSingleton<SwordVFXManager>
{
    public sealed class SwordVFXConfig
    {
        public Sword.Holder Holder;
        public SwordType SwordType;

        /// For each level the trails to choose from. Higher levels are like the last.
        public VFXType[][] VFXLevelArrays = [];
    }

    [Authored] readonly SwordVFXConfig[] _NormalTailConfigs = [], _FlyTailConfigs = [];

    public VFXType GetNormalTail(SwordType swordType, Sword.Holder holder, int level) => find(_NormalTailConfigs, swordType, holder, level);
    public VFXType GetShootTail(SwordType swordType, Sword.Holder holder, int level) => find(_FlyTailConfigs, swordType, holder, level);

    /// Of two entries for the same the first counts.
    static VFXType find(SwordVFXConfig[] configs, SwordType swordType, Sword.Holder holder, int level)
    {
        foreach (var config in configs)
            if (config.Holder == holder && config.SwordType == swordType && config.VFXLevelArrays is { Length: > 0 } levels)
                return levels[Math.Clamp(level, 0, levels.Length - 1)] is { Length: > 0 } trails ? App.Current.LooksDice.Pick(trails) : VFXType.none;
        ZLog.error(StringHelper.Format("查找特效Prefab失败, 没有SwordType为 {0} 的特效。 owner: {1}。 Level:{2}", swordType, holder, level));
        return VFXType.none;
    }
}
