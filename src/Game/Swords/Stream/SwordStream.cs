using static Vorlane.CommonEvent;

namespace Vorlane;

/// The hero's stream of swords, light or heavy. A finger draws a stroke; swords near it are caught, circle it and follow the finger;
/// when it lifts they fly at what the stroke aims at.
public sealed partial class SwordStream : BaseHeroSkill
{
    /// So many moves pass before the hero is shown the next one.
    const int MovesBetween = 30;

    /// From how far a sword feels its place on the stroke, to how much of all forces and speeds that gives it.
    [Authored] readonly Curve _swordAdjustCurve = new([.2f, 1]);

    readonly EventHelper _evt = new();
    readonly StreamChain chain = new();
    readonly List<SwordCatchInfo> _catchSwordSet = []; // in the order in which they were caught
    StreamData _config = null!;
    SwordStreamInputHandler inputHandler = null!;
    Vector2 _touchingPoint, swishPlace;
    const float OutOfGround = .1f;
    float swishTime, swishWay, patience, sinceCatch;
    int movesUnseen;

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;
    static SwordStreamUI? display => UI_HeroSkillTips.Current?.swordStreamUI;

    public StreamData StreamData => _config;
    public override Vector2 touchingPoint => _touchingPoint;
    public override bool isAttacking => _catchSwordSet.Count > 0;

    /// A finger is down and draws.
    public bool isDrawing { get; private set; }

    /// The stroke's line, for those who show it.
    public StreamChain line => chain;
    public int heldNum => _catchSwordSet.Count;

    bool isHeavy => _config.streamType == StreamData.StreamType.heavy;

    /// In a heavy stream light swords have settings of their own.
    StreamData settingsFor(Sword sword) => isHeavy && sword.type != SwordType.heavySword ? _config.heavyCatchLightSwordData ?? _config : _config;

    // ---- life cycle

    public override void SetSkillData(DataAsset? config)
    {
        _config = (StreamData)config!;
        display?.setCatchCount(_config.duplicateCap);
        display?.reset();
        game.actorCrosshairManager?.SetCrosshairAnimDuration(_config.aimTime);
    }

    public override void init()
    {
        if (hasInit) return;
        base.init();
        inputHandler = new SwordStreamInputHandler(this);
        game.inputManager.switchInputHandler(inputHandler);
        _evt.addListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
        game.swordManager.swordControllerChangedEvent += removeSword;
        game.swordManager.actorRemoveEvent += onActorRemove;
    }

    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        clear();
        _evt.removeListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
        game.swordManager.swordControllerChangedEvent -= removeSword;
        game.swordManager.actorRemoveEvent -= onActorRemove;
    }

    public override void update()
    {
        if (!isDrawing || !hasInit) return;
        progress.Clear();
        chain.flexUpdate(_config);
        splitUpdate();
        catchUpdate();
        swishUpdate();
        display?.addCatchValues(heldNum, progress);
        sinceCatch += Time.Delta;
        if (patience > 0 && ((patience -= Time.Delta) <= 0 || heldNum > 0 && sinceCatch > OutOfGround)) onMoveEnd(giveup: false);
    }

    protected override void PhysicsStep()
    {
        if (isDrawing && hasInit) holdUpdate();
    }

    // ---- the stroke

    /// A quick stroke is over before its swords are out of the ground: it waits for those that are on their way.
    public void release()
    {
        if (heldNum == 0 ? _catchingHandlerSet.Count > 0 : sinceCatch < OutOfGround) patience = .4f;
        else onMoveEnd(giveup: false);
    }

    public void onCatchStart()
    {
        if (patience > 0) onMoveEnd(giveup: false);
        movesUnseen = MovesBetween;
        _evt.fireEvent(ID.OnPlayerPressStart, this);
        showHeld();
        foreach (var held in _catchSwordSet)
            if (held.sword.type == SwordType.heavySword) armHeavy(held.sword); // the one she rode on
        display?.setEnable(true);
        isDrawing = true;
    }

    public void onMove(Vector2 point)
    {
        _touchingPoint = point;
        if (movesUnseen++ < MovesBetween) return;
        movesUnseen = 0;
        _evt.fireEventImmediately(ID.onHeroStream, point);
    }

    public void moveHead(Vector2 point)
    {
        chain.moveHead(point, _config);
        findAimTarget();
    }

    public void onMoveEnd(bool giveup)
    {
        patience = 0;
        if (!giveup) findAimTarget(); // also for swords that came after the finger's last move
        movesUnseen = 0;
        var end = HeroAni.ControlEndType.giveup;
        if (!giveup && heldNum > 0 && ShootAimSword(out bool isForward))
            end = isForward ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.shootBack;
        _evt.fireEventImmediately(ID.onHeroStreamEnd, new HeroAni.ControlEndParam(end, default)); // whoever dodges still sees who is shot at
        _evt.fireEvent(ID.OnPlayerPressEnd, this);
        display?.setEnable(false);
        clear();
    }

    /// The stroke is over: lets go of all swords that are still held.
    void clear()
    {
        isDrawing = false;
        while (heldNum > 0)
        {
            ZLog.log("free sword in set");
            var sword = _catchSwordSet[0].sword;
            _catchSwordSet.RemoveAt(0);
            sword.free();
        }
        _catchingHandlerSet.Clear();
        splitting = null;
        chain.clear();
        aim.clear();
        ActorAimedSword.Clear();
        showMarks(0);
        if (display is { } shown) shown.reset();
        else NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "SwordStream", "_tipsUI is null!");
    }

    /// The sound of swords that are swung faster and faster.
    void swishUpdate()
    {
        const float gap = .2f, more = 10;
        if (heldNum == 0 || (swishTime += Time.Delta) <= gap) return;
        swishTime = 0;
        float way = Vector2.Distance(chain.head, swishPlace);
        if (way - swishWay > more) sound.PlaySoundEvent(SoundController.SoundEvents.Play_Sword_brandish);
        (swishWay, swishPlace) = (way, chain.head);
    }
}
