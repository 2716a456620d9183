using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// The large sword that the hero rides over gaps. It is pulled to where the finger is; whatever it strikes throws it back and costs it a life.
public sealed partial class YuJianSword : BaseActor, ISword
{
    /// The speed at which the air is loudest.
    const float LoudestSpeed = 13;

    [Authored] readonly Body moveBody = null!;

    /// Tilted as it flies, and mirrored with the hero: all that is seen of it, and what it cuts with.
    [Authored] readonly SceneObject swordTrans = null!;
    [Authored] readonly SceneObject _HeroPoint = null!, _HitEffectPoint = null!, modelRoot = null!;

    /// One for each level of the heavy stream.
    [Authored] readonly Template<YJSwordModelControl>[] _LevelYJSwordModels = [];
    [Authored] readonly Resilience health = null!;
    [Authored] readonly SwordEffect swordEffect = null!;
    [Authored] readonly SwordToSwordCollision swordToSwordCollision = null!;

    /// On only while it is steered.
    [Authored] readonly Collider[] inControlColliders = [];

    /// The steepest tilt, and how fast it gets there: degrees, and degrees a second.
    [Authored] readonly float _MaxRotation = 30, _RotationSpeed = 120;

    /// How near to the finger it is left alone.
    [Authored] readonly float _StartMoveThreshold = .2f;
    [Authored] readonly float _MoveForce = 20;

    readonly EventHelper eventHelper = new();
    YJSwordModelControl? yjSwordModel;
    Template<YJSwordModelControl>? modelPrefab;
    Vector2 movingPoint;
    float normalSpeedFactor = 1, speedInBlackHoleFactor = .3f, moveSpeedFactor = 1, tilt;
    FaceDirection faceDirection;
    int curWordNum;

    public SwordType type => SwordType.heavySword;
    public Vector2 moveDir => moveBody.Velocity;
    public SceneObject HeroPoint => _HeroPoint;

    /// It is steered, and cuts.
    public bool CanAttack { get; private set; }

    /// It cannot leave it.
    public Collider? boundaryCollider { get; set; }

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;
    static int skillLevel => Math.Max(HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream), 1);

    // ---- life

    public override void init()
    {
        if (hasInit) return;
        base.init();
        swordToSwordCollision.init(this);
        swordEffect.init(isHeavy: true);
        setFacing(FaceDirection.right);
        setInOperat(false);
    }

    public override void unInit()
    {
        Activate = false;
        health.unInit();
        swordEffect.HideShootTail(0, Object.Position);
        base.unInit();
    }

    /// What the level of the skill makes of it.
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
        if (prefab == this.modelPrefab) return;
        this.modelPrefab = prefab;
        yjSwordModel?.Object.Destroy();
        yjSwordModel = prefab.Spawn(modelRoot);
        yjSwordModel.init();
        yjSwordModel.changeTexture(CanAttack);
    }

    // ---- riding

    /// She rides it.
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

    /// All who have to know are told, and her skill changes with it.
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

    /// On the ground again she needs one that she has learned.
    static HeroSkillType skillOnFoot => HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream) > 0
        ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream;

    /// Out of the sky, from behind, to lift whoever stands there.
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

    /// The trail that it draws.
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

    /// The finger is down; where it is follows with its first move.
    public void MoveStart(Vector2 point) => setInOperat(true);
    public void Move(Vector2 point) => movingPoint = point;

    /// By itself, in real time. Nothing can touch it meanwhile.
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

    /// Where the sky ends, to the left or to the right.
    public bool isAtEnd => boundaryCollider.Exists() && boundaryCollider.Bounds.Grow(-_StartMoveThreshold) is var area
        && (Object.Position2D.X < area.Low.X || Object.Position2D.X > area.High.X);

    public bool isAt(Vector2 point) => Vector2.Distance(point, Object.Position2D) <= _StartMoveThreshold;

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

    /// Its tip rises and sinks with the way that it takes. Sent back behind itself, it turns round.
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

    public void DireChangingFace(FaceDirection face)
    {
        if (face == faceDirection) return;
        game.hero?.onfaceDirUpdate(face);
        this.setFacing(face);
        tilt = -tilt;
        swordTrans.LocalRotation = tilt;
        foreach (var trail in swordTrans.GetAllInChildren<Trail>()) trail.Clear(); // else they would cross it from end to end
    }

    void setFacing(FaceDirection face)
    {
        faceDirection = face;
        var size = swordTrans.LocalScale;
        swordTrans.LocalScale = size with { X = face == FaceDirection.left ? -Math.Abs(size.X) : Math.Abs(size.X) };
    }

    /// From 0 with its tip down to 1 with its tip up.
    public float getSwordRotationRatio()
    {
        float ratio = (_MaxRotation + tilt) / (2 * _MaxRotation);
        return faceDirection == FaceDirection.left ? 1 - ratio : ratio;
    }

    // ---- gravity fields slow it

    public void EnterBlackHole() => moveSpeedFactor = speedInBlackHoleFactor;
    public void ExitBlackHole() => moveSpeedFactor = getSpeedFactor();
    public float getSpeedFactor() => normalSpeedFactor;
    public void CatchByGravityField() { }

    // ---- at the end of the frame

    protected override void LateUpdate()
    {
        if (!hasInit) return;
        if (boundaryCollider.Exists())
        {
            var area = boundaryCollider.Bounds;
            var inside = Vector2.Clamp(Object.Position2D, area.Low, area.High);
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
