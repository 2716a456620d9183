namespace Vorlane;

public sealed class EnemyFactory : BaseActorFactory<BaseEnemy, EnemyType>
{
    // Factor for the health of those enemies that this factory can create. Higher in later scenes.
    [Authored] readonly float toughness = 1;

    /// <summary>Factor for the damage that all enemies of the scene deal to the hero. Higher in later scenes.</summary>
    [field: Authored] public float might { get; } = 1;

    /// <summary>Returns the maximum health of an enemy in this scene.</summary>
    public int healthOf(EnemyData enemy) => hasTemplate(enemy.enemyType) ? (int)(enemy.maxHealth * toughness) : enemy.maxHealth;

    protected override EnemyType typeOf(BaseEnemy template) => template.getType();
}
