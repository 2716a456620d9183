using static Vorlane.CommonEvent;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A flyer that hovers from place to place and fires volleys of swords, one beat after it has spread them. A hit in between
/// cancels the volley. Ghost flyers can only be hurt by ghost swords. Ghost flyers and flyers possessed by darkness dodge strokes
/// that are aimed at them.
/// </summary>
public sealed partial class RangedFlyer : BeatEnemy<RangedFlyer>
{
    const float ShootDelay = .5f, GlideTime = 1.5f, BlendTime = .2f, RippleTime = .2f, DieTime = .25f;

    // A flyer that keeps away from the hero checks once a second whether she is within DangerRange, and then flies FleeDistance further away
    // within FleeTime. World units and seconds.
    const float DangerRange = 20, FleeDistance = 5, FleeTime = 1;

    [Authored] readonly bool isVirtualFlyer, _IsDemonization, firstCharge;

    // Whether the flyer keeps away from the hero instead of visiting its places in turn.
    [Authored] readonly bool needYJFreeMove;
    [Authored] readonly ShootSkill shootSkill = null!;
    [Authored] readonly GravitateSkill? _GravitateSkill;
    [Authored] readonly SceneObject generateSwordPos = null!;

    // Marks the flyer's first place. Active objects below it mark the others.
    [Authored] readonly SceneObject? movePosRoot;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath;

    // The flyer's eyes. They burn while it is enraged.
    [Authored] readonly SceneObject inRadicalRoot = null!;

    readonly List<Vector2> movePosArray = [];
    readonly EventHelper eventHelper = new();
    int curMoveIndex;
    bool movesFreely; // needYJFreeMove, unless changed since init
    Routine? yjDetectCoro, noiseIE;
    VFXActor? inRadicalVFX;

    /// <summary>True once only flyers are left in the level. This one is then enraged: it no longer rests between volleys.</summary>
    public bool inRadical { get; private set; }

    bool flees => isVirtualFlyer || _IsDemonization;

    /// <summary>Returns false for ghost flyers, which only ghost swords can hurt.</summary>
    public override bool getCanHurtByNormalSword() => !isVirtualFlyer;

    /// <summary>Does nothing: the flyer looks at its target, wherever it flies.</summary>
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    /// <summary>Puts the flyer into play, reads the places that it visits, and prepares its skills.</summary>
    public override void init()
    {
        (inRadical, movesFreely) = (false, needYJFreeMove);
        base.init();
        movePosArray.Clear();
        if (movePosRoot is not null) addPositions(movePosRoot, movePosArray);
        if (_IsDemonization) _GravitateSkill?.init(this);
        shootSkill.level = 0;
        if (isVirtualFlyer) shootSkill.setIsVirtual();
        if (flees) readyToBlink();
        judgeInRadical();
        eventHelper.addListener(ID.onEnemyDie, _ => judgeInRadical());
    }

    /// <summary>Takes the flyer out of play and ends its skills and effects.</summary>
    public override void unInit()
    {
        eventHelper.removeAllListener();
        _GravitateSkill?.unInit();
        shootSkill.reset();
        base.unInit();
        blickVFXRoot.init();
        inRadicalVFX?.die();
        inRadicalVFX = null;
        animation!.NoisePower = 0;
    }

    /// <summary>
    /// Restarts the flyer and chooses how it moves. YJMove: false to visit marked positions in turn, true to keep away from the
    /// hero. Before you pass true, call reInitInYuJianLevel(true).
    /// </summary>
    public void initWithYJFreeMove(bool YJMove)
    {
        movesFreely = YJMove;
        if (YJMove) movePosArray.Clear();
        restartStates();
    }

    /// <summary>
    /// The positions at which this flyer can open gravity fields, whirls that catch the player's swords. Set by
    /// InitGravitySkillByConfig, null before that.
    /// </summary>
    public SceneObject[]? UsingTrans { get; private set; }

    /// <summary>
    /// Sets up the flyer's gravity fields, whirls that catch the player's swords. defaultConfig: the settings that all fields
    /// share. posArray: the objects at which a field can open. The call does nothing if posArray is null, or if the flyer can't
    /// open gravity fields.
    /// </summary>
    public void InitGravitySkillByConfig(GravitySkillConfig defaultConfig, SceneObject[]? posArray)
    {
        if (posArray is null || _GravitateSkill is null) return;
        UsingTrans = posArray;
        _GravitateSkill.initByConfig(defaultConfig, posArray, this);
    }

    /// <summary>Creates the first state: prepare a volley, keep away from the hero, or rest, as content says.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : movesFreely ? new MoveState() : new IdleState();

    /// <summary>Returns a random target among those that still exist, or null. Each call may return another one.</summary>
    public override BaseActor? getOneTarget() =>
        getTargetList()?.FindAll(static target => target.Exists()) is { Count: > 0 } targets ? App.Current.Random.Pick(targets) : null;

    // Enrages the flyer if only flyers are left. Called at the start and whenever an enemy dies.
    bool judgeInRadical()
    {
        if (inRadical || game.levelManager.getLevelEnemy()?.TrueForAll(static enemy => enemy is RangedFlyer) != true) return false;
        inRadical = true;
        inRadicalVFX = game.vfxManager.generateVFX(VFXType.FlyerEye, inRadicalRoot, inRadicalRoot.Position, default);
        inRadicalVFX?.playLoop(0, null, true);
        return false;
    }

    /// <summary>Creates the state of rest. An enraged flyer prepares its next volley instead.</summary>
    protected override State createRestState() => inRadical ? new PrepareState() : new IdleState();

    // ---- hits

    /// <summary>Plays the hit motion. The current state then decides whether the volley is cancelled.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        recoil(pos == HurtPos.back ? "4.hit_back" : "4.hit_front", "1.idle");
        base.onHurt(realDamage, pos);
    }

    /// <summary>Cancels the volley. The flyer does nothing until the next beat.</summary>
    protected override void onInterrupted() => cancelAttack(new InterruptedState());

    /// <summary>
    /// Hits the flyer with the damage of the sword or weapon that touches it. Light and heavy swords pass through a ghost flyer
    /// and only leave a ripple.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isVirtualFlyer && other.owner is ISword { type: SwordType.lightSword or SwordType.heavySword })
        {
            noiseIE?.Stop();
            noiseIE = StartRoutine(doNoise(other.Object.Rotation));
        }
        base.onGameCollisionEnter(other);
    }

    // Lets a ripple run through the figure in the direction of the sword, in degrees.
    IEnumerator<Wait> doNoise(float rotation)
    {
        animation!.NoiseRotation = rotation;
        for (float time = 0; time < 2 * RippleTime; time += Time.Delta)
        {
            animation.NoisePower = 1 - Math.Abs(time / RippleTime - 1);
            yield return Wait.Frame;
        }
        animation.NoisePower = 0;
    }

    /// <summary>Plays the death and removes the flyer.</summary>
    protected override IEnumerator<Wait> CoDie() =>
        CoPlayDeath(deathVFX, DieTime, _IsDemonization ? SoundEvents.Play_Monster_Sfx_MoHua_Die : SoundEvents.Play_Monster_Sfx_Die);

    // ---- volleys

    /// <summary>
    /// Fires a volley at this object, or at a random target if it is null. Flyers possessed by darkness also open gravity fields.
    /// diffLevelScale: whether the difficulty scales the swords' speed and force.
    /// </summary>
    public void doAttack(SceneObject? target, bool diffLevelScale)
    {
        ZLog.log(Object.Name, "attack!");
        if (_IsDemonization && _GravitateSkill is { } fields)
        {
            fields.level = App.Current.Random.Range(0, fields.levelCount);
            fields.attack(generateSwordPos.Position2D);
        }
        StartRoutine(attackProcess());
        if ((target?.Position ?? getOneTarget()?.getAimPos()) is { } aim) StartRoutine(shootSwordCoro(new(aim.X, aim.Y), diffLevelScale));
    }

    IEnumerator<Wait> attackProcess()
    {
        var motion = animation!.Play("3.attack", loops: false);
        animation.Queue("1.idle");
        yield return Wait.Seconds(motion.Length);
        sendEvent(EnemyEvent.ID.onAttackEnd);
    }

    IEnumerator<Wait> shootSwordCoro(Vector2 aim, bool diffLevelScale)
    {
        yield return Wait.Seconds(ShootDelay);
        endTelegraph();
        var effect = isVirtualFlyer ? VFXType.FlyerAtkVir : VFXType.FlyerAtk;
        game.vfxManager.generateVFX(effect, null, generateSwordPos.Position, default)?.playOnce(1, null, true);
        shootSkill.attack(aim, Sword.Holder.Monster, this, diffLevelScale);
    }

    // ---- flight

    /// <summary>Flies to this position within half a second.</summary>
    public void FlyToStartPos(Vector2 startPos) => moveDest(startPos, .5f);

    /// <summary>Flies to a point within these seconds. The figure leans in the direction of flight.</summary>
    public void moveDest(Vector2 destPos, float duration)
    {
        stopMove();
        var offset = destPos - Object.Position2D;
        moveAbility!.move(new(destPos, 0), duration, "");
        if (offset == default) return;
        offset = Vector2.Normalize(offset);
        float ahead = faceDirection == PureMoveAbility.FaceDirection.left ? -offset.X : offset.X;
        lean(1, "5.move_down", -offset.Y);
        lean(2, "5.move_front", ahead);
        lean(3, "5.move_up", offset.Y);
        lean(4, "5.move_back", -ahead);
    }

    void lean(int track, string motion, float weight)
    {
        var entry = animation!.Play(motion, track: track);
        (entry.MixTime, entry.Alpha) = (BlendTime, Math.Max(weight, 0));
    }

    /// <summary>
    /// Lets the figure stop leaning in the direction of flight, and tells the current state that the flight is over. callerInfo,
    /// the text given at the start of the move, is only passed on to listeners.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        ZLog.log(Object.Name, "onMoveEnd");
        for (int track = 1; track <= 4; track++) animation!.StopTrack(track, BlendTime);
        base.onMoveEnd(callerInfo);
    }

    void doMoveNextPos()
    {
        if (movePosArray.Count == 0)
        {
            sendEvent(EnemyEvent.ID.onMoveEnd);
            return;
        }
        curMoveIndex = (curMoveIndex + 1) % movePosArray.Count;
        moveDest(movePosArray[curMoveIndex], GlideTime);
    }

    /// <summary>Lets the flyer retreat whenever the hero comes near, until cancelYujianDetectTarget is called.</summary>
    public void doYujianDetectTarget() => yjDetectCoro = StartRoutine(YJTargetDetect());

    /// <summary>Ends what doYujianDetectTarget has started: the flyer no longer keeps away from the hero.</summary>
    public void cancelYujianDetectTarget() => yjDetectCoro?.Stop();

    IEnumerator<Wait> YJTargetDetect()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (getOneTarget()?.getAimPos() is not { } aim || Vector2.Distance(Object.Position2D, new(aim.X, aim.Y)) >= DangerRange) continue;
            if (reservedSpace?.getFarFeasiblePos(new(aim.X, aim.Y), FleeDistance) is not [var position, ..]) continue;
            var middle = colliJudgeAbility!.getCollisionCenter();
            moveDest(position + Object.Position2D - new Vector2(middle.X, middle.Y), FleeTime);
        }
    }
}
