namespace Vorlane;

/// <summary>Settings of the difficulties to choose from, and of the extra help that players can switch on.</summary>
public sealed class DiffLevelConfig : DataAsset
{
    /// <summary>The difficulties, the easiest first.</summary>
    public DiffLevelItem[] DiffLevelItems = [];

    /// <summary>
    /// Factors for the length of a beat, on which enemies act, for the damage of enemies and for the power of the hero. Each
    /// array has one factor for each step of an assist setting of the player; it is multiplied with that of the difficulty.
    /// </summary>
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

/// <summary>The settings of one difficulty. A factor of 1 changes nothing.</summary>
public sealed class DiffLevelItem
{
    /// <summary>Name and description of the difficulty, as players see them.</summary>
    public string Title = "", Destription = "";

    /// <summary>Factors for the length of a beat, on which enemies act, for the damage of enemies and for the power of the hero's attacks.</summary>
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;

    /// <summary>
    /// Factors for the speed and power of what enemies shoot, for the speed of their skills, and for the speed of the level's
    /// mechanisms.
    /// </summary>
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// <summary>
    /// Horizontal distance in world units: on each beat, enemies without a free sword within this distance get one near them, so
    /// that strokes around an enemy always reach a sword. 0 turns this off.
    /// </summary>
    public float SwordsNearEnemies;
}
