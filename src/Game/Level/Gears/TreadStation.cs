using static Vorlane.CommonEvent;

namespace Vorlane;

/// What the stations have in common at which the hero steps on swords and off them: a switch that only the right sword works,
/// a foothold that is there for as long as she needs it, and walks whose ends it knows by its own text.
public abstract class TreadStation : BaseGearRoot
{
    /// One for each stream: without the heavy one nobody gets any farther here.
    const int SoulsNeeded = 2;

    [Authored] protected readonly TriggerGear _treadTrigger = null!;
    [Authored] protected readonly TerrainBlock _terrainBlock = null!;

    protected readonly EventHelper _eventHelper = new();
    string caller = "";

    public override GearRootType gearRootType => GearRootType.treadSword;
    public override HashSet<BaseActor>? getWeaknessPoint() => _treadTrigger.canBeAimingAt ? [_treadTrigger] : null;

    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;
    protected static SwordManager swords => GamePlay.instance!.swordManager;

    public override void init()
    {
        base.init();
        caller = "tread" + IDAllocator.getID();
    }

    public override void activateGear()
    {
        if (_treadTrigger.hasInit) return;
        _treadTrigger.init();
        _treadTrigger.setEnable(true);
        _treadTrigger.isRightSword = isRightSword;
        _treadTrigger.onTriggerOpen += onTreadTrigger;
        _eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        canBeAimingAt = true;
        for (int souls = UserDataManager.Instance.TotalSoul; souls < SoulsNeeded; souls++) _eventHelper.fireEventImmediately(ID.OnGetSwordSoul, 1);
    }

    public override void unInit()
    {
        base.unInit();
        _eventHelper.removeAllListener();
        if (!_treadTrigger.hasInit) return;
        _treadTrigger.onTriggerOpen -= onTreadTrigger;
        _treadTrigger.unInit();
    }

    protected virtual bool isRightSword(BaseActor? sword) => sword is Sword { type: SwordType.heavySword };

    void onTreadTrigger(TriggerGear trigger)
    {
        begin(trigger.otherCollideAbility!.owner!);
        canBeAimingAt = false;
    }

    /// With the sword that has hit the switch.
    protected abstract void begin(BaseActor sword);

    /// A heavy sword that was thrown here comes to a place where she can step on it.
    protected Sword layDown(BaseActor sword, SceneObject place)
    {
        var heavy = (Sword)sword;
        heavy.turnToTreadState(place, .5f);
        terrain.requestAddTerrainBlock(_terrainBlock);
        sendHero(_terrainBlock.centerSurfacePointPos + Vector2.UnitY);
        return heavy;
    }

    protected void sendHero(Vector2 place) => _eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(place, caller));

    bool onHeroMoveEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is string ended && ended == caller) onHeroArrived();
        return false;
    }

    protected abstract void onHeroArrived();
}

/// The hero crosses by a heavy sword that the player has thrown here: one step on it, and on to the other side.
public sealed class TreadSwordRoot : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!, heroDestPos = null!;

    /// Shows the place for the sword.
    [Authored] readonly SceneObject? _imageRoot;

    Sword? _treadSwordQuote;
    bool _treadOnSwordMark;

    protected override void begin(BaseActor sword) => _treadSwordQuote = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (_treadSwordQuote is { } sword)
        {
            (_treadSwordQuote, _treadOnSwordMark) = (null, true);
            sendHero(heroDestPos.Place);
            sword.turnOutTreadState();
            _imageRoot?.Active = false;
        }
        else if (_treadOnSwordMark)
        {
            terrain.requestRemoveTerrainBlock(_terrainBlock);
            complete();
        }
    }
}

/// A heavy sword that the player has thrown here becomes the one that the hero rides.
public sealed class TreadOnYujian : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!;

    Sword? _treadSwordQuote;

    protected override void begin(BaseActor sword) => _treadSwordQuote = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (_treadSwordQuote is not { } thrown) return;
        _treadSwordQuote = null;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_YuJian);
        swords.generateYuJian();
        var ridden = swords.YuJianSword!;
        ridden.Object.Place = swordDestTransform.Place;
        ridden.Activate = true;
        ridden.initTail();
        thrown.collideAndDisappear();
        terrain.requestRemoveTerrainBlock(_terrainBlock);
        Object.Active = false;
        complete();
    }
}

/// Where the ride ends: the hero steps off the sword that touches it, wherever that is, and leaps to the ground.
public sealed class TreadOffYujian : TreadStation
{
    /// From her foothold, where the sword comes back to her hand.
    static readonly Vector2 SwordPlace = new(2.5f, -.2f);

    [Authored] readonly SceneObject _heroDestPos = null!;
    [Authored] readonly SceneObject? _imageRoot;

    protected override bool isRightSword(BaseActor? sword) => sword is YuJianSword;

    protected override void begin(BaseActor sword)
    {
        ((YuJianSword)sword).Activate = false;
        _terrainBlock.Object.Place = GamePlay.instance!.hero!.getFootPos() - Vector2.UnitY;
        _eventHelper.fireEvent(ID.onHeavyStreamCatchDirect, _terrainBlock.Object.Place + SwordPlace);
        terrain.requestAddTerrainBlock(_terrainBlock);
        sendHero(_heroDestPos.Place);
        swords.IsYuJianSword = false;
        _imageRoot?.Active = false;
    }

    protected override void onHeroArrived()
    {
        terrain.requestRemoveTerrainBlock(_terrainBlock);
        complete();
    }
}

/// A gate in the air, which only the hero on her sword can open.
public sealed class WaitYujianGear : BaseGearRoot
{
    [Authored(Main = true)] readonly TriggerGear _treadTrigger = null!;

    public override GearRootType gearRootType => GearRootType.nothing;
    public override HashSet<BaseActor>? getWeaknessPoint() => _treadTrigger.canBeAimingAt ? [_treadTrigger] : null;

    public override void init()
    {
        base.init();
        _treadTrigger.init();
        _treadTrigger.isRightSword = static sword => sword is YuJianSword;
        _treadTrigger.setEnable(false);
        _treadTrigger.onTriggerOpen += onTreadTrigger;
    }

    public override void unInit()
    {
        base.unInit();
        _treadTrigger.onTriggerOpen -= onTreadTrigger;
        _treadTrigger.unInit();
    }

    public override void activateGear()
    {
        canBeAimingAt = true;
        _treadTrigger.setEnable(true);
    }

    void onTreadTrigger(TriggerGear trigger)
    {
        canBeAimingAt = false;
        complete();
    }
}
