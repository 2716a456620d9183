namespace Vorlane;

/// <summary>
/// Creates mechanisms at run time from prefabs, and reuses those that were returned. Mechanisms that a level contains from the
/// start don't come from here.
/// </summary>
public sealed class GearFactory : BaseActorFactory<BaseGearRoot, GearRootType>
{
    /// <summary>Returns the gearRootType of a prefab, under which it can be requested.</summary>
    protected override GearRootType typeOf(BaseGearRoot template) => template.gearRootType;
}
