namespace Vorlane;

/// <summary>Data of the event that an enemy was hurt: the enemy, the hit with the health really taken, and the source of the damage.</summary>
public sealed record EnemyDamageParam(BaseEnemy? BaseEnemy, DamageInfo DamageInfo, IDamageProvider? DamageProvider);
