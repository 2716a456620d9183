namespace Vorlane;

/// <summary>A skill as the player sees it, with the price and the benefits of its levels.</summary>
public sealed class SkillConfig : DataAsset
{
    public HeroSkillType SkillType;

    /// <summary>The name that players see.</summary>
    public string Name = "";

    /// <summary>The icon of the skill.</summary>
    public ImageAsset? Sign;

    /// <summary>The levels of the skill, beginning with level 1.</summary>
    public SkillLevelConfig[] SkillLevelConfigs = [];
}

/// <summary>What a level of a skill costs and adds, and the text about it.</summary>
public sealed class SkillLevelConfig
{
    /// <summary>Number of sword souls that this level costs.</summary>
    public int UpgradeSwordSoulNum;

    /// <summary>
    /// ExtraEnergyNum: added to the hero's maximum number of energy balls. ExtraHealth: added to her health. Both apply as soon
    /// as the slot of this level holds one sword soul.
    /// </summary>
    public int ExtraEnergyNum, ExtraHealth;

    /// <summary>The texts that players see about this level.</summary>
    public string Title = "", Description = "";
}
