namespace Vorlane;

/// Which settings each skill has at each of its levels.
public sealed class AllHeroSkillConfig : DataAsset
{
    public ConfigItem[] _allSkillConfig = [];

    public sealed class ConfigItem
    {
        public HeroSkillType type;
        public int level;
        public DataAsset config = null!;
    }

    /// Riding a sword is as good as the heavy stream, and who has not learned that rides as a beginner.
    /// null when nobody wrote settings for that level.
    public ConfigItem? getConfig(HeroSkillType type, int level)
    {
        if (type == HeroSkillType.yujianSword) level = Math.Max(level, 1);
        foreach (var item in _allSkillConfig)
            if (item.type == HeroSkillManager.withLevels(type) && item.level == level) return item;
        return null;
    }
}
