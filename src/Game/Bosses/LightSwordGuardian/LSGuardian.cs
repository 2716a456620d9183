using static Vorlane.LSGurdianAttackPattern;

namespace Vorlane;

/// <summary>
/// A floating giant of bronze, a boss. Its left arm sends volleys of swords; its right arm takes swords away from the player.
/// Only the arms can be hurt. Once one arm is lost, only ghost swords can hurt the other. The giant itself shoots ghost swords,
/// and the player can catch them.
/// </summary>
public sealed partial class LSGuardian : Guardian<LSGuardian, LSGuardianArm, LSGuardian.LocalEvent>, IMessenger
{
    /// <summary>
    /// Stage of the fight. one: first stage, with both arms. shootTwo: second stage, with only the left arm, which shoots swords.
    /// graviTwo: second stage, with only the right arm, which opens gravity fields.
    /// </summary>
    public enum Stage { one, shootTwo, graviTwo }

    /// <summary>What an arm does in one attack: it uses its skill (attack), or does nothing (none).</summary>
    public enum SkillType { none, attack }

    /// <summary>Kinds of events: the beat; the loss of the first arm; the loss of the second.</summary>
    public enum EventID { onTurn, onChangeStage, onDie }

    /// <summary>
    /// Event for the state machine of the bronze giant. eventData is only used with onChangeStage: true if the right arm remains,
    /// false if the left one does.
    /// </summary>
    public readonly record struct LocalEvent(EventID eventID, object? eventData = null) : IGuardianEvent<LocalEvent>
    {
        public static LocalEvent beat => new(EventID.onTurn);
    }

    [Authored] readonly LSGurdianAttackPattern[] stageOneConfigs = [], stageTwoShootConfigs = [], stageTwoGraviConfigs = [];
    [Authored] readonly ShootSkill shootSkill = null!;
    [Authored] readonly GravitateSkill gravitatekill = null!;

    // Positions to which the giant flies, in this order, again and again.
    [Authored] readonly SceneObject[] dstTransforms = [];

    // Position to which the giant flies when it is defeated.
    [Authored] readonly SceneObject? dieSpeakPos;

    // Units per second.
    [Authored] readonly float moveSpeed = 20;

    readonly EventHelper eventHelper = new();
    Vector2[] dstPositions = [];
    LSGurdianAttackPattern stageCurConfigs = null!;
    int curConfigIndex, moveIdx;
    float initPosZ;

    /// <summary>Which arms the giant still has. Changes four seconds after the first arm is lost.</summary>
    public Stage stage { get; private set; }

    /// <summary>Always LSGBoss.</summary>
    public override EnemyType getType() => EnemyType.LSGBoss;

    /// <summary>Puts the giant with its skills into play. The first fight against it in a playthrough starts with its first attack pattern.</summary>
    public override void init()
    {
        base.init();
        stage = Stage.one;
        gravitatekill.init(this);
        initVFX();
        dstPositions = Array.ConvertAll(dstTransforms, static point => point.Position2D);
        (moveIdx, initPosZ) = (-1, Object.Depth);
        eventHelper.addListener(CommonEvent.ID.onHeroStreamEnd, onStreamSword);
        stageCurConfigs = getCurRandomConfig();
        if (FirstFight.TryBegin(nameof(LSGuardian))) stageCurConfigs = stageOneConfigs[0];
        startStateMachine(new IdleState(), new GlobalState());
    }

    /// <summary>Ends its skills and subscriptions and takes the giant out of play.</summary>
    public override void unInit()
    {
        eventHelper.removeAllListener();
        gravitatekill.unInit();
        endRipples();
        base.unInit();
    }

    /// <summary>
    /// Called by an arm that is defeated. If the other arm is left, it fights on, and only virtual swords, which are ghosts, can
    /// hurt it. If both arms are lost, the giant is defeated.
    /// </summary>
    public void onArmDie(LSGuardianArm arm)
    {
        removeArm(arm);
        stopPrepareVfx();
        if (!rightArm.hasInit && !leftArm.hasInit)
        {
            fsm?.onMessage(new(EventID.onDie));
            return;
        }
        bool isR = arm != rightArm;
        (isR ? rightArm : leftArm).setVirEnable();
        showRipplesOn(isR ? noiseCollideRight : noiseCollideLeft);
        fsm?.onMessage(new(EventID.onChangeStage, isR));
        eventHelper.fireEvent(CommonEvent.ID.onLSGBoosStage2);
    }

    // ---- choosing attacks

    LSGurdianAttackPattern getCurRandomConfig() => App.Current.Random.Pick(stage switch
    {
        Stage.one => stageOneConfigs,
        Stage.shootTwo => stageTwoShootConfigs,
        _ => stageTwoGraviConfigs,
    });

    AttackNode getAndStepAction()
    {
        var action = stageCurConfigs.attackNodes[curConfigIndex++];
        if (curConfigIndex >= stageCurConfigs.attackNodes.Length) beginPattern();
        return action;
    }

    void beginPattern() => (stageCurConfigs, curConfigIndex) = (getCurRandomConfig(), 0);

    // True if the giant flies to another position before its next attack.
    bool getNeedMove() => stageCurConfigs.attackNodes[curConfigIndex].move;

    void doStageTwoDone(bool isR)
    {
        stage = isR ? Stage.graviTwo : Stage.shootTwo;
        beginPattern();
    }

    // ---- attacks

    void doShootSkill(int level)
    {
        lPrepareVFX.stop();
        lPrepareSucVFX.playOnce(1, null, false);
        leftArm.setStatus(StatusBar.BarStatus.idle);
        shootSkill.level = level;
        shootSkill.attack(Sword.Holder.Boss, this);
    }

    void doGraviSkill(int level)
    {
        rPrepareVFX.stop();
        rPrepareSucVFX.playOnce(1, null, false);
        rightArm.setStatus(StatusBar.BarStatus.idle);
        gravitatekill.level = level;
        gravitatekill.attack(rPrepareSucVFX.Object.Position2D);
    }

    // ---- movement

    /// <summary>Does nothing: the giant doesn't turn when it flies to the other side.</summary>
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    Vector2 getNextMovePos() => dstPositions.Length == 0 ? Object.Position2D : dstPositions[++moveIdx % dstPositions.Length];

    void doPureMove(Vector2 destPos, float duration)
    {
        stopMove();
        moveAbility!.move(new(destPos, initPosZ), duration, "");
    }
}
