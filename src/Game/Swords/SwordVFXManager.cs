namespace Vorlane;

/// <summary>Chooses the trail of a sword by its holder, its type and the skill level.</summary>
public sealed class SwordVFXManager : SceneSingleton<SwordVFXManager>
{
    /// <summary>The trails for one type of sword and one kind of holder.</summary>
    public sealed class SwordVFXConfig
    {
        public Sword.Holder Holder;
        public SwordType SwordType;

        /// <summary>For each skill level, the trails from which one is chosen at random. Higher levels use the last entry.</summary>
        public VFXType[][] VFXLevelArrays = [];
    }

    [Authored] readonly SwordVFXConfig[] _NormalTailConfigs = [], _FlyTailConfigs = [];

    /// <summary>
    /// Returns the trail of a held sword, at random if there are several. level: level of the holder's skill, counted from 0. If
    /// no trail is configured, logs an error and returns none.
    /// </summary>
    public VFXType GetNormalTail(SwordType swordType, Sword.Holder holder, int level) => find(_NormalTailConfigs, swordType, holder, level);

    /// <summary>
    /// Returns the trail of a shot sword, at random if there are several. level: level of the holder's skill, counted from 0. If
    /// no trail is configured, logs an error and returns none.
    /// </summary>
    public VFXType GetShootTail(SwordType swordType, Sword.Holder holder, int level) => find(_FlyTailConfigs, swordType, holder, level);

    // If two entries are for the same sword, the first one counts.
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
