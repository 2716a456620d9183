namespace Vorlane;

/// The level's sword waves.
public sealed class SwordWaveManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
