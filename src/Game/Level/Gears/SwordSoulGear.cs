namespace Vorlane;

/// <summary>A shrine that gives the player sword souls when its switch is hit, once per playthrough.</summary>
public sealed class SwordSoulGear : BaseGearRoot
{
    [Authored] readonly TriggerGear _TreadTrigger = null!;
    [Authored(Main = true)] readonly int _SoulNum = 1;

    public override GearRootType gearRootType => GearRootType.getSwordSoul;
    public override HashSet<BaseActor>? getWeaknessPoint() => _TreadTrigger.canBeAimingAt ? [_TreadTrigger] : null;

    public override void init()
    {
        base.init();
        _TreadTrigger.init();
        _TreadTrigger.onTriggerOpen += onTreadTrigger;
        bool isFull = !UserDataManager.Instance.CheckTriggerGearID(_TreadTrigger.ID);
        _TreadTrigger.setEnable(isFull);
        canBeAimingAt = isFull;
        if (!isFull) complete();
    }

    public override void unInit()
    {
        base.unInit();
        _TreadTrigger.onTriggerOpen -= onTreadTrigger;
        _TreadTrigger.unInit();
    }

    void onTreadTrigger(TriggerGear trigger)
    {
        canBeAimingAt = false;
        new EventHelper().fireEventImmediately(CommonEvent.ID.OnGetSwordSoul, _SoulNum); // saved before the shrine counts as empty
        UserDataManager.Instance.CacheTriggerGearID(_TreadTrigger.ID);
        complete();
    }
}
