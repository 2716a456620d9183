namespace Vorlane;

/// The ground of the current level and its neighbours, and the ways over it.
public sealed class TerrainBlockManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
