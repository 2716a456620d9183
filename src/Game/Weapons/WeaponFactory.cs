namespace Vorlane;

/// <summary>Creates the weapons of enemies from prefabs, and reuses those that are no longer needed.</summary>
public sealed class WeaponFactory : BaseActorFactory<BaseWeapon, WeaponType>
{
    /// <summary>Prepares the prefabs, and logs an error for those without a weapon type, because they could never be requested.</summary>
    protected override void Wake()
    {
        base.Wake();
        for (int i = 0; i < templateList.Length; i++)
            if (templateList[i].Sample.weaponType == WeaponType.None) ZLog.error("WeaponData is null! index:", $"{i}");
    }

    /// <summary>Returns the type in the weapon's data record, under which its prefab can be requested.</summary>
    protected override WeaponType typeOf(BaseWeapon template) => template.weaponType;
}
