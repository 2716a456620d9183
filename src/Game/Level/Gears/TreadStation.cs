using static Vorlane.CommonEvent;

namespace Vorlane;

/// What the stations have in common at which the hero steps on swords and off them: a switch that only the right sword works,
/// a foothold that is there for as long as she needs it, and walks whose ends it knows by its own text.
public abstract class TreadStation : BaseGearRoot
{
    /// One for each stream: without the heavy one nobody gets any farther here.
    const int SoulsNeeded = 2;

    [Authored] protected readonly TriggerGear treadTrigger = null!;
    [Authored] protected readonly TerrainBlock terrainBlock = null!;

    protected readonly EventHelper eventHelper = new();
    string caller = "";

    public override GearRootType gearRootType => GearRootType.treadSword;
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;
    protected static SwordManager swords => GamePlay.instance!.swordManager;

    public override void init()
    {
        base.init();
        caller = "tread" + IDAllocator.getID();
    }

    public override void activateGear()
    {
        if (treadTrigger.hasInit) return;
        treadTrigger.init();
        treadTrigger.setEnable(true);
        treadTrigger.isRightSword = isRightSword;
        treadTrigger.onTriggerOpen += onTreadTrigger;
        eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        canBeAimingAt = true;
        for (int souls = UserDataManager.Instance.TotalSoul; souls < SoulsNeeded; souls++) eventHelper.fireEventImmediately(ID.OnGetSwordSoul, 1);
    }

    public override void unInit()
    {
        base.unInit();
        eventHelper.removeAllListener();
        if (!treadTrigger.hasInit) return;
        treadTrigger.onTriggerOpen -= onTreadTrigger;
        treadTrigger.unInit();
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
        terrain.requestAddTerrainBlock(terrainBlock);
        sendHero(terrainBlock.centerSurfacePointPos + Vector2.UnitY);
        return heavy;
    }

    protected void sendHero(Vector2 place) => eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(place, caller));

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
    [Authored] readonly SceneObject? imageRoot;

    Sword? treadSwordQuote;
    bool treadOnSwordMark;

    protected override void begin(BaseActor sword) => treadSwordQuote = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (treadSwordQuote is { } sword)
        {
            (treadSwordQuote, treadOnSwordMark) = (null, true);
            sendHero(heroDestPos.Position2D);
            sword.turnOutTreadState();
            imageRoot?.Active = false;
        }
        else if (treadOnSwordMark)
        {
            terrain.requestRemoveTerrainBlock(terrainBlock);
            complete();
        }
    }
}

/// A heavy sword that the player has thrown here becomes the one that the hero rides.
public sealed class TreadOnYujian : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!;

    Sword? treadSwordQuote;

    protected override void begin(BaseActor sword) => treadSwordQuote = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (treadSwordQuote is not { } thrown) return;
        treadSwordQuote = null;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_YuJian);
        swords.generateYuJian();
        var ridden = swords.YuJianSword!;
        ridden.Object.Position2D = swordDestTransform.Position2D;
        ridden.Activate = true;
        ridden.initTail();
        thrown.collideAndDisappear();
        terrain.requestRemoveTerrainBlock(terrainBlock);
        Object.Active = false;
        complete();
    }
}

/// Where the ride ends: the hero steps off the sword that touches it, wherever that is, and leaps to the ground.
public sealed class TreadOffYujian : TreadStation
{
    /// From her foothold, where the sword comes back to her hand.
    static readonly Vector2 SwordPlace = new(2.5f, -.2f);

    [Authored] readonly SceneObject heroDestPos = null!;
    [Authored] readonly SceneObject? imageRoot;

    protected override bool isRightSword(BaseActor? sword) => sword is YuJianSword;

    protected override void begin(BaseActor sword)
    {
        ((YuJianSword)sword).Activate = false;
        terrainBlock.Object.Position2D = GamePlay.instance!.hero!.getFootPos() - Vector2.UnitY;
        eventHelper.fireEvent(ID.onHeavyStreamCatchDirect, terrainBlock.Object.Position2D + SwordPlace);
        terrain.requestAddTerrainBlock(terrainBlock);
        sendHero(heroDestPos.Position2D);
        swords.IsYuJianSword = false;
        imageRoot?.Active = false;
    }

    protected override void onHeroArrived()
    {
        terrain.requestRemoveTerrainBlock(terrainBlock);
        complete();
    }
}

/// A gate in the air, which only the hero on her sword can open.
public sealed class WaitYujianGear : BaseGearRoot
{
    [Authored(Main = true)] readonly TriggerGear treadTrigger = null!;

    public override GearRootType gearRootType => GearRootType.nothing;
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    public override void init()
    {
        base.init();
        treadTrigger.init();
        treadTrigger.isRightSword = static sword => sword is YuJianSword;
        treadTrigger.setEnable(false);
        treadTrigger.onTriggerOpen += onTreadTrigger;
    }

    public override void unInit()
    {
        base.unInit();
        treadTrigger.onTriggerOpen -= onTreadTrigger;
        treadTrigger.unInit();
    }

    public override void activateGear()
    {
        canBeAimingAt = true;
        treadTrigger.setEnable(true);
    }

    void onTreadTrigger(TriggerGear trigger)
    {
        canBeAimingAt = false;
        complete();
    }
}
