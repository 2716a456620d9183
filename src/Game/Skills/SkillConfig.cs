namespace Vorlane;

/// A skill, and what each of its levels costs and gives besides.
public sealed class SkillConfig : DataAsset
{
    public HeroSkillType SkillType;
    public string Name = "";
    public Picture? Sign;

    /// The first one is level 1.
    public SkillLevelConfig[] SkillLevelConfigs = [];
}

public sealed class SkillLevelConfig
{
    /// The sword souls that it costs.
    public int UpgradeSwordSoulNum;

    /// Energy balls and health that come with the first of them.
    public int ExtraEnergyNum, ExtraHealth;
    public string Title = "", Description = "";
}
