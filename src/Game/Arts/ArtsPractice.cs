namespace Vorlane;

/// Lets a straw figure do what bosses can, one thing on each beat. For the yards where these are tried.
public sealed class ArtsPractice : Component
{
    [Authored] readonly GravitateSkill? gravity;
    [Authored] readonly ShootSkill? volley;
    [Authored] readonly SummonComponent? summons;

    readonly EventHelper _eventHelper = new();
    int _beats;

    BaseActor owner => Get<BaseActor>()!;

    protected override void Start()
    {
        gravity?.init(owner);
        summons?.SetActionLevel(0);
        _eventHelper.addListener(CommonEvent.ID.onTurn, onTurn);
        owner.onDisposeEvent += _ => gravity?.unInit();
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onTurn(CommonEvent eventObj)
    {
        if (!owner.hasInit) return false;
        _beats++;
        if (_beats % 2 == 1) gravity?.attack(owner.getAimPos().AsVector2());
        if (_beats % 2 == 0) volley?.attack(Sword.Holder.Boss, owner);
        if (summons?.IsCanSummon() == true && summons.RandomAndReturnSlot() is { } slot) summons.SummonEnemy(slot, slot.Position);
        return false;
    }
}
