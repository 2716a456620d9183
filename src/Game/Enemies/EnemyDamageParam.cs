namespace Vorlane;

/// <summary>Data of the event that an enemy was hurt: the enemy, the hit with the health really taken, and its source.</summary>
public sealed record EnemyDamageParam(BaseEnemy? BaseEnemy, DamageInfo DamageInfo, IDamageProvider? DamageProvider);
