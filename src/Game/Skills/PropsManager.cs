namespace Vorlane;

/// What lies about to be picked up.
public sealed class PropsManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
    public IReadOnlyList<BaseActor> getPropsSet() => activeActors;
}
