using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

/// <summary>
/// A flying sword, which is pulled and caught at its front end, the head. The hero or an enemy catches the sword, and shoots it
/// at the other side.
/// </summary>
public sealed partial class Sword : BaseActor, ISword, ICatchable, ITreadSwordMsgHandler, IEnvironmentAffectHandler
{
    /// <summary>Who holds a sword. While a shot sword flies, this is still its shooter. None if the sword lies around or was knocked away.</summary>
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

    /// <summary>
    /// Raised when the sword is put into use, caught, shot, released or knocked away, and when it gets stuck. While this is
    /// raised for a shot, CurHolder is None. Right afterwards, CurHolder is the one who has shot the sword.
    /// </summary>
    public event Action<Sword>? swordControllerChangedEvent;

    /// <summary>Raised in each physics step, after the speed was limited.</summary>
    public event Action<Sword>? fixUpdateEvent;

    /// <summary>The state machine of the sword. Null while the sword is out of use.</summary>
    public FSM<Sword, SwordEvent>? fsm { get; private set; }

    /// <summary>Shows the sprite of the sword: that for level 1 of the hero's skill, until setAppearanceLevel is called.</summary>
    public SwordAppearance appearance { get; private set; } = null!;

    /// <summary>
    /// Who the sword was created for: the hero, an enemy, a boss, or nobody. Stays the same if somebody else catches the sword.
    /// Set by SwordFactory.
    /// </summary>
    public SwordFactory.SwordAppearanceType appearanceType;

    /// <summary>The physics body of the sword's head, its front end, which leads the flight.</summary>
    public Body SwordHead => swordHead;

    /// <summary>The body at which a heavy sword is pulled. Null for light swords.</summary>
    public Body? SwordForceHead => headForcePoint;

    /// <summary>The body of the blade, which follows the head.</summary>
    public Body SwordBody => swordbody;

    /// <summary>Detects collisions with other swords.</summary>
    [field: Authored] public SwordToSwordCollision swordToSwordCollision { get; } = null!;
    public SwordType type => swordData.swordType;

    /// <summary>Despite its name, the velocity of the head, in world units per second. Never longer than the current maximum speed.</summary>
    public Vector2 moveDir => getSpeed();

    bool isHeavy => type == SwordType.heavySword;
    bool isVirtual => type == SwordType.virtualSword;
    bool isInState<State>() where State : BaseState<Sword, SwordEvent> => fsm?.isInState<State>() == true;

    /// <summary>True if the sword is held but still stuck in the ground. It can't be shot then.</summary>
    public bool isHeldInGround => isInState<BeControlledInFreezeState>();

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    // ---- life cycle

    /// <summary>Puts a new or a pooled sword into use: resets its values and starts its state machine. Does nothing if the sword is in use.</summary>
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
        livesLeft = isHeavy ? 3 : 1;
        (startRebound, expectedClash) = (false, null);
        showAppearance(levelAppearance[0], SwordAppearanceState.uncaught);
        appearance.setFragileLook(false);
        fsm = FSMManager.instance.createFSM(this, new FreeState(), new GlobalState());
        fsm.start();
        swordToSwordCollision.init(this);
        setDivideDegree(0);
        trackMark.init();
    }

    /// <summary>Takes the sword out of use and stops its state machine.</summary>
    public override void unInit()
    {
        colliJudgeAbility!.onGameCollisionStay -= onGameCollisionStay;
        base.unInit();
        swordEffect.setCatchingDegree(0);
        fsm?.stop();
        fsm = null;
        trackMark.unInit();
    }

    /// <summary>Limits the speed of the sword.</summary>
    protected override void PhysicsStep()
    {
        if (!hasInit) return;
        bodies.limitSpeed(curNormalMaxSpeed);
        fixUpdateEvent?.Invoke(this);
    }

    /// <summary>Remembers the position of the head, to find what the sword passes in the next frame.</summary>
    protected override void LateUpdate() => preHeadPos = headPos;

    /// <summary>
    /// Places a new sword with its tip at this position. Its sprite then falls there from the sky, and nobody can catch the sword
    /// until it has landed.
    /// </summary>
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

    /// <summary>Returns the position of the sword's head, not of its blade.</summary>
    public Vector3 getBodyPos() => swordHead.Object.Position;

    /// <summary>Returns the velocity of the head, in world units per second. Never longer than the current maximum speed.</summary>
    public Vector2 getSpeed() => SwordBodies.limitLength(swordHead.Velocity, curNormalMaxSpeed);

    /// <summary>Sets the velocity of the whole sword, in world units per second.</summary>
    public void setSpeed(Vector2 speed) => bodies.setSpeed(speed);

    /// <summary>
    /// Sets the mass of the head and of the blade. Lasts until resetMass is called, or until the sword is released, shot or
    /// knocked away.
    /// </summary>
    public void setMass(float headMass, float bodyMass) => bodies.setMass(headMass, bodyMass);

    /// <summary>Restores the authored mass of the head and of the blade.</summary>
    public void resetMass() => bodies.resetMass();

    /// <summary>
    /// Tells how the sword bends grass, in the direction of its flight. pos: the sword's position. affectDireNormali: direction
    /// and strength of the push. radius is always 0, and canDestory has no effect. Always returns true: a sword high above the
    /// grass bends it less.
    /// </summary>
    public bool getAffectInfo(out Vector3 pos, out Vector2 affectDireNormali, out float radius, out bool canDestory)
    {
        (pos, affectDireNormali, radius, canDestory) = (getAimPos(), directionOf(swordHead.Velocity) * .5f, 0, false);
        return true;
    }

    /// <summary>Returns a vector of length 1, or zero for zero.</summary>
    static Vector2 directionOf(Vector2 vector) => vector.LengthSquared() == 0 ? default : Vector2.Normalize(vector);

    // ---- actions of the holder

    object? send(ID message, object? data = null, bool retFromGlobal = false) => hasInit ? fsm?.onMessage(new(message, data), retFromGlobal) : null;

    /// <summary>
    /// Call this in every frame until it returns true: holder has the sword then. controlPower: strength of the catcher.
    /// sourCatchSecond: seconds that the catch takes. catchRatio: speed of the catch, where 2 halves the time. catchDegree:
    /// progress of the catch, from 0 to 1.
    /// </summary>
    public bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Holder holder, float catchRatio)
    {
        catchDegree = 0;
        if (landing.IsFalling) return false;
        (catchParam.controlPower, catchParam.catchSecond, catchParam.holder, catchParam.catchRatio) =
            (controlPower, sourCatchSecond, holder, catchRatio);
        var result = send(ID.tryToCatch, catchParam, retFromGlobal: true) as CatchForceReturn;
        catchDegree = result?.catchDegree ?? 0;
        if (result is not { haveCatch: true }) return false;
        playControlSounds();
        return true;
    }

    /// <summary>
    /// Gives the sword to holder at once, even if a stronger holder has it. sourControlPower is the strength with which the new
    /// holder has the sword.
    /// </summary>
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

    /// <summary>
    /// Releases the sword from its holder, without a shot. A sword of the hero flies on, others fall, and one in the ground stays
    /// there. If the hero stands on the sword, this takes effect when she steps off.
    /// </summary>
    public void free() => send(ID.free, this);

    /// <summary>
    /// Pulls a held sword. Call this in each physics step. force: direction and strength of the pull. posVec: offset from the
    /// sword's head to where its holder wants it.
    /// </summary>
    public void drag(Vector2 posVec, Vector2 force)
    {
        (controlParam.posVec, controlParam.force) = (posVec, force);
        send(ID.controlForce, controlParam);
    }

    /// <summary>
    /// Shoots a held sword at destPos. normalizedForce: fraction of the maximum force, up to 1. adjustTime: seconds in which the
    /// sword first turns there. moveparam: a curved path, or null for a straight one.
    /// </summary>
    public void shoot(Vector2 destPos, float normalizedForce, float adjustTime, PureMoveAbility.moveParam? moveparam)
    {
        if (!hasInit) return;
        send(ID.shoot, new ShootParam(destPos, Math.Min(normalizedForce, 1), adjustTime, true, moveparam));
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJianMing_L : SoundController.SoundEvents.Play_JianMing_L, Object);
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_ZhongJian_atk : SoundController.SoundEvents.Play_QingJian_atk, Object);
    }

    /// <summary>
    /// Moves the sword to the position and angle of transform within duration seconds, where the hero can then step on it.
    /// Doesn't work while the sword is stuck in the ground, or spins because it was knocked away.
    /// </summary>
    public void turnToTreadState(SceneObject transform, float duration) => send(ID.treadIn, new TreadParam(transform, duration));

    /// <summary>
    /// Called when the hero has stepped off the sword, which then returns to its holder. If it was shot or released before,
    /// nobody holds it afterwards.
    /// </summary>
    public void turnOutTreadState() => send(ID.treadOut);

    /// <summary>Sets the maximum speed, in units per second, until the sword is shot or its holder changes.</summary>
    public void setMaxSpeed(float normalMaxSpeed) => curNormalMaxSpeed = normalMaxSpeed;

    /// <summary>
    /// Sets the maximum speed, in units per second, and the maximum force of the next shot. Call it after the catch, because a
    /// new holder resets both.
    /// </summary>
    public void setShootParam(float shootMaxSpeed, float shootMaxPower) => (curShootMaxSpeed, curShootMaxPower) = (shootMaxSpeed, shootMaxPower);

    /// <summary>Does nothing: a gravity field catches flying swords itself.</summary>
    public void CatchByGravityField() { }

    // ---- ICatchable

    /// <summary>Returns the position of the sword's head.</summary>
    public Vector2 getCatchPointPos() => headPos;

    /// <summary>
    /// Returns the side for which the sword fights. A sword that was shot still fights for the same side while it flies. A sword
    /// that lies around or was knocked away is neutral.
    /// </summary>
    public Team getTeam() => curTeam;

    /// <summary>Returns how strong a catcher must be at least. ControlPower.nothing if anyone can catch the sword.</summary>
    public ControlPower getControlPower() => curControlPower;

    /// <summary>Returns the type of the sword.</summary>
    public SwordType getSwordType() => type;

    /// <summary>Returns this sword, whatever the type of the stream.</summary>
    public Sword getCatchSword(StreamData.StreamType type) => this;

    /// <summary>
    /// Returns true if terrain lies between the sword and a point. headToVec2: offset from the sword's head to that point. May
    /// miss terrain directly in front of the point. Always false for ghost swords, which fly through terrain.
    /// </summary>
    public bool hasTerrainBlockInBetween(Vector2 headToVec2)
    {
        // The ray starts at the blade, because the head may be in the ground.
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

    /// <summary>
    /// Shows the sword as it looks at this level of the hero's skill, counted from 1. Does nothing for levels without their own
    /// visuals.
    /// </summary>
    public void setAppearanceLevel(int level)
    {
        if (level >= 1 && level <= levelAppearance.Length) showAppearance(levelAppearance[level - 1], appearance.getState());
    }

    /// <summary>Shows how close a light sword is to splitting, from 0 to 1. Does nothing for a heavy one.</summary>
    public void setDivideDegree(float degree)
    {
        if (!isHeavy) swordEffect.setDivideDegree(degree);
    }

    /// <summary>Plays the effect of a split on this sword. Call it for the original sword and for each new one.</summary>
    public void playDivideAppearVfx() => swordEffect.playCatchAni();

    /// <summary>Returns the object of the sword's sprite. Moving it doesn't move the sword itself.</summary>
    public SceneObject getAppearanceTrans() => appearance.getAppearanceTrans();
}
