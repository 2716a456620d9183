namespace Vorlane;

/// The enemies' weapons in flight.
public sealed class WeaponManager : BaseActorManager, IManager
{
    public void afterLevelLoad() { }
}
