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

    /// <summary>The switch of the station, which only the right kind of sword triggers.</summary>
    [Authored] protected readonly TriggerGear treadTrigger = null!;
    /// <summary>The ground of the station, which exists only while the hero needs it.</summary>
    [Authored] protected readonly TerrainBlock terrainBlock = null!;

    /// <summary>Sends the station's events and holds its subscriptions.</summary>
    protected readonly EventHelper eventHelper = new();

    // Marks the walks that this station has requested, so that it recognises their end.
    string caller = "";

    /// <summary>Always treadSword, whatever the station is for.</summary>
    public override GearRootType gearRootType => GearRootType.treadSword;
    /// <summary>Returns the switch while it can be hit, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    /// <summary>The manager of all ground in the level.</summary>
    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;
    /// <summary>The manager of all swords in the level.</summary>
    protected static SwordManager swords => GamePlay.instance!.swordManager;

    /// <summary>Prepares the station. Its switch works only after activateGear.</summary>
    public override void init()
    {
        base.init();
        caller = "tread" + IDAllocator.getID();
    }

    /// <summary>Lets the player hit the switch. Also gives him the souls that he needs for heavy swords, if he has too few.</summary>
    public override void activateGear()
    {
        if (treadTrigger.hasInit) return;
        treadTrigger.init();
        treadTrigger.setEnable(true);
        treadTrigger.acceptsSword = acceptsSword;
        treadTrigger.onTriggerOpen += onTreadTrigger;
        eventHelper.addListener(ID.onHeroMoveEnd, onHeroMoveEnd);
        canBeAimingAt = true;
        for (int souls = UserDataManager.Instance.TotalSoul; souls < SoulsNeeded; souls++) eventHelper.fireEventImmediately(ID.OnGetSwordSoul, 1);
    }

    /// <summary>Takes the switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        eventHelper.removeAllListener();
        if (!treadTrigger.hasInit) return;
        treadTrigger.onTriggerOpen -= onTreadTrigger;
        treadTrigger.unInit();
    }

    /// <summary>Returns whether this sword can trigger the switch. By default only heavy ones can.</summary>
    protected virtual bool acceptsSword(BaseActor? sword) => sword is Sword { type: SwordType.heavySword };

    void onTreadTrigger(TriggerGear trigger)
    {
        begin(trigger.otherCollideAbility!.owner!);
        canBeAimingAt = false;
    }

    /// <summary>Called when the right sword has hit the switch. The override uses that sword and sends the hero on her way.</summary>
    protected abstract void begin(BaseActor sword);

    /// <summary>Lays the thrown sword down at this place, where the hero can step on it, and sends her there. Returns the same sword.</summary>
    protected Sword placeThrownSword(BaseActor sword, SceneObject place)
    {
        var heavy = (Sword)sword;
        heavy.turnToTreadState(place, .5f);
        terrain.requestAddTerrainBlock(terrainBlock);
        sendHero(terrainBlock.centerSurfacePointPos + Vector2.UnitY);
        return heavy;
    }

    /// <summary>Sends the hero to a position. onHeroArrived is called when she is there.</summary>
    protected void sendHero(Vector2 position) => eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(position, caller));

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

    /// <summary>Lays the sword down as a step, and sends the hero there.</summary>
    protected override void begin(BaseActor sword) => swordToStepOn = placeThrownSword(sword, swordDestTransform);

    /// <summary>Called twice: when the hero is on the sword, sends her on to the other side; when she is there, completes the mechanism.</summary>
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

/// <summary>The start of a ride: when the player throws a heavy sword here, the hero steps on it and flies.</summary>
public sealed class TreadOnYujian : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!;

    Sword? thrownSword;

    /// <summary>Lays the sword down, and sends the hero there.</summary>
    protected override void begin(BaseActor sword) => thrownSword = placeThrownSword(sword, swordDestTransform);

    /// <summary>Replaces the thrown sword by the one that the hero rides, and completes the mechanism.</summary>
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
    static readonly Vector2 SwordOffset = new(2.5f, -.2f);

    [Authored] readonly SceneObject heroDestPos = null!;
    [Authored] readonly SceneObject? imageRoot;

    /// <summary>Returns whether this is the sword that the hero rides.</summary>
    protected override bool acceptsSword(BaseActor? sword) => sword is YuJianSword;

    /// <summary>Ends the ride, gives the player a heavy sword back, and sends the hero to the ground.</summary>
    protected override void begin(BaseActor sword)
    {
        ((YuJianSword)sword).Activate = false;
        terrainBlock.Object.Position2D = GamePlay.instance!.hero!.getFootPos() - Vector2.UnitY;
        eventHelper.fireEvent(ID.onHeavyStreamCatchDirect, terrainBlock.Object.Position2D + SwordOffset);
        terrain.requestAddTerrainBlock(terrainBlock);
        sendHero(heroDestPos.Position2D);
        swords.IsYuJianSword = false;
        imageRoot?.Active = false;
    }

    /// <summary>Removes the ground of the station and completes the mechanism.</summary>
    protected override void onHeroArrived()
    {
        terrain.requestRemoveTerrainBlock(terrainBlock);
        complete();
    }
}

/// <summary>A gate in the air that opens when the hero touches it while she rides a sword.</summary>
public sealed class WaitYujianGear : BaseGearRoot
{
    [Authored(Main = true)] readonly TriggerGear treadTrigger = null!;

    /// <summary>Always GearRootType.nothing, because these gates have no kind of their own.</summary>
    public override GearRootType gearRootType => GearRootType.nothing;
    /// <summary>Returns the gate's switch while it can be touched, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    /// <summary>Prepares the gate. It opens only after activateGear.</summary>
    public override void init()
    {
        base.init();
        treadTrigger.init();
        treadTrigger.acceptsSword = static sword => sword is YuJianSword;
        treadTrigger.setEnable(false);
        treadTrigger.onTriggerOpen += onTreadTrigger;
    }

    /// <summary>Takes the gate's switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        treadTrigger.onTriggerOpen -= onTreadTrigger;
        treadTrigger.unInit();
    }

    /// <summary>Lets the hero open the gate from now on.</summary>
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
