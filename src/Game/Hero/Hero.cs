using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// The swordswoman. She goes where move requests send her, takes hits, dies and rises again.
public sealed partial class Hero : BaseActor, IDamageHandler, IEnvironmentAffectHandler
{
    /// The longest step along a way, and so the widest jump.
    public const float _stepDist = 17;

    /// How far below a point its ground may lie.
    public const float judgeHigh = 10;

    /// How far before somebody she sets off to leap over him, and how far behind him she lands.
    const float leapClearance = 7;

    /// A longer jump is a big one.
    const float maxLittleJump = 13;

    [Authored] readonly HeroAni heroAni = null!;
    [Authored] readonly SceneObject cameraFollow = null!;
    [Authored] readonly float walkSpeed = 5, initRunSpeed = 15;

    /// Over her head: there a judge's seal gathers.
    [field: Authored] public SceneObject WordEffectPos { get; } = null!;

    /// Shown while an enemy aims at her.
    [Authored] readonly SceneObject? _AimCrosshair;

    EventHelper evt = new();
    float runSpeed;

    /// What she carries out now, and what waits until the running move is over.
    HeroMoveRequest? moveRequest, waitMoveRequest;

    bool isJumping, lockFaceDir, fightState, noHurtFight;
    (Vector2 Size, Vector2 Offset) standingCollider;

    /// None before init and after unInit.
    public FSM<Hero, HeroEvent>? fsm { get; private set; }

    public SceneObject getCameraFollow() => cameraFollow;

    /// Where her energy balls hang in a fight, and what a single one floats after at other times.
    [field: Authored] public SceneObject energyContainerPos { get; } = null!;
    [field: Authored] public SceneObject ballFollowPos { get; } = null!;

    public bool isUnderWay => fsm?.isInState<HeroFSM.MoveState>() == true;
    public bool isAttacking => GamePlay.instance?.heroSkillManager?.isAttacking() == true;

    /// She has not been hurt since the fight began.
    public bool isFightNoHurt() => noHurtFight;

    /// Notes for scripts: nothing in the game asks for them. What keeps her from harm is GameManager.IsInvincible.
    public bool isFrozen { get; set; }
    public bool IsInvincible { get; set; }

    // ---- life in a scene

    public override void init()
    {
        if (hasInit) return;
        base.init();
        (canBeHurt, isProtected) = (true, false);
        heroAni.init();
        myHealth.init(MaxHealth);
        GamePlay.instance?.heroSkillManager?.init();
        runSpeed = initRunSpeed;
        moveAbility!.faceDirUpdateEvent += onfaceDirUpdate;
        moveAbility.stepCallBackEvent += onStepCallBack;
        fsm = FSMManager.instance.createFSM(this, new HeroFSM.IdleState(), new HeroFSM.GlobalState());
        fsm.start();
        listen();
    }

    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        GamePlay.instance?.heroSkillManager?.unInit();
        moveAbility!.faceDirUpdateEvent -= onfaceDirUpdate;
        moveAbility.stepCallBackEvent -= onStepCallBack;
        fsm?.stop();
        fsm = null;
        evt.removeAllListener();
        heroAni.unInit();
    }

    void listen()
    {
        evt = new EventHelper();
        evt.addListener(ID.onHeroMoveReq, onMoveReq);
        evt.addListener(ID.onHeroDieReq, onDieReq);
        listenToSkills();
        evt.addListener(ID.onHeroRecovery, onRecoveryReq);
        evt.addListener(ID.onHeroBeAim, OnHeroBeAim);
        evt.addListener(ID.onHeroFightReadyAni, onFightState);
    }

    /// Puts her where the level begins, and the camera with her.
    public void InitPosition()
    {
        if (GamePlay.instance is not { } game) return;
        TerrainBlockManager.blockBelow(game.taskManager.GetHeroInitPos() + Vector2.UnitY, judgeHigh, out var ground);
        Object.Position2D = ground;
        game.heroSkillManager?.resetSwordSoulPos();
        CameraManager.instance?.SetCameraDamping(0, 0, 0, true);
    }

    public void setRespawn(Vector3 position)
    {
        unInit();
        Object.Active = true;
        Object.Position = position;
        init();
    }

    // ---- moving

    /// While she jumps there is no ground to start another way from: the new request waits.
    bool onMoveReq(CommonEvent eventObj)
    {
        waitMoveRequest = null;
        var request = eventObj.eventData as HeroMoveRequest;
        if (request is { pathFindDst: null })
        {
            doStop();
            fsm?.onMessage(HeroEvent.idle);
        }
        else if (moveAbility!.inMoveing && (isJumping || !isAboveGround())) waitMoveRequest = request;
        else
        {
            moveRequest = request;
            fsm?.onMessage(HeroEvent.move);
        }
        return false;
    }

    /// From a little above her feet, which stand exactly on it.
    bool isAboveGround() => TerrainBlockManager.blockBelow(getFootPos() + Vector2.UnitY, judgeHigh + 1, out _) is not null;

    public void doStop()
    {
        isJumping = false;
        moveAbility!.stop();
    }

    public void doIdle() => heroAni.idle();

    public void doMove()
    {
        if (moveRequest is not { pathFindDst: { } destination } request) onMoveEnd("");
        else if (request.isMoveMentJump) jumpTo(destination, request.callerInfo);
        else moveAlongPath(destination, request);
    }

    void jumpTo(Vector2 to, string callerInfo)
    {
        var from = getFootPos();
        float duration = Vector2.Distance(from, to) / runSpeed;
        isJumping = true;
        moveAbility!.move(new(to, 0), duration, callerInfo);
        doMoveMentJumpAni(duration, from.X > to.X ? HeroAni.jumpType.moveMentLeft : HeroAni.jumpType.moveMentRight);
    }

    /// Without a way she stays where she is, and nobody hears of an end.
    void moveAlongPath(Vector2 destination, HeroMoveRequest request)
    {
        var path = GamePlay.instance!.terrainBlockManager.terrainPathFind(getFootPos(), destination, _stepDist, judgeHigh);
        if (path is not null && !request.isWalk) Leaps.AddTo(path, this, leapClearance);
        if (moveAbility!.setStepPathParam(path, new(_stepDist, request.isWalk ? walkSpeed : runSpeed, stepMeasure.speed)))
            moveAbility.stepTotal(request.callerInfo);
    }

    public void doMoveMentJumpAni(float duration, HeroAni.jumpType type) => heroAni.jump(type, duration);

    void onStepCallBack(stepInfo step)
    {
        isJumping = step.pathtype == TerrainsGraph.pathType.space;
        if (!isJumping) heroAni.move(moveRequest?.isWalk == true);
        else heroAni.jump(Vector2.Distance(getFootPos(), step.endPos) > maxLittleJump ? HeroAni.jumpType.big : HeroAni.jumpType.little, step.duration);
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        isJumping = false;
        if (waitMoveRequest is not null)
        {
            (moveRequest, waitMoveRequest) = (waitMoveRequest, null);
            fsm?.onMessage(HeroEvent.move);
        }
        else fsm?.onMessage(HeroEvent.idle);
        evt.fireEvent(ID.onHeroMoveEnd, callerInfo);
    }

    public void setRunSpeedRatio(float ratio) => runSpeed = initRunSpeed * ratio;

    /// What she runs through gives way, and stands up again when she stands still.
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        const float push = .02f, width = .6f;
        (pos, affectDireNormali, radius, canDestory) =
            (Object.Position, isUnderWay ? new(push * Math.Sign(Object.LocalScale.X), 0) : default, width, false);
        return false;
    }

    /// On a sword she rides above her place.
    public void SetColliderSize(bool onYuJian)
    {
        var body = colliJudgeAbility!.Get<CapsuleCollider>()!;
        if (standingCollider == default) standingCollider = (body.Size, body.Offset);
        (body.Size, body.Offset) = onYuJian
            ? (standingCollider.Size with { Y = 3.07f }, standingCollider.Offset with { Y = 2.245f - HeroAni.RidingHeight }) : standingCollider;
    }

    // ---- the way she looks

    public void onfaceDirUpdate(FaceDirection dir)
    {
        if (!lockFaceDir) Object.LocalScale = Object.LocalScale with { X = dir == FaceDirection.right ? 1 : -1 };
    }

    public void lockRightFaceDir()
    {
        onfaceDirUpdate(FaceDirection.right);
        lockFaceDir = true;
    }

    public void unLockFaceDir() => lockFaceDir = false;

    bool OnHeroBeAim(CommonEvent eventObj)
    {
        if (_AimCrosshair is not null) _AimCrosshair.Active = eventObj.eventData is true;
        return false;
    }

    bool onFightState(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool fights) return false;
        fightState = fights;
        noHurtFight |= fights;
        return false;
    }
}
