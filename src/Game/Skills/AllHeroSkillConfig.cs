namespace Vorlane;

/// <summary>The settings of every skill at each of its levels.</summary>
public sealed class AllHeroSkillConfig : DataAsset
{
    /// <summary>The settings of each skill at each of its levels, in any order.</summary>
    public ConfigItem[] _allSkillConfig = [];

    /// <summary>The settings of one skill at one of its levels.</summary>
    public sealed class ConfigItem
    {
        public HeroSkillType type;

        /// <summary>The skill level, counted from 1.</summary>
        public int level;

        /// <summary>The settings of the skill at this level. Their type depends on the skill, for example StreamData for a sword stream.</summary>
        public DataAsset config = null!;
    }

    /// <summary>
    /// Returns the settings of a skill at a level, counted from 1, or null if there are none. For yujianSword, returns those of
    /// the heavy stream.
    /// </summary>
    public ConfigItem? getConfig(HeroSkillType type, int level)
    {
        if (type == HeroSkillType.yujianSword) level = Math.Max(level, 1);
        foreach (var item in _allSkillConfig)
            if (item.type == HeroSkillManager.skillWithLevels(type) && item.level == level) return item;
        return null;
    }
}
