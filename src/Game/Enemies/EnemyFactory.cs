namespace Vorlane;

public sealed class EnemyFactory : BaseActorFactory<BaseEnemy, EnemyType>
{
    /// The later the scene, the more: so many times as much as written do those withstand whom it knows,
    /// and so many times as hard does anybody strike.
    [Authored] readonly float _toughness = 1;
    [field: Authored] public float might { get; } = 1;

    public int healthOf(EnemyData enemy) => hasTemplate(enemy.enemyType) ? (int)(enemy.maxHealth * _toughness) : enemy.maxHealth;

    protected override EnemyType typeOf(BaseEnemy template) => template.getType();
}
