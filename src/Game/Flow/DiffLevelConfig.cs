namespace Vorlane;

/// The degrees of difficulty, easiest first.
public sealed class DiffLevelConfig : DataAsset
{
    public DiffLevelItem[] DiffLevelItems = [];

    /// The factors of the difficulty are multiplied by these, for each choice on the page of help.
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

public sealed class DiffLevelItem
{
    public string Title = "", Destription = "";
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// An enemy with no sword this near gets one on every beat, so that strokes round him are not in vain; 0: swords lie where the level wants them.
    public float SwordsNearEnemies;
}
