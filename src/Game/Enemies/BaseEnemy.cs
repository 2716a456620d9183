namespace Vorlane;

/// What all enemies share.
public abstract class BaseEnemy : BaseActor
{
    public abstract EnemyType enemyType { get; }
}
