namespace Vorlane;

/// <summary>Creates mechanisms that aren't laid out in a level, and reuses those that were returned.</summary>
public sealed class GearFactory : BaseActorFactory<BaseGearRoot, GearRootType>
{
    /// <summary>Returns the kind of mechanism that this prefab is, under which it can be requested.</summary>
    protected override GearRootType typeOf(BaseGearRoot template) => template.gearRootType;
}
