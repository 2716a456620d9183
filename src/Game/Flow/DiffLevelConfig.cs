namespace Vorlane;

/// <summary>The difficulties to choose from, easiest first, and the extra help that players can switch on.</summary>
public sealed class DiffLevelConfig : DataAsset
{
    public DiffLevelItem[] DiffLevelItems = [];

    /// <summary>
    /// Factors of the assist settings for the length of a beat, the damage of enemies and the power of the hero, one for each choice of the
    /// player. They are multiplied with those of the difficulty.
    /// </summary>
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

/// <summary>One difficulty. A factor of 1 changes nothing.</summary>
public sealed class DiffLevelItem
{
    public string Title = "", Destription = "";

    /// <summary>Factors for the length of a beat, the damage of enemies and the power of the hero.</summary>
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;

    /// <summary>Factors for the speed and power of what enemies shoot, for the speed of their skills, and for the speed of gears.</summary>
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// <summary>
    /// Each beat places a sword near every enemy that has no free sword within this horizontal distance, in world units, so that strokes
    /// around the enemy reach one. 0 leaves all swords where the level places them.
    /// </summary>
    public float SwordsNearEnemies;
}
