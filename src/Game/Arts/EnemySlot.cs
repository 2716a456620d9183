namespace Vorlane;

/// <summary>A spawn position for one enemy at a time. The slot is free again when that enemy is removed.</summary>
public sealed class EnemySlot(Vector2 position)
{
    /// <summary>The spawn position in the world.</summary>
    public readonly Vector2 Position = position;

    /// <summary>The type of enemy to spawn in the slot. Becomes EnemyType.nothing when the enemy in the slot is removed.</summary>
    public EnemyType EnemyType;

    /// <summary>The enemy that occupies the slot, or null.</summary>
    public BaseEnemy? Enemy { get; private set; }

    /// <summary>Creates a slot for each position.</summary>
    public static EnemySlot[] CreateAll(IEnumerable<Vector2> positions) => [.. positions.Select(static position => new EnemySlot(position))];

    /// <summary>Returns the slots without an enemy.</summary>
    public static EnemySlot[] FindFree(EnemySlot[] slots) => Array.FindAll(slots, static slot => slot.Enemy is null);

    /// <summary>Occupies the slot until the enemy is removed.</summary>
    public void Occupy(BaseEnemy enemy)
    {
        Enemy = enemy;
        enemy.actorRemoveEvent += OnEnemyRemoved;
    }

    // Another enemy may have taken the slot before this one was removed.
    void OnEnemyRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnEnemyRemoved;
        if (Enemy == actor) (Enemy, EnemyType) = (null, EnemyType.nothing);
    }
}
