namespace Vorlane;

/// <summary>Creates the enemies of a scene from prefabs, and reuses dead ones. Also makes all enemies stronger in later scenes.</summary>
public sealed class EnemyFactory : BaseActorFactory<BaseEnemy, EnemyType>
{
    // Factor for the health of those enemies that this factory can create. Higher in later scenes.
    [Authored] readonly float toughness = 1;

    /// <summary>Factor for the damage that all enemies of the scene deal to the hero. Higher in later scenes.</summary>
    [field: Authored] public float might { get; } = 1;

    /// <summary>
    /// Returns the maximum health of this kind of enemy: that in its data, multiplied by the scene's factor. Kinds without a
    /// prefab in the scene get no factor.
    /// </summary>
    public int getMaxHealth(EnemyData enemy) => hasTemplate(enemy.enemyType) ? (int)(enemy.maxHealth * toughness) : enemy.maxHealth;

    /// <summary>Returns the type under which the prefab can be requested.</summary>
    protected override EnemyType typeOf(BaseEnemy template) => template.getType();
}
