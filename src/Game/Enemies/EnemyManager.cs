namespace Vorlane;

/// The level's live enemies.
public sealed class EnemyManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
