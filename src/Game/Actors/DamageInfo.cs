namespace Vorlane;

/// <summary>A single hit: the attacker's team and the damage, before the target's own rules apply.</summary>
public record struct DamageInfo(Team team, int damage)
{
    /// <summary>True for a critical hit. Its extra damage is already part of damage.</summary>
    public bool IsCrit;

    /// <summary>World position of the sword or sword wave that hits. Zero for all other attacks.</summary>
    public Vector2 OtherPos;

    /// <summary>
    /// What has hurt an enemy by touching it, such as a sword. Null for damage without contact, such as burns, and for targets
    /// that aren't enemies.
    /// </summary>
    public IDamageProvider? DamageProvider;

    /// <summary>The damage to subtract: multiplied by the hero's power if her side deals the hit, otherwise unchanged.</summary>
    public readonly int ScaledDamage => team == Team.playerSide ? (int)ApplyHeroPower(damage) : damage;

    /// <summary>
    /// Returns the damage multiplied by the hero's power, a factor that depends on the difficulty settings and is lower in later
    /// playthroughs.
    /// </summary>
    public static float ApplyHeroPower(int damage) => damage * UserDataManager.Instance.GetHeroPowerScale();

    /// <summary>Creates the hit of a sword. For the hero's side a talisman may turn it into a critical hit at random.</summary>
    public static DamageInfo FromSword(Team team, int damage)
    {
        float crit = team == Team.playerSide ? TalismanManager.Instance?.GetCritMutiplier() ?? 0 : 0;
        return new(team, damage + (crit > 0 ? (int)MathF.Round(crit * damage) : 0)) { IsCrit = crit > 0 };
    }
}

/// <summary>Implemented by everything that can deal damage.</summary>
public interface IDamageProvider
{
    /// <summary>
    /// Returns the hit that this object deals to a target. Call this once for each hit: critical hits are random. selfLife:
    /// despite its name, the health that the target has left; float.MaxValue if that doesn't matter.
    /// </summary>
    DamageInfo getDamage(float selfLife);
}

/// <summary>Implemented by everything that can take damage.</summary>
public interface IDamageHandler
{
    /// <summary>
    /// Applies a hit to this object and returns the damage, which can be more than the health that was left. 0 or less means that
    /// the object wasn't hurt.
    /// </summary>
    int filterDamage(DamageInfo damageInfo);
}
