namespace Vorlane;

/// <summary>A single hit: the attacker's team and the damage, before the target's own rules apply.</summary>
public record struct DamageInfo(Team team, int damage)
{
    public bool IsCrit;

    /// <summary>Position of the attacker. Zero if unknown.</summary>
    public Vector2 OtherPos;

    /// <summary>The source of the damage. Null if unknown.</summary>
    public IDamageProvider? DamageProvider;

    /// <summary>The damage after the hero's power has been applied, if her side has dealt it.</summary>
    public readonly int Taken => team == Team.playerSide ? (int)ApplyHeroPower(damage) : damage;

    /// <summary>Multiplies damage by the hero's power.</summary>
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
    /// <summary>Returns the hit for this target. selfLife is the health that the target has left, or float.MaxValue if that doesn't matter.</summary>
    DamageInfo getDamage(float selfLife);
}

/// <summary>Implemented by everything that can take damage.</summary>
public interface IDamageHandler
{
    /// <summary>Applies a hit and returns the damage really taken. 0 or less means that the target wasn't hurt.</summary>
    int filterDamage(DamageInfo damageInfo);
}
