namespace Vorlane;

/// <summary>
/// Data of the event that an enemy was hurt. BaseEnemy: the enemy, or null if a script has raised the event. DamageInfo: the hit,
/// with the health really taken as its damage. DamageProvider: what has caused the damage, or null if unknown.
/// </summary>
public sealed record EnemyDamageParam(BaseEnemy? BaseEnemy, DamageInfo DamageInfo, IDamageProvider? DamageProvider);
