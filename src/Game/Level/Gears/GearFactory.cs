namespace Vorlane;

/// Makes the mechanisms that are not laid out in a level, and keeps those that have done their work.
public sealed class GearFactory : BaseActorFactory<BaseGearRoot, GearRootType>
{
    protected override GearRootType typeOf(BaseGearRoot template) => template.gearRootType;
}
