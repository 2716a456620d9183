namespace Vorlane;

/// An enemy was hurt: who, by what, and how much it really took.
public sealed record EnemyDamageParam(BaseEnemy? BaseEnemy, DamageInfo DamageInfo, IDamageProvider? DamageProvider);
