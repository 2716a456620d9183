namespace Vorlane;

/// The only way to make an effect in play.
public sealed class VFXManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
