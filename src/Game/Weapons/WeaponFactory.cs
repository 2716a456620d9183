namespace Vorlane;

/// <summary>Creates the weapons of enemies from prefabs, and reuses those that are no longer needed.</summary>
public sealed class WeaponFactory : BaseActorFactory<BaseWeapon, WeaponType>
{
    /// <summary>Prepares the prefabs. Logs an error for each prefab whose weaponType is None, because it could never be requested.</summary>
    protected override void Wake()
    {
        base.Wake();
        for (int i = 0; i < templateList.Length; i++)
            if (templateList[i].Sample.weaponType == WeaponType.None) ZLog.error("WeaponData is null! index:", $"{i}");
    }

    /// <summary>Returns the weaponType of a prefab, under which it can be requested.</summary>
    protected override WeaponType typeOf(BaseWeapon template) => template.weaponType;
}
