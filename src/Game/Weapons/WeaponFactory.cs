namespace Vorlane;

/// Makes the enemies' weapons.
public sealed class WeaponFactory : BaseActorFactory<BaseWeapon, WeaponType>
{
    protected override WeaponType typeOf(BaseWeapon template) => template.weaponType;
}
