using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// <summary>
/// The player's character, a swordswoman. The player doesn't move her, but draws strokes that lead her swords. Level scripts move
/// her, with the event onHeroMoveReq.
/// </summary>
public sealed partial class Hero : BaseActor, IDamageHandler, IEnvironmentAffectHandler
{
    /// <summary>Longest gap that the hero can jump across, in units. Her way along a path is divided into steps of at most this length.</summary>
    public const float _stepDist = 17;

    /// <summary>Paths for the hero are only found if there is ground at most this far below their start and their end, in units.</summary>
    public const float judgeHigh = 10;

    /// <summary>Distance before and behind another actor at which the hero takes off and lands when she jumps over it, in units.</summary>
    const float leapClearance = 7;

    /// <summary>Greatest length of a little jump, in units. Longer ones use the animation of a big jump.</summary>
    const float maxLittleJump = 13;

    [Authored] readonly HeroAni heroAni = null!;
    [Authored] readonly SceneObject cameraFollow = null!;
    [Authored] readonly float walkSpeed = 5, initRunSpeed = 15;

    /// <summary>Point above the hero's head where the boss called Judge places a seal.</summary>
    [field: Authored] public SceneObject WordEffectPos { get; } = null!;

    /// <summary>Shown while an enemy aims at the hero.</summary>
    [Authored] readonly SceneObject? _AimCrosshair;

    EventHelper eventHelper = new();
    float runSpeed;

    /// <summary>The request that is being carried out, and the one that waits until the current move has ended.</summary>
    HeroMoveRequest? moveRequest, waitMoveRequest;

    bool isJumping, lockFaceDir, fightState, noHurtFight;
    (Vector2 Size, Vector2 Offset) standingCollider;

    /// <summary>The state machine of the hero's actions: idle, moving or dead. Null before init and after unInit.</summary>
    public FSM<Hero, HeroEvent>? fsm { get; private set; }

    /// <summary>Returns the point on the hero that the camera follows.</summary>
    public SceneObject getCameraFollow() => cameraFollow;

    /// <summary>Parent of the energy balls (the energy that skills use up) during a fight.</summary>
    [field: Authored] public SceneObject energyContainerPos { get; } = null!;

    /// <summary>Point beside the hero to which a single energy ball moves outside of fights.</summary>
    [field: Authored] public SceneObject ballFollowPos { get; } = null!;

    /// <summary>True while the hero moves to a requested destination.</summary>
    public bool isMoving => fsm?.isInState<HeroFSM.MoveState>() == true;

    /// <summary>
    /// True while the selected skill is being charged, attacks or holds swords. During a ride, stays true once the player has
    /// begun to steer.
    /// </summary>
    public bool isAttacking => GamePlay.instance?.heroSkillManager?.isAttacking() == true;

    /// <summary>Returns true if the hero wasn't hurt in the current fight, or in the last one if none is going on.</summary>
    public bool isFightNoHurt() => noHurtFight;

    /// <summary>Has no effect: no code reads it.</summary>
    public bool isFrozen { get; set; }

    /// <summary>Has no effect: no code reads it. GameManager.IsInvincible protects the hero.</summary>
    public bool IsInvincible { get; set; }

    // ---- life cycle

    /// <summary>Puts the hero into play, with full health and with her skills. Does nothing if she is in play already.</summary>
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

    /// <summary>Takes the hero out of play: ends her actions and her skills. Does nothing if she isn't in play.</summary>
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

    /// <summary>Moves the hero to the position at which the level starts her, and the camera with her.</summary>
    public void InitPosition()
    {
        if (GamePlay.instance is not { } game) return;
        TerrainBlockManager.blockBelow(game.taskManager.GetHeroInitPos() + Vector2.UnitY, judgeHigh, out var ground);
        Object.Position2D = ground;
        game.heroSkillManager?.resetSwordSoulPos();
        CameraManager.instance?.SetCameraDamping(0, 0, 0, true);
    }

    /// <summary>Takes the hero out of play, and puts her into play again at this world position, with full health.</summary>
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

    /// <summary>Stops the hero's movement where she is, even during a jump. Doesn't change her state or her animation.</summary>
    public void doStop()
    {
        isJumping = false;
        moveAbility!.stop();
    }

    /// <summary>Starts the animation of standing. Doesn't stop a movement.</summary>
    public void doIdle() => heroAni.idle();

    /// <summary>
    /// Starts the movement that was requested last, along a path or as a single jump. Without a path she stays where she is, and
    /// onHeroMoveEnd isn't raised. Only called by her state machine: to move her, raise the event onHeroMoveReq.
    /// </summary>
    public void doMove()
    {
        if (moveRequest is not { pathFindDst: { } destination } request) onMoveEnd("");
        else if (request.isMoveMentJump) jumpTo(destination, request.callerInfo);
        else moveAlongPath(destination, request);
    }

    void jumpTo(Vector2 target, string callerInfo)
    {
        var from = getFootPos();
        float duration = Vector2.Distance(from, target) / runSpeed;
        isJumping = true;
        moveAbility!.move(new(target, 0), duration, callerInfo);
        doMoveMentJumpAni(duration, from.X > target.X ? HeroAni.jumpType.moveMentLeft : HeroAni.jumpType.moveMentRight);
    }

    // Without a path the hero stays where she is, and onHeroMoveEnd isn't raised.
    void moveAlongPath(Vector2 destination, HeroMoveRequest request)
    {
        var path = GamePlay.instance!.terrainBlockManager.terrainPathFind(getFootPos(), destination, _stepDist, judgeHigh);
        if (path is not null && !request.isWalk) Leaps.AddTo(path, this, leapClearance);
        if (moveAbility!.setStepPathParam(path, new(_stepDist, request.isWalk ? walkSpeed : runSpeed, stepMeasure.speed)))
            moveAbility.stepTotal(request.callerInfo);
    }

    /// <summary>Shows the animation of a jump of this type, which takes duration seconds. Doesn't move the hero.</summary>
    public void doMoveMentJumpAni(float duration, HeroAni.jumpType type) => heroAni.jump(type, duration);

    void onStepCallBack(stepInfo step)
    {
        isJumping = step.pathtype == TerrainsGraph.pathType.space;
        if (!isJumping) heroAni.move(moveRequest?.isWalk == true);
        else heroAni.jump(
            Vector2.Distance(getFootPos(), step.endPos) > maxLittleJump ? HeroAni.jumpType.big : HeroAni.jumpType.little, step.duration);
    }

    /// <summary>
    /// Called when a movement has ended. Raises onHeroMoveEnd with callerInfo, the text from the request of that movement. If
    /// another movement was requested meanwhile, also starts that one. Otherwise, the hero stands.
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

    /// <summary>Sets the hero's running speed, as a factor of the normal one. Takes effect with the next movement.</summary>
    public void setRunSpeedRatio(float ratio) => runSpeed = initRunSpeed * ratio;

    /// <summary>
    /// Tells how the hero bends grass while she moves. pos: her world position. affectDireNormali: direction and strength of the
    /// push. radius: how far the push reaches, in units. canDestory and the returned value are always false.
    /// </summary>
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        const float push = .02f, width = .6f;
        (pos, affectDireNormali, radius, canDestory) =
            (Object.Position, isMoving ? new(push * Math.Sign(Object.LocalScale.X), 0) : default, width, false);
        return false;
    }

    /// <summary>
    /// Fits the hero's collider to her figure: riding a sword if onYuJian is true, otherwise on foot. While she rides, her figure
    /// is above her position.
    /// </summary>
    public void SetColliderSize(bool onYuJian)
    {
        var body = colliJudgeAbility!.Get<CapsuleCollider>()!;
        if (standingCollider == default) standingCollider = (body.Size, body.Offset);
        (body.Size, body.Offset) = onYuJian
            ? (standingCollider.Size with { Y = 3.07f }, standingCollider.Offset with { Y = 2.245f - HeroAni.RidingHeight }) : standingCollider;
    }

    // ---- appearance and facing

    /// <summary>Turns the hero to this side. Does nothing after lockRightFaceDir, until unLockFaceDir is called.</summary>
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

    /// <summary>Lets the hero turn again after lockRightFaceDir. She keeps facing right until her next turn.</summary>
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
