namespace Vorlane;

/// Makes the enemies' weapons.
public sealed class WeaponFactory : BaseActorFactory<BaseWeapon, WeaponType>
{
    /// Nobody could ask for one without a record.
    protected override void Wake()
    {
        base.Wake();
        for (int i = 0; i < templateList.Length; i++)
            if (templateList[i].Sample.weaponType == WeaponType.None) ZLog.error("WeaponData is null! index:", $"{i}");
    }

    protected override WeaponType typeOf(BaseWeapon template) => template.weaponType;
}
