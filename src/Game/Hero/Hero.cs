using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// <summary>
/// The player's character, a swordswoman. She moves where events with a HeroMoveRequest send her, takes hits, dies and can be
/// revived. The player doesn't move her, but draws strokes that lead her swords.
/// </summary>
public sealed partial class Hero : BaseActor, IDamageHandler, IEnvironmentAffectHandler
{
    /// <summary>Longest step on a path, in units. This is also her longest jump.</summary>
    public const float _stepDist = 17;

    /// <summary>How far below a point the ground for a path may be, in units.</summary>
    public const float judgeHigh = 10;

    /// <summary>Distance before and behind another actor at which the hero takes off and lands when she jumps over it, in units.</summary>
    const float leapClearance = 7;

    /// <summary>Greatest length of a little jump, in units. Longer ones use the animation of a big jump.</summary>
    const float maxLittleJump = 13;

    [Authored] readonly HeroAni heroAni = null!;
    [Authored] readonly SceneObject cameraFollow = null!;
    [Authored] readonly float walkSpeed = 5, initRunSpeed = 15;

    /// <summary>Point above the hero's head where a judge's seal appears.</summary>
    [field: Authored] public SceneObject WordEffectPos { get; } = null!;

    /// <summary>Shown while an enemy aims at the hero.</summary>
    [Authored] readonly SceneObject? _AimCrosshair;

    EventHelper eventHelper = new();
    float runSpeed;

    /// <summary>The request that is being carried out, and the one that waits until the current move has ended.</summary>
    HeroMoveRequest? moveRequest, waitMoveRequest;

    bool isJumping, lockFaceDir, fightState, noHurtFight;
    (Vector2 Size, Vector2 Offset) standingCollider;

    /// <summary>The state machine of her actions: idle, moving or dead. Null while she is out of play.</summary>
    public FSM<Hero, HeroEvent>? fsm { get; private set; }

    /// <summary>Returns the object that the camera follows.</summary>
    public SceneObject getCameraFollow() => cameraFollow;

    /// <summary>Parent of the energy balls during a fight.</summary>
    [field: Authored] public SceneObject energyContainerPos { get; } = null!;

    /// <summary>Point that a single energy ball follows outside of fights.</summary>
    [field: Authored] public SceneObject ballFollowPos { get; } = null!;

    /// <summary>True while the hero moves to a destination.</summary>
    public bool isMoving => fsm?.isInState<HeroFSM.MoveState>() == true;
    /// <summary>True while the selected skill is being charged, attacks or holds swords.</summary>
    public bool isAttacking => GamePlay.instance?.heroSkillManager?.isAttacking() == true;

    /// <summary>True if the hero hasn't been hurt since the fight began.</summary>
    public bool isFightNoHurt() => noHurtFight;

    /// <summary>Has no effect: no code reads it.</summary>
    public bool isFrozen { get; set; }

    /// <summary>Has no effect: no code reads it. GameManager.IsInvincible protects the hero.</summary>
    public bool IsInvincible { get; set; }

    // ---- life cycle

    /// <summary>Starts the hero with full health and with her skills. Does nothing if she is in play already.</summary>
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

    /// <summary>Ends the hero's actions and her skills. Does nothing if she isn't in play.</summary>
    public override void unInit()
    {
        if (!hasInit) return;
        base.unInit();
        GamePlay.instance?.heroSkillManager?.unInit();
        moveAbility!.faceDirUpdateEvent -= onfaceDirUpdate;
        moveAbility.stepCallBackEvent -= onStepCallBack;
        fsm?.stop();
        fsm = null;
        eventHelper.removeAllListener();
        heroAni.unInit();
    }

    void listen()
    {
        eventHelper = new EventHelper();
        eventHelper.addListener(ID.onHeroMoveReq, onMoveReq);
        eventHelper.addListener(ID.onHeroDieReq, onDieReq);
        listenToSkills();
        eventHelper.addListener(ID.onHeroRecovery, onRecoveryReq);
        eventHelper.addListener(ID.onHeroBeAim, OnHeroBeAim);
        eventHelper.addListener(ID.onHeroFightReadyAni, onFightState);
    }

    /// <summary>Places the hero at the start of the level, and the camera with her.</summary>
    public void InitPosition()
    {
        if (GamePlay.instance is not { } game) return;
        TerrainBlockManager.blockBelow(game.taskManager.GetHeroInitPos() + Vector2.UnitY, judgeHigh, out var ground);
        Object.Position2D = ground;
        game.heroSkillManager?.resetSwordSoulPos();
        CameraManager.instance?.SetCameraDamping(0, 0, 0, true);
    }

    /// <summary>Restarts the hero with full health at this position.</summary>
    public void setRespawn(Vector3 position)
    {
        unInit();
        Object.Active = true;
        Object.Position = position;
        init();
    }

    // ---- movement

    // During a jump there is no ground from which a new path could start, so the new request waits.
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

    // The ray starts a little above the hero's feet, because these are exactly on the surface.
    bool isAboveGround() => TerrainBlockManager.blockBelow(getFootPos() + Vector2.UnitY, judgeHigh + 1, out _) is not null;

    /// <summary>Stops the hero's movement where she is.</summary>
    public void doStop()
    {
        isJumping = false;
        moveAbility!.stop();
    }

    /// <summary>Shows the hero standing.</summary>
    public void doIdle() => heroAni.idle();

    /// <summary>Starts the movement that was requested last, along a path or as a single jump.</summary>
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

    // Without a path the hero stays where she is, and onHeroMoveEnd isn't raised.
    void moveAlongPath(Vector2 destination, HeroMoveRequest request)
    {
        var path = GamePlay.instance!.terrainBlockManager.terrainPathFind(getFootPos(), destination, _stepDist, judgeHigh);
        if (path is not null && !request.isWalk) Leaps.AddTo(path, this, leapClearance);
        if (moveAbility!.setStepPathParam(path, new(_stepDist, request.isWalk ? walkSpeed : runSpeed, stepMeasure.speed)))
            moveAbility.stepTotal(request.callerInfo);
    }

    /// <summary>Shows a jump that takes duration seconds, with the animation of this type. Doesn't move the hero.</summary>
    public void doMoveMentJumpAni(float duration, HeroAni.jumpType type) => heroAni.jump(type, duration);

    void onStepCallBack(stepInfo step)
    {
        isJumping = step.pathtype == TerrainsGraph.pathType.space;
        if (!isJumping) heroAni.move(moveRequest?.isWalk == true);
        else heroAni.jump(
            Vector2.Distance(getFootPos(), step.endPos) > maxLittleJump ? HeroAni.jumpType.big : HeroAni.jumpType.little, step.duration);
    }

    /// <summary>
    /// Starts the next requested movement, or lets the hero stand. Raises onHeroMoveEnd with callerInfo, the text from the
    /// request.
    /// </summary>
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
        eventHelper.fireEvent(ID.onHeroMoveEnd, callerInfo);
    }

    /// <summary>Sets the running speed as a factor of the authored one, 1 being normal.</summary>
    public void setRunSpeedRatio(float ratio) => runSpeed = initRunSpeed * ratio;

    /// <summary>
    /// Tells how the hero bends grass: a little in her direction while she runs, and not at all when she stands. canDestory has
    /// no effect.
    /// </summary>
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        const float push = .02f, width = .6f;
        (pos, affectDireNormali, radius, canDestory) =
            (Object.Position, isMoving ? new(push * Math.Sign(Object.LocalScale.X), 0) : default, width, false);
        return false;
    }

    /// <summary>Fits the collider to the hero while she rides a sword (true) or is on foot. While riding, her body is above her position.</summary>
    public void SetColliderSize(bool onYuJian)
    {
        var body = colliJudgeAbility!.Get<CapsuleCollider>()!;
        if (standingCollider == default) standingCollider = (body.Size, body.Offset);
        (body.Size, body.Offset) = onYuJian
            ? (standingCollider.Size with { Y = 3.07f }, standingCollider.Offset with { Y = 2.245f - HeroAni.RidingHeight }) : standingCollider;
    }

    // ---- appearance and facing

    /// <summary>Turns the hero to this side, unless lockRightFaceDir prevents it.</summary>
    public void onfaceDirUpdate(FaceDirection dir)
    {
        if (!lockFaceDir) Object.LocalScale = Object.LocalScale with { X = dir == FaceDirection.right ? 1 : -1 };
    }

    /// <summary>Turns the hero to the right and keeps her there until unLockFaceDir is called.</summary>
    public void lockRightFaceDir()
    {
        onfaceDirUpdate(FaceDirection.right);
        lockFaceDir = true;
    }

    /// <summary>Lets the hero turn again.</summary>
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
