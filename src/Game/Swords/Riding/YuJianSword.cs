using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// <summary>
/// The large sword on which the hero flies over gaps. The player steers it with a finger. Each collision with anything but a
/// sword throws it back and costs it a life, and without lives she falls.
/// </summary>
public sealed partial class YuJianSword : BaseActor, ISword
{
    /// <summary>Speed at which the sound of the wind is loudest, in units per second.</summary>
    const float LoudestSpeed = 13;

    [Authored] readonly Body moveBody = null!;

    /// <summary>Root of the visuals and the colliders. Tilts during the flight, and is mirrored when the hero turns.</summary>
    [Authored] readonly SceneObject swordTrans = null!;
    [Authored] readonly SceneObject _HeroPoint = null!, _HitEffectPoint = null!, modelRoot = null!;

    /// <summary>One model for each level of the heavy stream skill.</summary>
    [Authored] readonly Prefab<YJSwordModelControl>[] _LevelYJSwordModels = [];
    [Authored] readonly Resilience health = null!;
    [Authored] readonly SwordEffect swordEffect = null!;
    [Authored] readonly SwordToSwordCollision swordToSwordCollision = null!;

    /// <summary>Enabled only while the sword is steered.</summary>
    [Authored] readonly Collider[] inControlColliders = [];

    /// <summary>Steepest tilt, in degrees, and how fast the tilt changes, in degrees per second.</summary>
    [Authored] readonly float _MaxRotation = 30, _RotationSpeed = 120;

    /// <summary>Distance from the finger within which the sword isn't pulled, in units.</summary>
    [Authored] readonly float _StartMoveThreshold = .2f;
    [Authored] readonly float _MoveForce = 20;

    readonly EventHelper eventHelper = new();
    YJSwordModelControl? yjSwordModel;
    Prefab<YJSwordModelControl>? modelPrefab;
    Vector2 movingPoint;
    float normalSpeedFactor = 1, speedInBlackHoleFactor = .3f, moveSpeedFactor = 1, tilt;
    FaceDirection faceDirection;
    int curWordNum;

    /// <summary>Always heavySword.</summary>
    public SwordType type => SwordType.heavySword;

    /// <summary>Current velocity, in units per second.</summary>
    public Vector2 moveDir => moveBody.Velocity;

    /// <summary>The object that marks where the hero stands on the sword. She is attached to it during a ride.</summary>
    public SceneObject HeroPoint => _HeroPoint;

    /// <summary>True while the player steers the sword. Only then does it hurt others.</summary>
    public bool CanAttack { get; private set; }

    /// <summary>
    /// The area that the sword can't leave. Null means no limit. When the hero mounts, this becomes the area that the level has
    /// for it.
    /// </summary>
    public Collider? boundaryCollider { get; set; }

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;
    static int skillLevel => Math.Max(HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream), 1);

    // ---- life cycle

    /// <summary>
    /// Puts the sword into play, facing right. Doesn't let the hero mount: set <see cref="Activate"/> for that. Does nothing if
    /// the sword is in play.
    /// </summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        swordToSwordCollision.init(this);
        swordEffect.init(isHeavy: true);
        setFacing(FaceDirection.right);
        setInOperat(false);
    }

    /// <summary>Takes the sword out of play: the hero dismounts, and the sword is hidden.</summary>
    public override void unInit()
    {
        Activate = false;
        health.unInit();
        swordEffect.HideShootTail(0, Object.Position);
        base.unInit();
    }

    /// <summary>
    /// Sets the values of the current skill level. damage: damage of a hit. healthValue: maximum number of lives. Lives that the
    /// sword has lost aren't restored. recoverValue: lives regained per second. normalSpeedFactor, speedInBlackHoleFactor:
    /// factors for the speed outside and inside of gravity fields.
    /// </summary>
    public void initData(int damage, float healthValue, float recoverValue, float normalSpeedFactor, float speedInBlackHoleFactor)
    {
        (dataDamage, this.normalSpeedFactor, this.speedInBlackHoleFactor) = (damage, normalSpeedFactor, speedInBlackHoleFactor);
        moveSpeedFactor = normalSpeedFactor;
        if (health.haveInit) health.resetMaxAndRecovery(healthValue, recoverValue);
        else health.init(healthValue, recoverValue);
        showModel();
    }

    void showModel()
    {
        var prefab = _LevelYJSwordModels[Math.Min(skillLevel, _LevelYJSwordModels.Length) - 1];
        if (prefab == modelPrefab) return;
        modelPrefab = prefab;
        yjSwordModel?.Object.Destroy();
        yjSwordModel = prefab.Spawn(modelRoot);
        yjSwordModel.init();
        yjSwordModel.changeTexture(CanAttack);
    }

    // ---- riding

    /// <summary>
    /// True while the hero rides the sword, or while it flies in to pick her up. Setting it to true shows the sword and lets her
    /// mount at once. Setting it to false lets her dismount and hides the sword. Both also change her selected skill: to riding,
    /// or back to a sword stream, which is the heavy one if she has learned it.
    /// </summary>
    public bool Activate
    {
        get => Object.Active;
        set
        {
            if (value) mount();
            else dismount();
        }
    }

    void mount()
    {
        setRidden(true, HeroSkillType.yujianSword);
        setMovedByScript(false);
        tilt = 0;
        boundaryCollider = game.levelManager.getLevelYujianBoundary()?.getBoundaryCollider;
        sound.AudioPostEvent("Play_RideWind", Object);
    }

    void dismount()
    {
        setRidden(false, skillOnFoot);
        setInOperat(false);
        App.Current.Tweens.Kill(Object);
        StopRoutines();
    }

    /// <summary>Shows or hides the sword, attaches or detaches the hero, switches her skill and raises the events for all this.</summary>
    void setRidden(bool isRidden, HeroSkillType skill)
    {
        setFacing(game.hero?.Object.LocalScale.X < 0 ? FaceDirection.left : FaceDirection.right);
        Object.Active = isRidden;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelDebug, "YuJianSword", "YuJianSword Activate :" + isRidden);
        eventHelper.fireEventImmediately(ID.onHeroSkillSwitch, skill);
        eventHelper.fireEventImmediately(ID.OnYuJianSwordActivated, isRidden);
        eventHelper.fireEvent(ID.onHeroYujianChange, isRidden);
        attachHero(isRidden);
    }

    /// <summary>The skill that the hero gets when she dismounts: the heavy stream if she has learned it, otherwise the light one.</summary>
    static HeroSkillType skillOnFoot => HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream) > 0
        ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream;

    /// <summary>
    /// Shows the sword flying in from the left, until it is under the hero. heroFeet: position of her feet. onArrived: called
    /// then, and has to set <see cref="Activate"/>, because the hero doesn't mount by herself.
    /// </summary>
    public void pickUp(Vector2 heroFeet, Action onArrived)
    {
        const float time = .9f;
        var destination = Object.Position2D + heroFeet - _HeroPoint.Position2D;
        Object.Position2D = destination + new Vector2(-26, 9);
        Object.Active = true;
        showModel();
        initTail();
        setMovedByScript(true);
        Object.MoveTo(destination, time).Ease(Ease.OutQuad).OnStep(() => MoveRotate(destination)).OnComplete(onArrived);
    }

    /// <summary>Shows the trail of the sword. Does nothing if a trail is shown already.</summary>
    public void initTail() =>
        swordEffect.ShowShootTail(SwordVFXManager.Instance.GetShootTail(SwordType.heavySword, Sword.Holder.Hero, skillLevel - 1));

    void attachHero(bool isAttached)
    {
        if (game.hero is not { } hero || isAttached && !hero.hasInit) return;
        var constraint = hero.Object.Get<PositionConstraint>() ?? hero.Object.Add<PositionConstraint>();
        (constraint.Source, constraint.Enabled) = (_HeroPoint, isAttached);
        hero.SetColliderSize(isAttached);
    }

    // ---- steering

    /// <summary>Starts to steer the sword, which then hurts enemies. The point has no effect: Move sets the destination.</summary>
    public void MoveStart(Vector2 point) => setInOperat(true);

    /// <summary>Sets the destination to which the sword is pulled from now on, while it is steered.</summary>
    public void Move(Vector2 point) => movingPoint = point;

    /// <summary>
    /// Flies the sword to target within duration seconds, without the player, and then calls onMoveEnd. Slow motion and pauses
    /// don't delay it, and nothing collides with the sword meanwhile.
    /// </summary>
    public void Move(Vector2 target, float duration, Action onMoveEnd)
    {
        setMovedByScript(true);
        Object.MoveTo(target, duration).Ease(Ease.InOutSine).Unscaled().OnStep(() => MoveRotate(target)).OnComplete(() =>
        {
            setMovedByScript(false);
            onMoveEnd();
        });
    }

    void setMovedByScript(bool isScripted)
    {
        moveBody.Enabled = !isScripted;
        moveBody.Velocity = default;
        colliJudgeAbility!.canReceiveCollision = !isScripted;
    }

    /// <summary>Ends the steering: the sword is no longer pulled, and doesn't hurt enemies any more. The point has no effect.</summary>
    public void MoveEnd(Vector2 point)
    {
        setInOperat(false);
        swordEffect.hideHeavyWords();
        curWordNum = 0;
    }

    void setInOperat(bool operat)
    {
        CanAttack = operat;
        curTeam = operat ? Team.playerSide : Team.neutral;
        CollideAbility.setCollidersEnable(inControlColliders, operat);
        yjSwordModel?.changeTexture(operat);
        if (operat && TalismanManager.Instance?.IsCanGenerateFire() == true) GenerateFire();
        else if (!operat) DisponseFire();
    }

    /// <summary>True if the sword is at the left or the right end of the area that it can't leave. Always false without such an area.</summary>
    public bool isAtEndOfArea => boundaryCollider.Exists() && boundaryCollider.Bounds.Inflate(-_StartMoveThreshold) is var area
        && (Object.Position2D.X < area.Min.X || Object.Position2D.X > area.Max.X);

    /// <summary>Returns true if the sword is so close to the point that it wouldn't move there.</summary>
    public bool isAt(Vector2 point) => Vector2.Distance(point, Object.Position2D) <= _StartMoveThreshold;

    /// <summary>Pulls the sword towards its destination while the player steers it, and otherwise levels it out.</summary>
    protected override void PhysicsStep()
    {
        if (!hasInit || !moveBody.Enabled) return;
        if (reboundTime > 0) reboundTime -= Time.Delta;
        else if (!colliJudgeAbility!.canReceiveCollision) colliJudgeAbility.canReceiveCollision = true;
        if (!CanAttack) tiltTo(0);
        else if (reboundTime <= 0 && !isAt(movingPoint))
        {
            moveBody.AddForce(Vector2.Normalize(movingPoint - Object.Position2D) * _MoveForce * moveSpeedFactor);
            MoveRotate(movingPoint);
        }
    }

    /// <summary>Tilts the sword towards the point, or turns it around if the point is behind it.</summary>
    void MoveRotate(Vector2 point)
    {
        var offset = point - Object.Position2D;
        if (offset == default) return;
        float side = faceDirection == FaceDirection.left ? -1 : 1;
        float angle = MathF.Atan2(offset.Y * side, offset.X * side) * 180 / MathF.PI;
        tiltTo(Math.Clamp(angle, -_MaxRotation, _MaxRotation));
        if (Math.Abs(angle) > 90) DireChangingFace(side > 0 ? FaceDirection.left : FaceDirection.right);
    }

    void tiltTo(float tilt)
    {
        float step = _RotationSpeed * Time.Delta;
        this.tilt = Math.Clamp(tilt, this.tilt - step, this.tilt + step);
        swordTrans.LocalRotation = this.tilt;
    }

    /// <summary>Turns the sword and the hero to face this side.</summary>
    public void DireChangingFace(FaceDirection face)
    {
        if (face == faceDirection) return;
        game.hero?.onfaceDirUpdate(face);
        setFacing(face);
        tilt = -tilt;
        swordTrans.LocalRotation = tilt;
        foreach (var trail in swordTrans.GetAllInChildren<Trail>()) trail.Clear(); // otherwise they would be drawn across the whole sword
    }

    void setFacing(FaceDirection face)
    {
        faceDirection = face;
        var size = swordTrans.LocalScale;
        swordTrans.LocalScale = size with { X = face == FaceDirection.left ? -Math.Abs(size.X) : Math.Abs(size.X) };
    }

    /// <summary>Returns the tilt of the sword: 0 with its tip fully down, 0.5 if it is level, 1 with its tip fully up.</summary>
    public float getSwordRotationRatio()
    {
        float ratio = (_MaxRotation + tilt) / (2 * _MaxRotation);
        return faceDirection == FaceDirection.left ? 1 - ratio : ratio;
    }

    // ---- gravity fields slow the sword down

    /// <summary>Called when the sword enters a gravity field. Slows the sword down until ExitBlackHole is called.</summary>
    public void EnterBlackHole() => moveSpeedFactor = speedInBlackHoleFactor;

    /// <summary>Called when the sword leaves a gravity field. Restores its normal speed.</summary>
    public void ExitBlackHole() => moveSpeedFactor = getSpeedFactor();

    /// <summary>
    /// Returns how fast the skill level makes the sword, as a factor of its basic speed. Gravity fields slow the sword down, but
    /// don't change this value.
    /// </summary>
    public float getSpeedFactor() => normalSpeedFactor;

    /// <summary>Does nothing. Gravity fields call EnterBlackHole instead.</summary>
    public void CatchByGravityField() { }

    // ---- end of the frame

    /// <summary>Keeps the sword within its area, and updates its lives, its sound and its damage.</summary>
    protected override void LateUpdate()
    {
        if (!hasInit) return;
        if (boundaryCollider.Exists())
        {
            var area = boundaryCollider.Bounds;
            var inside = Vector2.Clamp(Object.Position2D, area.Min, area.Max);
            if (inside != Object.Position2D) Object.Position2D = inside;
        }
        showLives();
        sound.AudioSetParameter("RideSpeed", .2f + .8f * moveDir.Length() / LoudestSpeed, Object);
        yjDamage = isFull ? dataDamage * 2 : dataDamage;
    }

    void showLives()
    {
        int lives = (int)health.curResilience;
        if (CanAttack && lives != curWordNum) swordEffect.showHeavyMaxWords((int)health.maxResilience, curWordNum = lives);
        yjSwordModel?.setChargeFull(isFull);
        yjSwordModel?.setFissure(health.curResilience <= 1);
    }
}
