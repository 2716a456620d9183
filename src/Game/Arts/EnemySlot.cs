namespace Vorlane;

/// A place for one enemy at a time, free again when he is gone.
public sealed class EnemySlot(Vector2 position)
{
    public readonly Vector2 Position = position;

    /// Whom it was drawn for, and who stands there.
    public EnemyType EnemyType;
    public BaseEnemy? Enemy { get; private set; }

    public static EnemySlot[] At(IEnumerable<Vector2> places) => [.. places.Select(static place => new EnemySlot(place))];
    public static EnemySlot[] FreeOf(EnemySlot[] slots) => Array.FindAll(slots, static slot => slot.Enemy is null);

    public void Take(BaseEnemy enemy)
    {
        Enemy = enemy;
        enemy.actorRemoveEvent += OnEnemyRemoved;
    }

    /// Another may have been sent here before he fell.
    void OnEnemyRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnEnemyRemoved;
        if (Enemy == actor) (Enemy, EnemyType) = (null, EnemyType.nothing);
    }
}
