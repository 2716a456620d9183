using static Vorlane.CommonEvent;

namespace Vorlane;

/// The hero's stream of swords, light or heavy. A finger draws a stroke; swords near it are caught, circle it and follow the finger;
/// when it lifts they fly at what the stroke aims at.
public sealed partial class SwordStream : BaseHeroSkill
{
    /// How many moves pass before the hero is shown the next one.
    const int MovesPerHeroUpdate = 30;

    /// The camera feels that swords are sent.
    const float ShotShakeTime = .1f;

    /// From how far a sword feels its place on the stroke, to how much of all forces and speeds that gives it.
    [Authored] readonly Curve swordAdjustCurve = new([.2f, 1]);

    readonly EventHelper evt = new();

    /// The last one is being drawn, or was drawn last. Those before it still wait for swords.
    readonly List<Stroke> strokes = [];
    StreamData config = null!;
    SwordStreamInputHandler? inputHandler;
    Vector2 swishPosition;
    float swishTime, swishDistance;
    int movesSinceHeroUpdate;

    public SwordStream() => strokes.Add(new(this, 0));

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    Stroke currentStroke => strokes[^1];

    public StreamData StreamData => config;
    public Curve adjustCurve => swordAdjustCurve;
    public override Vector2 touchingPoint => currentStroke.finger;
    public override bool isAttacking => strokes.Exists(static one => one.heldNum > 0);
    public bool isHeavy => config.streamType == StreamData.StreamType.heavy;

    /// A finger is down and draws.
    public bool isDrawing { get; private set; }

    public bool isBeingDrawn(Stroke one) => isDrawing && one == currentStroke;

    /// The stroke's line, for those who show it.
    public StrokeLine line => currentStroke.line;
    public int heldNum => currentStroke.heldNum;

    /// How many swords each target gets, the nearest first.
    public Dictionary<BaseActor, int> AimActorDict => currentStroke.aim.swordsPerTarget;

    /// The finger lies right on a target.
    public bool IsAimOne => currentStroke.aim.isExact;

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
        if (inputHandler is null) subscribeToSwords();
        game.inputManager.switchInputHandler(inputHandler ??= new SwordStreamInputHandler(this));
        evt.addListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    /// From now on for good: strokes may wait for swords while another skill is in hand.
    void subscribeToSwords()
    {
        game.swordManager.swordControllerChangedEvent += sword =>
        {
            foreach (var one in strokes) one.removeSword(sword);
        };
        game.swordManager.actorRemoveEvent += actor =>
        {
            foreach (var one in strokes) one.forgetActor(actor);
        };
    }

    /// Another skill gets the finger, but not the swords that are on their way.
    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        if (!currentStroke.isLifted) endStroke(giveup: true);
        endPress();
        evt.removeListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    public override void update()
    {
        if (!isDrawing || !hasInit) return;
        currentStroke.update();
        swishUpdate();
        showStroke();
    }

    protected override void PhysicsStep()
    {
        if (isDrawing) currentStroke.holdUpdate();
        for (int i = strokes.Count - 1; i >= 0; i--)
        {
            if (strokes[i] is { isLifted: true, isFinished: false }) updateEndedStroke(strokes[i]);
            if (strokes[i].isFinished && strokes[i] != currentStroke) strokes.RemoveAt(i);
        }
    }

    /// The fallen get no more swords.
    void updateEndedStroke(Stroke waiting)
    {
        if (game.hero?.fsm?.isInState<HeroFSM.DeadState>() == true) waiting.releaseAll();
        else waiting.update();
        if (waiting.isFinished) shootStroke(waiting);
        else waiting.holdUpdate();
    }

    // ---- the stroke

    /// Each sword belongs to the stroke that was the first to reach it.
    public bool isClaimedByOther(ICatchable item, Stroke by)
    {
        foreach (var other in strokes)
            if (other != by && other.claims(item)) return true;
        return false;
    }

    public void onCatchStart()
    {
        beginStroke();
        movesSinceHeroUpdate = MovesPerHeroUpdate;
        evt.fireEvent(ID.OnPlayerPressStart, this);
        showSlots();
        display?.setEnable(true);
        isDrawing = true;
    }

    /// What the last one has drawn in, the next one has to grow first.
    void beginStroke()
    {
        if (currentStroke.isLifted) strokes.Add(new(this, line.flexLength));
    }

    /// Now and then the hero is shown where the finger is. The stroke itself follows by moveHead.
    public void onMove(Vector2 point)
    {
        if (movesSinceHeroUpdate++ < MovesPerHeroUpdate) return;
        movesSinceHeroUpdate = 0;
        evt.fireEventImmediately(ID.onHeroStream, point);
    }

    public void moveHead(Vector2 point) => currentStroke.moveHead(point);

    public void onMoveEnd(bool giveup)
    {
        movesSinceHeroUpdate = 0;
        if (!currentStroke.isLifted) endStroke(giveup);
        evt.fireEvent(ID.OnPlayerPressEnd, this);
        endPress();
    }

    void endStroke(bool giveup)
    {
        if (giveup) currentStroke.releaseAll();
        else currentStroke.endDrawing();
        shootStroke(currentStroke);
    }

    void endPress()
    {
        isDrawing = false;
        display?.setEnable(false);
        display?.reset();
        hideCatchMarksFrom(0);
    }

    /// What is in hand flies at its targets. Whoever dodges sees at whom.
    void shootStroke(Stroke shot)
    {
        shot.shoot(ActorAimedSword);
        int rightwardBalance = 0;
        foreach (var (target, swords) in ActorAimedSword)
            foreach (var sword in swords) rightwardBalance += sword.Object.Position2D.X > target.getAimPos().X ? -1 : 1;
        bool isShot = ActorAimedSword.Count > 0;
        if (isShot)
        {
            sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_Vo_Actor_ZhongJian : SoundController.SoundEvents.Play_Vo_Actor_QingJian);
            CameraManager.instance?.ShakeCamera(ShotShakeTime);
        }
        var end = !isShot ? HeroAni.ControlEndType.giveup : rightwardBalance >= 0 ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.shootBack;
        if (isShot || shot.isFinished && shot == currentStroke) evt.fireEventImmediately(ID.onHeroStreamEnd, new HeroAni.ControlEndParam(end, default));
        ActorAimedSword.Clear();
        if (shot.isFinished) shot.releaseAll();
    }

    /// The hero has left the sword she rode on: it comes to her hand, also while no finger is down.
    bool catchHeavyDirect(CommonEvent eventObj)
    {
        if (!isHeavy || game.swordManager.generateSword(SwordType.heavySword, (Vector2)eventObj.eventData!, 0, Team.playerSide) is not { } sword)
            return true;
        sword.setAppearanceLevel(HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream));
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        beginStroke();
        currentStroke.addSword(sword, 0);
        return true;
    }

    /// The sound of swords that are swung faster and faster.
    void swishUpdate()
    {
        const float interval = .2f, minGrowth = 10;
        if (heldNum == 0 || (swishTime += Time.Delta) <= interval) return;
        swishTime = 0;
        float distance = Vector2.Distance(line.head, swishPosition);
        if (distance - swishDistance > minGrowth) sound.PlaySoundEvent(SoundController.SoundEvents.Play_Sword_brandish);
        (swishDistance, swishPosition) = (distance, line.head);
    }
}
