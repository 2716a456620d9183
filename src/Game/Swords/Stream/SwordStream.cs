using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The sword stream, the hero's skill of leading flying swords. The player draws a stroke. Swords near it are caught, circle it
/// and follow the finger. When the finger is lifted, they fly at the targets of the stroke.
/// </summary>
public sealed partial class SwordStream : BaseHeroSkill
{
    /// <summary>Number of moves between two onHeroStream events, which tell the hero where the finger is.</summary>
    const int MovesPerHeroUpdate = 30;

    /// <summary>Seconds for which the camera shakes when swords are shot.</summary>
    const float ShotShakeTime = .1f;

    /// <summary>Fraction of all forces and speeds, by the relative distance of a held sword from its position on the stroke.</summary>
    [Authored] readonly Curve swordAdjustCurve = new([.2f, 1]);

    readonly EventHelper eventHelper = new();

    /// <summary>The last one is the current or most recent stroke. Earlier ones still wait for swords.</summary>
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

    /// <summary>The settings of the current skill level.</summary>
    public StreamData StreamData => config;

    /// <summary>
    /// How strongly a held sword is pulled to its place on the stroke: the closer it is, the more gently. Input: the sword's
    /// distance from there, as a fraction of <see cref="StreamData.calcuMaxDist"/>. Output: fraction of the full force and speed.
    /// </summary>
    public Curve adjustCurve => swordAdjustCurve;

    /// <summary>Position of the finger in the world, for the current or the last stroke.</summary>
    public override Vector2 touchingPoint => currentStroke.finger;

    /// <summary>True while any stroke holds swords.</summary>
    public override bool isAttacking => strokes.Exists(static stroke => stroke.heldCount > 0);

    /// <summary>True if the stream can catch a heavy sword, and false if it catches only light ones.</summary>
    public bool isHeavy => config.streamType == StreamData.StreamType.heavy;

    /// <summary>True while a finger draws a stroke.</summary>
    public bool isDrawing { get; private set; }

    /// <summary>Returns true if a finger draws this stroke now.</summary>
    public bool isBeingDrawn(Stroke stroke) => isDrawing && stroke == currentStroke;

    /// <summary>The line of the current stroke. After the finger was lifted, the line of the last stroke.</summary>
    public StrokeLine line => currentStroke.line;

    /// <summary>Number of swords that the current stroke holds. After the finger was lifted, the last stroke counts.</summary>
    public int heldCount => currentStroke.heldCount;

    /// <summary>Number of swords for each target of the current stroke, nearest target first.</summary>
    public Dictionary<BaseActor, int> AimActorDict => currentStroke.aim.swordsPerTarget;

    /// <summary>True if the stroke holds swords and the finger is exactly on a target, which then gets all of them.</summary>
    public bool IsAimOne => currentStroke.aim.hasExactTarget;

    /// <summary>
    /// The swords that were just shot, by their target. Only filled while the event onHeroStreamEnd is raised, so that enemies
    /// can dodge.
    /// </summary>
    public Dictionary<BaseActor, List<Sword>> ActorAimedSword { get; } = [];

    /// <summary>Returns the settings of this stream for a held sword. They can be different for light and for heavy swords.</summary>
    public StreamData settingsFor(Sword sword) =>
        isHeavy && sword.type != SwordType.heavySword ? config.heavyCatchLightSwordData ?? config : config;

    // ---- life cycle

    /// <summary>Applies the settings of a skill level, which must be a StreamData, and prepares the slots below the hero's feet.</summary>
    public override void SetSkillData(DataAsset? config)
    {
        this.config = (StreamData)config!;
        display?.setCatchCount(this.config.duplicateCap);
        display?.reset();
        game.actorCrosshairManager?.SetCrosshairAnimDuration(this.config.aimTime);
    }

    /// <summary>Lets the player draw strokes: gives the stream the input. Does nothing if it is selected already.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        if (inputHandler is null) subscribeToSwords();
        game.inputManager.switchInputHandler(inputHandler ??= new SwordStreamInputHandler(this));
        eventHelper.addListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    // The handlers are never removed, because strokes may wait for swords while the hero uses another skill.
    void subscribeToSwords()
    {
        game.swordManager.swordControllerChangedEvent += sword =>
        {
            foreach (var stroke in strokes) stroke.removeSword(sword);
        };
        game.swordManager.actorRemoveEvent += actor =>
        {
            foreach (var stroke in strokes) stroke.forgetActor(actor);
        };
    }

    /// <summary>Cancels the stroke that is being drawn, and releases its swords. Earlier strokes still catch and shoot theirs.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        if (!currentStroke.isLifted) endStroke(giveup: true);
        endPress();
        eventHelper.removeListener(ID.onHeavyStreamCatchDirect, catchHeavyDirect);
    }

    /// <summary>Updates the stroke that is being drawn, with its display and its sound.</summary>
    public override void update()
    {
        if (!isDrawing || !hasInit) return;
        currentStroke.update();
        swishUpdate();
        showStroke();
    }

    /// <summary>Pulls the held swords, and shoots those of strokes that have ended.</summary>
    protected override void PhysicsStep()
    {
        if (isDrawing) currentStroke.pullHeldSwords();
        for (int i = strokes.Count - 1; i >= 0; i--)
        {
            if (strokes[i] is { isLifted: true, isFinished: false }) updateEndedStroke(strokes[i]);
            if (strokes[i].isFinished && strokes[i] != currentStroke) strokes.RemoveAt(i);
        }
    }

    // A dead hero gets no more swords.
    void updateEndedStroke(Stroke waiting)
    {
        if (game.hero?.fsm?.isInState<HeroFSM.DeadState>() == true) waiting.releaseAll();
        else waiting.update();
        if (waiting.isFinished) shootStroke(waiting);
        else waiting.pullHeldSwords();
    }

    // ---- drawing a stroke

    /// <summary>Returns true if a stroke other than except already catches or holds the item.</summary>
    public bool isClaimedByOther(ICatchable item, Stroke except)
    {
        foreach (var other in strokes)
            if (other != except && other.claims(item)) return true;
        return false;
    }

    /// <summary>Called when a finger is put down. Starts a stroke; moveHead then sets its position.</summary>
    public void onCatchStart()
    {
        beginStroke();
        movesSinceHeroUpdate = MovesPerHeroUpdate;
        eventHelper.fireEvent(ID.OnPlayerPressStart, this);
        showSlots();
        display?.setEnable(true);
        isDrawing = true;
    }

    // The next line must first grow back the length by which the last one was shortened.
    void beginStroke()
    {
        if (currentStroke.isLifted) strokes.Add(new(this, line.flexLength));
    }

    /// <summary>Tells the hero where the finger is, so that her pose follows it. Call this whenever the finger moves.</summary>
    public void onMove(Vector2 point)
    {
        if (movesSinceHeroUpdate++ < MovesPerHeroUpdate) return;
        movesSinceHeroUpdate = 0;
        eventHelper.fireEventImmediately(ID.onHeroStream, point);
    }

    /// <summary>Moves the current stroke to the finger, in world coordinates.</summary>
    public void moveHead(Vector2 point) => currentStroke.moveHead(point);

    /// <summary>
    /// Ends the current stroke, because the finger was lifted. Its swords are shot at their targets. If there is no target, or
    /// isCancelled is true, they are released instead.
    /// </summary>
    public void onMoveEnd(bool isCancelled)
    {
        movesSinceHeroUpdate = 0;
        if (!currentStroke.isLifted) endStroke(isCancelled);
        eventHelper.fireEvent(ID.OnPlayerPressEnd, this);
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

    // Enemies that dodge need the targets, so ActorAimedSword is cleared after the event.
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
        var end = !isShot ? HeroAni.ControlEndType.giveup
            : rightwardBalance >= 0 ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.shootBack;
        if (isShot || shot.isFinished && shot == currentStroke)
            eventHelper.fireEventImmediately(ID.onHeroStreamEnd, new HeroAni.ControlEndParam(end, default));
        ActorAimedSword.Clear();
        if (shot.isFinished) shot.releaseAll();
    }

    // When the hero dismounts, the ridden sword becomes a held one, even if no finger is down.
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

    // Plays the sound of swords that are swung faster and faster.
    void swishUpdate()
    {
        const float interval = .2f, minGrowth = 10;
        if (heldCount == 0 || (swishTime += Time.Delta) <= interval) return;
        swishTime = 0;
        float distance = Vector2.Distance(line.head, swishPosition);
        if (distance - swishDistance > minGrowth) sound.PlaySoundEvent(SoundController.SoundEvents.Play_Sword_brandish);
        (swishDistance, swishPosition) = (distance, line.head);
    }
}
