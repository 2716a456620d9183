namespace Vorlane;

/// <summary>Settings of the difficulties to choose from, and of the extra help that players can switch on.</summary>
public sealed class DiffLevelConfig : DataAsset
{
    /// <summary>The difficulties, the easiest first.</summary>
    public DiffLevelItem[] DiffLevelItems = [];

    /// <summary>
    /// Factors by which the player's assist settings change the length of a beat (the interval at which enemies act), the damage
    /// of enemies, and the power of the hero. Each setting is the index of its factor in the array. The factor of the difficulty
    /// also applies.
    /// </summary>
    public float[] HelpTurnDurationScales = [], HelpEnemyDamageScales = [], HelpHeroPowerScales = [];
}

/// <summary>The settings of one difficulty. A factor of 1 changes nothing.</summary>
public sealed class DiffLevelItem
{
    /// <summary>Name and description of the difficulty, as players see them.</summary>
    public string Title = "", Destription = "";

    /// <summary>
    /// OnTurnDurationScale: factor for the length of a beat, the interval at which enemies act. EnemyDamageScale: factor for the
    /// damage of enemies. HeroPowerScale: factor for the power of the hero's attacks.
    /// </summary>
    public float OnTurnDurationScale = 1, EnemyDamageScale = 1, HeroPowerScale = 1;

    /// <summary>
    /// EnemyShootWeaponScale: factor for the speed and power of what enemies shoot. EnemySkillSpeedScale: factor for the seconds
    /// between two dashes of some enemies. GearSpeedScale: how soon crumbling ground falls, where 2 halves the time.
    /// </summary>
    public float EnemyShootWeaponScale = 1, EnemySkillSpeedScale = 1, GearSpeedScale = 1;

    /// <summary>
    /// Horizontal distance from each enemy, in units, within which there should be a sword that nobody holds. Missing ones spawn
    /// on each beat (every few seconds). 0 turns this off.
    /// </summary>
    public float SwordsNearEnemies;
}
