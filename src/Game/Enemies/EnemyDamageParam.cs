namespace Vorlane;

/// <summary>
/// Data of the event that an enemy was hurt. BaseEnemy: the enemy. DamageInfo: the hit, with the health really taken as its
/// damage. DamageProvider: what has caused the damage, or null if unknown.
/// </summary>
public sealed record EnemyDamageParam(BaseEnemy? BaseEnemy, DamageInfo DamageInfo, IDamageProvider? DamageProvider);
