using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Base class for stations where the hero steps on or off a sword. Each has a switch that only the right kind of sword triggers,
/// and ground that exists only while the hero needs it.
/// </summary>
public abstract class TreadStation : BaseGearRoot
{
    // Souls that the player must own, one for each kind of stroke. Missing ones are given to him, because only heavy swords trigger
    // the switch.
    const int SoulsNeeded = 2;

    /// <summary>The switch of the station. Only swords that acceptsSword allows trigger it.</summary>
    [Authored] protected readonly TriggerGear treadTrigger = null!;

    /// <summary>
    /// The ground on which the hero stands at the station. Actors can use it only after the station has added it to the level's
    /// ground.
    /// </summary>
    [Authored] protected readonly TerrainBlock terrainBlock = null!;

    /// <summary>Connects the station to the event bus. All its subscriptions end in unInit.</summary>
    protected readonly EventHelper eventHelper = new();

    // Marks the walks that this station has requested, so that it recognises their end.
    string caller = "";

    /// <summary>Always treadSword, for all classes of stations.</summary>
    public override GearRootType gearRootType => GearRootType.treadSword;

    /// <summary>Returns the switch while the player can hit it, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    /// <summary>The manager of all ground in the level.</summary>
    protected static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// <summary>The manager of all swords in the level.</summary>
    protected static SwordManager swords => GamePlay.instance!.swordManager;

    /// <summary>Puts the station into play. Its switch can be hit only after activateGear.</summary>
    public override void init()
    {
        base.init();
        caller = "tread" + IDAllocator.getID();
    }

    /// <summary>
    /// Lets the player hit the switch. If he owns fewer than two sword souls, he also receives the missing ones, because he needs
    /// them to throw heavy swords.
    /// </summary>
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

    /// <summary>Takes the station and its switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        eventHelper.removeAllListener();
        if (!treadTrigger.hasInit) return;
        treadTrigger.onTriggerOpen -= onTreadTrigger;
        treadTrigger.unInit();
    }

    /// <summary>Returns whether this sword triggers the switch. By default only heavy swords do.</summary>
    protected virtual bool acceptsSword(BaseActor? sword) => sword is Sword { type: SwordType.heavySword };

    void onTreadTrigger(TriggerGear trigger)
    {
        begin(trigger.otherCollideAbility!.owner!);
        canBeAimingAt = false;
    }

    /// <summary>
    /// Called when the right kind of sword has hit the switch. The override must send the hero on her way, with placeThrownSword
    /// or sendHero.
    /// </summary>
    protected abstract void begin(BaseActor sword);

    /// <summary>
    /// Moves the thrown sword to the object station, and sends the hero there to step on it. Also adds terrainBlock, the ground
    /// on which she stands. Remove this ground when she has left.
    /// </summary>
    protected Sword placeThrownSword(BaseActor sword, SceneObject station)
    {
        var heavy = (Sword)sword;
        heavy.turnToTreadState(station, .5f);
        terrain.requestAddTerrainBlock(terrainBlock);
        sendHero(terrainBlock.centerSurfacePointPos + Vector2.UnitY);
        return heavy;
    }

    /// <summary>Sends the hero to a position in the world, and returns at once. onHeroArrived is called when she is there.</summary>
    protected void sendHero(Vector2 position) => eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(position, caller));

    bool onHeroMoveEnd(CommonEvent eventObj)
    {
        if (eventObj.eventData is string ended && ended == caller) onHeroArrived();
        return false;
    }

    /// <summary>
    /// Called each time the hero has reached the position to which sendHero has sent her. The override must send her on, or call
    /// complete.
    /// </summary>
    protected abstract void onHeroArrived();
}

/// <summary>A gap that the hero crosses by stepping on a heavy sword, which the player must throw to this station.</summary>
public sealed class TreadSwordRoot : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!, heroDestPos = null!;

    /// <summary>Marks the place for the sword. Hidden once the sword has been used.</summary>
    [Authored] readonly SceneObject? imageRoot;

    Sword? swordToStepOn;
    bool treadOnSwordMark;

    /// <summary>Places the thrown sword in the gap as a step, and sends the hero there.</summary>
    protected override void begin(BaseActor sword) => swordToStepOn = placeThrownSword(sword, swordDestTransform);

    /// <summary>
    /// Called twice. When the hero is on the sword, sends her on to the other side; when she is on the other side, completes the
    /// mechanism.
    /// </summary>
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

/// <summary>The start of a ride: when the player throws a heavy sword to this station, the hero steps on it and flies.</summary>
public sealed class TreadOnYujian : TreadStation
{
    [Authored] readonly SceneObject swordDestTransform = null!;

    Sword? thrownSword;

    /// <summary>Places the thrown sword at the station, and sends the hero there.</summary>
    protected override void begin(BaseActor sword) => thrownSword = placeThrownSword(sword, swordDestTransform);

    /// <summary>Starts the ride: replaces the thrown sword by the large one that the hero rides, and completes the mechanism.</summary>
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

/// <summary>The end of a ride: when the sword that the hero rides touches the switch, she steps off and jumps to the ground.</summary>
public sealed class TreadOffYujian : TreadStation
{
    // Where the heavy sword is given back to the player, relative to the ground below the hero.
    static readonly Vector2 SwordOffset = new(2.5f, -.2f);

    [Authored] readonly SceneObject heroDestPos = null!;
    [Authored] readonly SceneObject? imageRoot;

    /// <summary>Returns whether this is the sword that the hero rides.</summary>
    protected override bool acceptsSword(BaseActor? sword) => sword is YuJianSword;

    /// <summary>
    /// Ends the ride and sends the hero to the ground. Also gives the player a heavy sword, in place of the one that he used up
    /// to start the ride.
    /// </summary>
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

    /// <summary>
    /// Called when the hero has jumped down to the ground. Removes the temporary ground on which she stepped off the sword, and
    /// completes the mechanism.
    /// </summary>
    protected override void onHeroArrived()
    {
        terrain.requestRemoveTerrainBlock(terrainBlock);
        complete();
    }
}

/// <summary>A gate in the air that opens when the hero touches it while she rides a sword. It is completed then.</summary>
public sealed class WaitYujianGear : BaseGearRoot
{
    [Authored(Main = true)] readonly TriggerGear treadTrigger = null!;

    /// <summary>Always GearRootType.nothing, which means that GearFactory can't create this gate.</summary>
    public override GearRootType gearRootType => GearRootType.nothing;

    /// <summary>Returns the switch of the gate while it can be touched, otherwise null.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => treadTrigger.canBeAimingAt ? [treadTrigger] : null;

    /// <summary>Puts the gate into play. It can be opened only after activateGear.</summary>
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

    /// <summary>Lets the hero open the gate by touching it.</summary>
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
