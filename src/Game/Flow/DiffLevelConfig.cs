namespace Vorlane;

/// <summary>Settings of the difficulties to choose from, and of the extra help that players can switch on.</summary>
public sealed class DiffLevelConfig : DataAsset
{
    /// <summary>The difficulties, the easiest first.</summary>
    public DiffLevelItem[] DiffLevelItems = [];

    /// <summary>
    /// Factors for the length of a beat (the interval at which enemies act), for the damage of enemies and for the power of the
    /// hero. The player's assist setting selects one from each array. It is multiplied with the factor of the difficulty.
    /// </summary>
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

/// <summary>The settings of one difficulty. A factor of 1 changes nothing.</summary>
public sealed class DiffLevelItem
{
    /// <summary>Name and description of the difficulty, as players see them.</summary>
    public string Title = "", Destription = "";

    /// <summary>
    /// Factors for the length of a beat (the interval at which enemies act), for the damage of enemies and for the power of the
    /// hero's attacks.
    /// </summary>
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;

    /// <summary>
    /// Factors for the speed and power of what enemies shoot, for the speed of their skills, and for the speed of the level's
    /// mechanisms.
    /// </summary>
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// <summary>
    /// Horizontal distance from an enemy, in units, within which there should always be a sword that nobody holds. If there is
    /// none, one spawns on the next beat. 0 turns this off.
    /// </summary>
    public float SwordsNearEnemies;
}
