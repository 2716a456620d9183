namespace Vorlane;

/// The mechanisms of the current level.
public sealed class GearRootManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
