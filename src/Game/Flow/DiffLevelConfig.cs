namespace Vorlane;

/// The degrees of difficulty, easiest first.
public sealed class DiffLevelConfig : DataAsset
{
    public DiffLevelItem[] DiffLevelItems = [];

    /// What the choices on the page of help add to the factors of the difficulty.
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

public sealed class DiffLevelItem
{
    public string Title = "", Destription = "";
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;
}
