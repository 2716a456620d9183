namespace Vorlane;

/// Lets a straw figure do what bosses can, one thing on each beat. For the yard where these are tried.
public sealed class ArtsPractice : Component
{
    [Authored] readonly GravitateSkill gravity = null!;
    [Authored] readonly ShootSkill volley = null!;
    [Authored] readonly SummonComponent summons = null!;
    [Authored] readonly ScreenDanmakuGroupConfig pattern = new();

    readonly EventHelper _eventHelper = new();
    int _beats;

    BaseActor owner => Get<BaseActor>()!;

    protected override void Start()
    {
        gravity.init(owner);
        _eventHelper.addListener(CommonEvent.ID.onTurn, onTurn);
        owner.onDisposeEvent += _ => gravity.unInit();
    }

    protected override void OnDestroyed() => _eventHelper.removeAllListener();

    bool onTurn(CommonEvent eventObj)
    {
        if (!owner.hasInit) return false;
        switch (_beats++ % 4)
        {
            case 0: gravity.attack(owner.getAimPos().AsVector2()); break;
            case 1: volley.attack(Sword.Holder.Boss, owner); break;
            case 2: ScreenDanmakuManager.Instance.StartLevel([pattern], 0); break;
            default:
                summons.SetActionLevel(0);
                if (summons.RandomAndReturnSlot() is { } slot) summons.SummonEnemy(slot, slot.Position);
                break;
        }
        return false;
    }
}
