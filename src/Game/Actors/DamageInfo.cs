namespace Vorlane;

/// One hit, from whoever deals it to whoever takes it.
public record struct DamageInfo(Team team, int damage)
{
    public bool IsCrit;

    /// Where the one who hit was.
    public Vector2 OtherPos;
    public IDamageProvider? DamageProvider;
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
