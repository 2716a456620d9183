namespace Vorlane;

/// One hit, from whoever deals it to whoever takes it.
public record struct DamageInfo(Team team, int damage)
{
    public bool IsCrit;

    /// Where the one who hit was.
    public Vector2 OtherPos;
    public IDamageProvider? DamageProvider;

    public readonly int Taken => team == Team.playerSide ? (int)ByHerPower(damage) : damage;

    /// What a blow of the hero's side takes from whoever is hit.
    public static float ByHerPower(int damage) => damage * UserDataManager.Instance.GetHeroPowerScale();

    /// Now and then a talisman lets what the hero cuts with strike harder.
    public static DamageInfo OfSword(Team team, int damage)
    {
        float crit = team == Team.playerSide ? TalismanManager.Instance?.GetCritMutiplier() ?? 0 : 0;
        return new(team, damage + (crit > 0 ? (int)MathF.Round(crit * damage) : 0)) { IsCrit = crit > 0 };
    }
}

public interface IDamageProvider
{
    /// selfLife: what is left of the one who is hit, as he counts it.
    DamageInfo getDamage(float selfLife);
}

public interface IDamageHandler
{
    /// The damage really taken; 0 or less means that he was not hurt.
    int filterDamage(DamageInfo damageInfo);
}
