using static Vorlane.LSGurdianAttackPattern;

namespace Vorlane;

/// A giant of bronze that floats. Its left arm sends volleys of swords, its right one takes the player's away.
/// Only the arms can be hurt, and the one that is left only by swords that are not real: those it has sent itself.
public sealed partial class LSGuardian : BaseEnemy
{
    public enum Stage { one, shootTwo, graviTwo }
    public enum SkillType { none, attack }
    public enum EventID { onTurn, onChangeStage, onDie }

    /// With a change of stage: whether the right arm is left.
    public readonly record struct LocalEvent(EventID eventID, object? eventData = null);

    [Authored] readonly LSGurdianAttackPattern[] _stageOneConfigs = [], _stageTwoShootConfigs = [], _stageTwoGraviConfigs = [];
    [Authored] readonly LSGuardianArm rightArm = null!, leftArm = null!;
    [Authored] readonly ShootSkill _shootSkill = null!;
    [Authored] readonly GravitateSkill _gravitatekill = null!;

    /// Where it flies, in this order and round again; and where to when it has lost.
    [Authored] readonly SceneObject[] dstTransforms = [];
    [Authored] readonly SceneObject? dieSpeakPos;

    /// Units a second.
    [Authored] readonly float moveSpeed = 20;

    readonly EventHelper _eventHelper = new();
    readonly HashSet<BaseActor> _livingArms = [];
    readonly List<Vector3> _armPlaces = [];
    Vector2[] dstPositions = [];
    LSGurdianAttackPattern _stageCurConfigs = null!;
    int _curConfigIndex, _moveIdx;
    float _initPosZ;

    public Stage stage { get; private set; }
    public FSM<LSGuardian, LocalEvent>? fsm { get; private set; }

    public override EnemyType getType() => EnemyType.LSGBoss;

    public override void init()
    {
        base.init();
        stopLookAt();
        stage = Stage.one;
        _gravitatekill.init(this);
        initVFX();
        dstPositions = Array.ConvertAll(dstTransforms, static place => place.Place);
        initArm(rightArm);
        initArm(leftArm);
        (_moveIdx, _initPosZ) = (-1, Object.Depth);
        _eventHelper.addListener(CommonEvent.ID.onHeroStreamEnd, onStreamSword);
        _stageCurConfigs = getCurRandomConfig();
        if (FirstFight.Begins(nameof(LSGuardian))) _stageCurConfigs = _stageOneConfigs[0];
        fsm = FSMManager.instance.createFSM(this, new IdleState(), new GlobalState());
        fsm.start();
    }

    void initArm(LSGuardianArm arm)
    {
        arm.Object.Active = true;
        arm.init();
        (arm.owner, arm.LSGOwner) = (this, this);
    }

    public override void unInit()
    {
        if (rightArm.hasInit) rightArm.unInit();
        if (leftArm.hasInit) leftArm.unInit();
        fsm?.stop();
        fsm = null;
        _eventHelper.removeAllListener();
        _gravitatekill.unInit();
        unInitVFX();
        base.unInit();
    }

    // ---- what can be hit

    public override List<Vector3> getMultipleAimPos()
    {
        _armPlaces.Clear();
        if (rightArm.hasInit) _armPlaces.Add(rightArm.getAimPos());
        if (leftArm.hasInit) _armPlaces.Add(leftArm.getAimPos());
        return _armPlaces;
    }

    public override HashSet<BaseActor> getWeaknessPoint()
    {
        _livingArms.Clear();
        if (rightArm.isAlive) _livingArms.Add(rightArm);
        if (leftArm.isAlive) _livingArms.Add(leftArm);
        return _livingArms;
    }

    public override void onHurt(int realDamage, HurtPos pos) { }

    public void onArmDie(LSGuardianArm arm)
    {
        arm.unInit();
        arm.Object.Active = false;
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
        _eventHelper.fireEvent(CommonEvent.ID.onLSGBoosStage2);
    }

    // ---- what it does next

    public override void onTurn()
    {
        base.onTurn();
        if (_onTurnEnable) fsm?.onMessage(new(EventID.onTurn));
    }

    LSGurdianAttackPattern getCurRandomConfig() => App.Current.Dice.Pick(stage switch
    {
        Stage.one => _stageOneConfigs,
        Stage.shootTwo => _stageTwoShootConfigs,
        _ => _stageTwoGraviConfigs,
    });

    AttackNode getAndStepAction()
    {
        var action = _stageCurConfigs.attackNodes[_curConfigIndex++];
        if (_curConfigIndex >= _stageCurConfigs.attackNodes.Length) beginPattern();
        return action;
    }

    void beginPattern() => (_stageCurConfigs, _curConfigIndex) = (getCurRandomConfig(), 0);

    /// Before what comes after that which it is doing.
    bool getNeedMove() => _stageCurConfigs.attackNodes[_curConfigIndex].move;

    void doStageTwoDone(bool isR)
    {
        stage = isR ? Stage.graviTwo : Stage.shootTwo;
        beginPattern();
    }

    // ---- its arts

    void doShootSkill(int level)
    {
        lPrepareVFX.stop();
        lPrepareSucVFX.playOnce(1, null, false);
        leftArm.setStatus(StatusBar.BarStatus.idle);
        _shootSkill.level = level;
        _shootSkill.attack(Sword.Holder.Boss, this);
    }

    void doGraviSkill(int level)
    {
        rPrepareVFX.stop();
        rPrepareSucVFX.playOnce(1, null, false);
        rightArm.setStatus(StatusBar.BarStatus.idle);
        _gravitatekill.level = level;
        _gravitatekill.attack(rPrepareSucVFX.Object.Place);
    }

    // ---- flying

    /// It is seen from the front, wherever it flies.
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    Vector2 getNextMovePos() => dstPositions.Length == 0 ? Object.Place : dstPositions[++_moveIdx % dstPositions.Length];

    void doPureMove(Vector2 destPos, float duration)
    {
        moveAbility!.stop(); // which also forgets how it flies
        setMoveParams(moveAbility);
        moveAbility.move(new(destPos, _initPosZ), duration, "");
    }
}
