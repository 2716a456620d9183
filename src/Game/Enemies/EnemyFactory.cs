namespace Vorlane;

public sealed class EnemyFactory : BaseActorFactory<BaseEnemy, EnemyType>
{
    /// How many times as much as written the enemies withstand that it can make, and how many times as hard all of them strike:
    /// more in later scenes.
    [Authored] readonly float toughness = 1;
    [field: Authored] public float might { get; } = 1;

    public int healthOf(EnemyData enemy) => hasTemplate(enemy.enemyType) ? (int)(enemy.maxHealth * toughness) : enemy.maxHealth;

    protected override EnemyType typeOf(BaseEnemy template) => template.getType();
}
