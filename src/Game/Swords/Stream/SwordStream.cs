using static Vorlane.CommonEvent;

namespace Vorlane;

/// The hero's stream of swords, light or heavy. A finger draws a stroke; swords near it are caught, circle it and follow the finger;
/// when it lifts they fly at what the stroke aims at.
public sealed partial class SwordStream : BaseHeroSkill
{
    /// How many moves pass before the hero is shown the next one.
    const int MovesBetween = 30;

    /// The camera feels that swords are sent.
    const float KickTime = .1f;

    /// From how far a sword feels its place on the stroke, to how much of all forces and speeds that gives it.
    [Authored] readonly Curve swordAdjustCurve = new([.2f, 1]);

    readonly EventHelper evt = new();

    /// The last one is being drawn, or was drawn last. Those before it still wait for swords.
    readonly List<Stroke> strokes = [];
    StreamData config = null!;
    SwordStreamInputHandler? inputHandler;
    Vector2 swishPlace;
    float swishTime, swishWay;
    int movesUnseen;

    public SwordStream() => strokes.Add(new(this, 0));

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    Stroke stroke => strokes[^1];

    public StreamData StreamData => config;
    public Curve adjustCurve => swordAdjustCurve;
    public override Vector2 touchingPoint => stroke.finger;
    public override bool isAttacking => strokes.Exists(static one => one.heldNum > 0);
    public bool isHeavy => config.streamType == StreamData.StreamType.heavy;

    /// A finger is down and draws.
    public bool isDrawing { get; private set; }

    public bool isDrawn(Stroke one) => isDrawing && one == stroke;

    /// The stroke's line, for those who show it.
    public StreamChain line => stroke.line;
    public int heldNum => stroke.heldNum;

    /// How many swords each target gets, the nearest first.
    public Dictionary<BaseActor, int> AimActorDict => stroke.aim.shares;

    /// The finger lies right on a target.
    public bool IsAimOne => stroke.aim.isExact;

    /// The swords on their way to each target, while that is being told.
    public Dictionary<BaseActor, List<Sword>> ActorAimedSword { get; } = [];

    /// In a heavy stream light swords have settings of their own.
    public StreamData settingsFor(Sword sword) =>
        isHeavy && sword.type != SwordType.heavySword ? config.heavyCatchLightSwordData ?? config : config;

    // ---- life cycle

    public override void SetSkillData(DataAsset? config)
    {
        this.config = (StreamData)config!;
        display?.setCatchCount(this.config.duplicateCap);
        display?.reset();
        game.actorCrosshairManager?.SetCrosshairAnimDuration(this.config.aimTime);
    }

    public override void init()
    {
        if (hasInit) return;
        base.init();
        if (inputHandler is null) watchSwords();
        game.inputManager.switchInputHandler(inputHandler ??= new SwordStreamInputHandler(this));
        evt.addListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    /// From now on for good: strokes may wait for swords while another skill is in hand.
    void watchSwords()
    {
        game.swordManager.swordControllerChangedEvent += sword =>
        {
            foreach (var one in strokes) one.lose(sword);
        };
        game.swordManager.actorRemoveEvent += actor =>
        {
            foreach (var one in strokes) one.forget(actor);
        };
    }

    /// Another skill gets the finger, but not the swords that are on their way.
    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        if (!stroke.isLifted) endStroke(giveup: true);
        endPress();
        evt.removeListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    public override void update()
    {
        if (!isDrawing || !hasInit) return;
        stroke.update();
        swishUpdate();
        showStroke();
    }

    protected override void PhysicsStep()
    {
        if (isDrawing) stroke.holdUpdate();
        for (int i = strokes.Count - 1; i >= 0; i--)
        {
            if (strokes[i] is { isLifted: true, isOver: false }) goOn(strokes[i]);
            if (strokes[i].isOver && strokes[i] != stroke) strokes.RemoveAt(i);
        }
    }

    /// The fallen get no more swords.
    void goOn(Stroke waiting)
    {
        if (game.hero?.fsm?.isInState<HeroFSM.DeadState>() == true) waiting.letGo();
        else waiting.update();
        if (waiting.isOver) send(waiting);
        else waiting.holdUpdate();
    }

    // ---- the stroke

    /// Each sword belongs to the stroke that was the first to reach it.
    public bool isTaken(ICatchable item, Stroke by)
    {
        foreach (var other in strokes)
            if (other != by && other.claims(item)) return true;
        return false;
    }

    public void onCatchStart()
    {
        beginStroke();
        movesUnseen = MovesBetween;
        evt.fireEvent(ID.OnPlayerPressStart, this);
        showRow();
        display?.setEnable(true);
        isDrawing = true;
    }

    /// What the last one has drawn in, the next one has to grow first.
    void beginStroke()
    {
        if (stroke.isLifted) strokes.Add(new(this, line.flexLength));
    }

    /// Now and then the hero is shown where the finger is. The stroke itself follows by moveHead.
    public void onMove(Vector2 point)
    {
        if (movesUnseen++ < MovesBetween) return;
        movesUnseen = 0;
        evt.fireEventImmediately(ID.onHeroStream, point);
    }

    public void moveHead(Vector2 point) => stroke.moveHead(point);

    public void onMoveEnd(bool giveup)
    {
        movesUnseen = 0;
        if (!stroke.isLifted) endStroke(giveup);
        evt.fireEvent(ID.OnPlayerPressEnd, this);
        endPress();
    }

    void endStroke(bool giveup)
    {
        if (giveup) stroke.letGo();
        else stroke.lift();
        send(stroke);
    }

    void endPress()
    {
        isDrawing = false;
        display?.setEnable(false);
        display?.reset();
        showMarks(0);
    }

    /// What is in hand flies at its targets. Whoever dodges sees at whom.
    void send(Stroke lifted)
    {
        lifted.shoot(ActorAimedSword);
        int toTheRight = 0;
        foreach (var (target, swords) in ActorAimedSword)
            foreach (var sword in swords) toTheRight += sword.Object.Position2D.X > target.getAimPos().X ? -1 : 1;
        bool isShot = ActorAimedSword.Count > 0;
        if (isShot)
        {
            sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_Vo_Actor_ZhongJian : SoundController.SoundEvents.Play_Vo_Actor_QingJian);
            CameraManager.instance?.ShakeCamera(KickTime);
        }
        var end = !isShot ? HeroAni.ControlEndType.giveup : toTheRight >= 0 ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.shootBack;
        if (isShot || lifted.isOver && lifted == stroke) evt.fireEventImmediately(ID.onHeroStreamEnd, new HeroAni.ControlEndParam(end, default));
        ActorAimedSword.Clear();
        if (lifted.isOver) lifted.letGo();
    }

    /// The hero has left the sword she rode on: it comes to her hand, also while no finger is down.
    bool catchHeavyDirect(CommonEvent eventObj)
    {
        if (!isHeavy || game.swordManager.generateSword(SwordType.heavySword, (Vector2)eventObj.eventData!, 0, Team.playerSide) is not { } sword)
            return true;
        sword.setAppearanceLevel(HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream));
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        beginStroke();
        stroke.hold(sword, 0);
        return true;
    }

    /// The sound of swords that are swung faster and faster.
    void swishUpdate()
    {
        const float gap = .2f, more = 10;
        if (heldNum == 0 || (swishTime += Time.Delta) <= gap) return;
        swishTime = 0;
        float way = Vector2.Distance(line.head, swishPlace);
        if (way - swishWay > more) sound.PlaySoundEvent(SoundController.SoundEvents.Play_Sword_brandish);
        (swishWay, swishPlace) = (way, line.head);
    }
}
