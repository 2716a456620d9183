namespace Vorlane;

/// <summary>Creates and reuses the weapons of enemies.</summary>
public sealed class WeaponFactory : BaseActorFactory<BaseWeapon, WeaponType>
{
    // Reports prefabs without a data record, because nobody could request them.
    protected override void Wake()
    {
        base.Wake();
        for (int i = 0; i < templateList.Length; i++)
            if (templateList[i].Sample.weaponType == WeaponType.None) ZLog.error("WeaponData is null! index:", $"{i}");
    }

    protected override WeaponType typeOf(BaseWeapon template) => template.weaponType;
}
