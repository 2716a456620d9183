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
        bool isKnown = false;
        foreach (var config in configs)
        {
            if (config.Holder != holder) continue;
            isKnown = true;
            if (config.SwordType != swordType || config.VFXLevelArrays is not { Length: > 0 } levels) continue;
            if (levels[Math.Clamp(level, 0, levels.Length - 1)] is { Length: > 0 } trails) return App.Current.CosmeticRandom.Pick(trails);
            return reportMissing("查找特效Prefab失败, 没有等级为:{0} 的特效。Holder: {1}。SwordType: {2}", level, holder, swordType);
        }
        return isKnown ? reportMissing("查找特效Prefab失败, 没有SwordType为 {0} 的特效。 owner: {1}。 Level:{2}", swordType, holder, level)
            : reportMissing("查找特效Prefab失败，没有{0}的特效。 SwordType:{1}。 Level:{2}", holder, swordType, level);
    }

    static VFXType reportMissing(string message, params object[] args)
    {
        ZLog.ErrorFormat(message, args);
        return VFXType.none;
    }
}
