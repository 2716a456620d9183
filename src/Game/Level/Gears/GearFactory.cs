namespace Vorlane;

/// <summary>Creates mechanisms that aren't laid out in a level, and keeps used ones for later.</summary>
public sealed class GearFactory : BaseActorFactory<BaseGearRoot, GearRootType>
{
    protected override GearRootType typeOf(BaseGearRoot template) => template.gearRootType;
}
