namespace Vorlane;

/// The grass and other things of the level that swords and wind move.
public sealed class EnvironmentManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
