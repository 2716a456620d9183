namespace Vorlane;

/// <summary>Settings of the difficulties to choose from, and of the extra help that players can switch on.</summary>
public sealed class DiffLevelConfig : DataAsset
{
    /// <summary>The difficulties, the easiest first.</summary>
    public DiffLevelItem[] DiffLevelItems = [];

    /// <summary>
    /// Factors of the assist settings for the length of a beat, the damage of enemies and the power of the hero, one for each choice of the
    /// player. They are multiplied with those of the difficulty.
    /// </summary>
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

/// <summary>The settings of one difficulty. A factor of 1 changes nothing.</summary>
public sealed class DiffLevelItem
{
    /// <summary>Name and description of the difficulty, as players see them.</summary>
    public string Title = "", Destription = "";

    /// <summary>Factors for the length of a beat, for the damage of enemies and for the power of the hero's attacks.</summary>
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;

    /// <summary>
    /// Factors for the speed and power of what enemies shoot, for the speed of their skills, and for the speed of the level's
    /// mechanisms.
    /// </summary>
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// <summary>
    /// Places a sword near every enemy at each beat, unless a free one lies within this horizontal distance, in world units. So
    /// strokes around an enemy always reach a sword. 0 turns this off.
    /// </summary>
    public float SwordsNearEnemies;
}
