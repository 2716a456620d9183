using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

/// <summary>
/// A flying sword. Lies around until the hero or an enemy catches it. Its holder leads and shoots it, and it hurts the other
/// side. Its position is that of the blade, but it is pulled and caught at the head in front.
/// </summary>
public sealed partial class Sword : BaseActor, ISword, ICatchable, ITreadSwordMsgHandler, IEnvironmentAffectHandler
{
    public enum Holder { None, Hero, Monster, Boss }

    const float ShootMaxSpeed = 13, ShootMaxPower = 100;

    [Authored] SwordData swordData = null!;
    [Authored] Body swordHead = null!, swordbody = null!;
    [Authored] Body? headForcePoint; // where heavy swords are pulled, instead of the head
    [Authored] SwordTrackMark trackMark = null!;
    [Authored] SwordAppearance[] levelAppearance = []; // by the level of the hero's skill
    [Authored] SwordEffect swordEffect = null!;
    [Authored] readonly SceneObject? _ShootBurstEffectPoint, _HitEffectPoint;
    [Authored] SwordLanding landing = null!;

    SwordBodies bodies = null!;
    float curNormalMaxSpeed, curShootMaxSpeed, curShootMaxPower;
    Vector2 preHeadPos;

    readonly ControlParam controlParam = new();
    readonly CatchForceParam catchParam = new();

    /// <summary>Raised when the sword is caught, shot, freed or knocked away, and when it gets stuck.</summary>
    public event Action<Sword>? swordControllerChangedEvent;

    /// <summary>Raised in each physics step, after the speed was limited.</summary>
    public event Action<Sword>? fixUpdateEvent;

    public FSM<Sword, SwordEvent>? fsm { get; private set; }
    public SwordAppearance appearance { get; private set; } = null!;

    /// <summary>Together with the type, identifies the pool to which the sword returns.</summary>
    public SwordFactory.SwordAppearanceType appearanceType;

    public Body SwordHead => swordHead;
    public Body? SwordForceHead => headForcePoint;
    public Body SwordBody => swordbody;
    [field: Authored] public SwordToSwordCollision swordToSwordCollision { get; } = null!;
    public SwordType type => swordData.swordType;
    public Vector2 moveDir => getSpeed();

    bool isHeavy => type == SwordType.heavySword;
    bool isVirtual => type == SwordType.virtualSword;
    bool isInState<State>() where State : BaseState<Sword, SwordEvent> => fsm?.isInState<State>() == true;

    /// <summary>True if the sword is held but still in the ground, so that it can't be shot yet.</summary>
    public bool isStuck => isInState<BeControlledInFreezeState>();

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    // ---- life cycle

    public override void init()
    {
        if (hasInit) return;
        base.init();
        bodies ??= new SwordBodies(swordHead, swordbody, headForcePoint, swordData.weight); // only once, with the authored values
        bodies.resetMass();
        bodies.stop();
        colliJudgeAbility!.onGameCollisionStay += onGameCollisionStay;
        swordEffect.init(isHeavy);
        preHeadPos = headPos;
        resetDamage();
        setHeavyReboundParam(5, 35, 25); // defaults, until a stream sets its own values
        (livesSetBy, CurHolder) = (Holder.None, Holder.None);
        lifeLeft = isHeavy ? 3 : 1;
        (startRebound, expectedClash) = (false, null);
        showAppearance(levelAppearance[0], SwordAppearanceState.uncaught);
        appearance.setFragileLook(false);
        fsm = FSMManager.instance.createFSM(this, new FreeState(), new GlobalState());
        fsm.start();
        swordToSwordCollision.init(this);
        setDivideDegree(0);
        trackMark.init();
    }

    public override void unInit()
    {
        colliJudgeAbility!.onGameCollisionStay -= onGameCollisionStay;
        base.unInit();
        swordEffect.setCatchingDegree(0);
        fsm?.stop();
        fsm = null;
        trackMark.unInit();
    }

    protected override void PhysicsStep()
    {
        if (!hasInit) return;
        bodies.limitSpeed(curNormalMaxSpeed);
        fixUpdateEvent?.Invoke(this);
    }

    protected override void LateUpdate() => preHeadPos = headPos;

    /// <summary>Places a new sword with its tip at this position, and shows how it falls there from the sky.</summary>
    public void fallFromSky(Vector2 tipPosition)
    {
        Object.Position2D += tipPosition - tip.Position2D;
        preHeadPos = headPos;
        swordEffect.setFreezeGlow(false); // shown again once it has landed
        landing.Fall();
    }

    // ---- position and movement

    SceneObject tip => _HitEffectPoint ?? Object;

    Vector2 headPos => swordHead.Object.Position2D;

    /// <summary>The position of the sword's head, not of its blade.</summary>
    public Vector3 getBodyPos() => swordHead.Object.Position;
    public Vector2 getSpeed() => SwordBodies.limitLength(swordHead.Velocity, curNormalMaxSpeed);
    public void setSpeed(Vector2 speed) => bodies.setSpeed(speed);
    public void setMass(float headMass, float bodyMass) => bodies.setMass(headMass, bodyMass);
    public void resetMass() => bodies.resetMass();

    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (getAimPos(), directionOf(swordHead.Velocity) * .5f, 0, false);
        return true;
    }

    /// <summary>Returns a vector of length 1, or zero for zero.</summary>
    static Vector2 directionOf(Vector2 vector) => vector.LengthSquared() == 0 ? default : Vector2.Normalize(vector);

    // ---- actions of the holder

    object? send(ID message, object? data = null, bool retFromGlobal = false) => hasInit ? fsm?.onMessage(new(message, data), retFromGlobal) : null;

    // A sword that still falls from the sky can't be caught.
    public bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Holder holder, float catchRatio)
    {
        catchDegree = 0;
        if (landing.IsFalling) return false;
        (catchParam.controlPower, catchParam.catchSecond, catchParam.holder, catchParam.catchRatio) =
            (controlPower, sourCatchSecond, holder, catchRatio);
        var answer = send(ID.tryToCatch, catchParam, retFromGlobal: true) as CatchForceReturn;
        catchDegree = answer?.catchDegree ?? 0;
        if (answer is not { haveCatch: true }) return false;
        playControlSounds();
        return true;
    }

    /// <summary>Catches the sword at once, even from another holder.</summary>
    public void catchDirectly(ControlPower sourControlPower, Holder holder)
    {
        if (!hasInit) return;
        playControlSounds();
        send(ID.catchDirectly, new CatchForceParam { controlPower = sourControlPower, holder = holder, catchRatio = 1 });
    }

    void playControlSounds()
    {
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJian_Sword_atk : SoundController.SoundEvents.Play_Sword_atk, Object);
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJianMing_M : SoundController.SoundEvents.Play_JianMing_M, Object);
    }

    /// <summary>Releases the sword. If the hero stands on it, takes effect when she steps off.</summary>
    public void free() => send(ID.free, this);

    /// <summary>
    /// Pulls the held sword. Called in each physics step. posVec is the offset from the sword's head to where the holder wants
    /// it.
    /// </summary>
    public void drag(Vector2 posVec, Vector2 force)
    {
        (controlParam.posVec, controlParam.force) = (posVec, force);
        send(ID.controlForce, controlParam);
    }

    /// <summary>
    /// Shoots the sword at a point. It first turns for adjustTime seconds. normalizedForce is a fraction of the greatest force.
    /// Without moveparam, it flies straight.
    /// </summary>
    public void shoot(Vector2 destPos, float normalizedForce, float adjustTime, PureMoveAbility.moveParam? moveparam)
    {
        if (!hasInit) return;
        send(ID.shoot, new ShootParam(destPos, Math.Min(normalizedForce, 1), adjustTime, true, moveparam));
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJianMing_L : SoundController.SoundEvents.Play_JianMing_L, Object);
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJian_atk : SoundController.SoundEvents.Play_QingJian_atk, Object);
    }

    /// <summary>Moves the sword to the transform within this many seconds, to carry the hero there.</summary>
    public void turnToTreadState(SceneObject transform, float duration) => send(ID.treadIn, new TreadParam(transform, duration));
    public void turnOutTreadState() => send(ID.treadOut);

    public void setMaxSpeed(float normalMaxSpeed) => curNormalMaxSpeed = normalMaxSpeed;

    /// <summary>Sets the greatest speed and force of the next shot.</summary>
    public void setShootParam(float shootMaxSpeed, float shootMaxPower) => (curShootMaxSpeed, curShootMaxPower) = (shootMaxSpeed, shootMaxPower);

    public void CatchByGravityField() { }

    // ---- ICatchable

    public Vector2 getCatchPointPos() => headPos;
    public Team getTeam() => curTeam;
    public ControlPower getControlPower() => curControlPower;
    public SwordType getSwordType() => type;
    public Sword getCatchSword(StreamData.StreamType type) => this;

    // The ray starts at the blade, because the head may be in the ground.
    public bool hasTerrainBlockInBetween(Vector2 headToVec2)
    {
        var offset = headPos + headToVec2 - Object.Position2D;
        float length = Math.Min(offset.Length(), headToVec2.Length());
        return !isVirtual && App.Current.Physics.RayCast(Object.Position2D, offset, length, App.Current.Layers.Mask("TerrainBlock")) is not null;
    }

    // ---- appearance

    void showAppearance(SwordAppearance newAppearance, SwordAppearanceState state)
    {
        appearance = newAppearance;
        newAppearance.changeApperanceState(state, true);
    }

    /// <summary>Shows the sword as at this skill level, which starts at 1. Ignores levels without an appearance of their own.</summary>
    public void setAppearanceLevel(int level)
    {
        if (level >= 1 && level <= levelAppearance.Length) showAppearance(levelAppearance[level - 1], appearance.getState());
    }

    /// <summary>Shows how close a light sword is to splitting, from 0 to 1.</summary>
    public void setDivideDegree(float degree)
    {
        if (!isHeavy) swordEffect.setDivideDegree(degree);
    }

    public void playDivideAppearVfx() => swordEffect.playCatchAni();
    public SceneObject getAppearanceTrans() => appearance.getAppearanceTrans();
}
