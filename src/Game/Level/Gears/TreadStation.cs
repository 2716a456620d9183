using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Base class for stations where the hero steps on or off a sword. A station has a switch that only the right kind of sword
/// triggers, and ground that exists only while she needs it.
/// </summary>
public abstract class TreadStation : BaseGearRoot
{
    // Souls that the player must own, one for each kind of stroke. Missing ones are given to him, because only heavy swords trigger
    // the switch.
    const int SoulsNeeded = 2;

    [Authored] protected readonly TriggerGear treadTrigger = null!;
    [Authored] protected readonly TerrainBlock terrainBlock = null!;

    protected readonly EventHelper eventHelper = new();

    // Marks the walks that this station has requested, so that it recognises their end.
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

    /// <summary>Returns whether this sword can trigger the switch.</summary>
    protected virtual bool isRightSword(BaseActor? sword) => sword is Sword { type: SwordType.heavySword };

    void onTreadTrigger(TriggerGear trigger)
    {
        begin(trigger.otherCollideAbility!.owner!);
        canBeAimingAt = false;
    }

    /// <summary>Called with the sword that has hit the switch.</summary>
    protected abstract void begin(BaseActor sword);

    /// <summary>Moves a thrown heavy sword to the place where the hero can step on it, and sends her to the station.</summary>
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

    /// <summary>Called when the hero has reached the position to which sendHero has sent her.</summary>
    protected abstract void onHeroArrived();
}

/// <summary>A gap that the hero crosses by stepping on a heavy sword, which the player must throw here.</summary>
public sealed class TreadSwordRoot : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!, heroDestPos = null!;

    /// <summary>Marks the place for the sword. Hidden once the sword has been used.</summary>
    [Authored] readonly SceneObject? imageRoot;

    Sword? swordToStepOn;
    bool treadOnSwordMark;

    protected override void begin(BaseActor sword) => swordToStepOn = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (swordToStepOn is { } sword)
        {
            (swordToStepOn, treadOnSwordMark) = (null, true);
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

/// <summary>The start of a ride: a heavy sword that the player throws here becomes the one that the hero rides.</summary>
public sealed class TreadOnYujian : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!;

    Sword? thrownSword;

    protected override void begin(BaseActor sword) => thrownSword = layDown(sword, swordDestTransform);

    protected override void onHeroArrived()
    {
        if (thrownSword is not { } thrown) return;
        thrownSword = null;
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

/// <summary>The end of a ride: when the ridden sword touches the switch, the hero steps off and jumps to the ground.</summary>
public sealed class TreadOffYujian : TreadStation
{
    // Where the heavy sword is given back to the player, relative to the ground below the hero.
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

/// <summary>A gate in the air that opens when the hero touches it on her ridden sword.</summary>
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
