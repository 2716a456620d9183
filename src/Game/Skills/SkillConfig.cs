namespace Vorlane;

/// <summary>A skill as the player sees it, with the price and the benefits of its levels.</summary>
public sealed class SkillConfig : DataAsset
{
    public HeroSkillType SkillType;
    public string Name = "";
    public ImageAsset? Sign;

    /// <summary>The levels of the skill, beginning with level 1.</summary>
    public SkillLevelConfig[] SkillLevelConfigs = [];
}

public sealed class SkillLevelConfig
{
    /// <summary>Number of sword souls that this level costs.</summary>
    public int UpgradeSwordSoulNum;

    /// <summary>Energy balls and health that the hero gains with the first soul in this level's slot.</summary>
    public int ExtraEnergyNum, ExtraHealth;
    public string Title = "", Description = "";
}
