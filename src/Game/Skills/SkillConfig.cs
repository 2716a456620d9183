namespace Vorlane;

/// A skill of the hero and what each of its levels costs.
public sealed class SkillConfig : DataAsset
{
    public HeroSkillType SkillType;
    public SkillLevelConfig[] SkillLevelConfigs = [];
}

public sealed class SkillLevelConfig { public int UpgradeSwordSoulNum; }
