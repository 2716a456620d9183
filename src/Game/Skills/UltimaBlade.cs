namespace Vorlane;

/// <summary>
/// Base class for the blades of ultimate skills. Spawn each blade as a child of its skill's object, because it searches for the
/// skill there.
/// </summary>
public abstract class UltimaBlade : SkillBlade
{
    UltimaSkill? skill;

    /// <summary>
    /// Returns the fraction of its damage that the blade does to this enemy with its next hit. Call it once for each hit, because
    /// each call halves the next result.
    /// </summary>
    public float nextDamageFactor(BaseEnemy enemy) => (skill ??= Object.GetInParents<UltimaSkill>()!).nextDamageFactor(enemy);
}
