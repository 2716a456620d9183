namespace Vorlane;

/// <summary>
/// A shrine that gives the player sword souls, with which skills are bought, when he hits its switch. Works only once in each
/// playthrough.
/// </summary>
public sealed class SwordSoulGear : BaseGearRoot
{
    [Authored] readonly TriggerGear _TreadTrigger = null!;
    [Authored(Main = true)] readonly int _SoulNum = 1;

    /// <summary>Always getSwordSoul.</summary>
    public override GearRootType gearRootType => GearRootType.getSwordSoul;

    /// <summary>Returns the switch while it can be hit, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => _TreadTrigger.canBeAimingAt ? [_TreadTrigger] : null;

    /// <summary>
    /// Puts the shrine into play, and lets the player hit its switch. If he has taken the souls before, the mechanism is
    /// completed at once instead.
    /// </summary>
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

    /// <summary>Takes the switch out of play.</summary>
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
