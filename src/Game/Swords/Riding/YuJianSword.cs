using static Vorlane.CommonEvent;
using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// The large sword that the hero rides over gaps. It is pulled to where the finger is; whatever it strikes throws it back and costs it a life.
public sealed partial class YuJianSword : BaseActor, ISword
{
    /// The speed at which the air is loudest.
    const float LoudestSpeed = 13;

    [Authored] readonly Body _moveBody = null!;

    /// Tilted as it flies, and mirrored with the hero: all that is seen of it, and what it cuts with.
    [Authored] readonly SceneObject _swordTrans = null!;
    [Authored] readonly SceneObject _HeroPoint = null!, _HitEffectPoint = null!, _modelRoot = null!;

    /// One for each level of the heavy stream.
    [Authored] readonly Template<YJSwordModelControl>[] _LevelYJSwordModels = [];
    [Authored] readonly Resilience _health = null!;
    [Authored] readonly SwordEffect _swordEffect = null!;
    [Authored] readonly SwordToSwordCollision _swordToSwordCollision = null!;

    /// On only while it is steered.
    [Authored] readonly Collider[] _inControlColliders = [];

    /// The steepest tilt, and how fast it gets there: degrees, and degrees a second.
    [Authored] readonly float _MaxRotation = 30, _RotationSpeed = 120;

    /// How near to the finger it is left alone.
    [Authored] readonly float _StartMoveThreshold = .2f;
    [Authored] readonly float _MoveForce = 20;

    readonly EventHelper _eventHelper = new();
    YJSwordModelControl? _YJSwordModel;
    Template<YJSwordModelControl>? _look;
    Vector2 _MovingPoint;
    float _NormalSpeedFactor = 1, _SpeedInBlackHoleFactor = .3f, _MoveSpeedFactor = 1, _tilt;
    FaceDirection _FaceDirection;
    int _curWordNum;

    public SwordType type => SwordType.heavySword;
    public Vector2 moveDir => _moveBody.Velocity;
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
        _swordToSwordCollision.init(this);
        _swordEffect.init(isHeavy: true);
        face(FaceDirection.right);
        setInOperat(false);
    }

    public override void unInit()
    {
        Activate = false;
        _health.unInit();
        _swordEffect.HideShootTail(0, Object.Position);
        base.unInit();
    }

    /// What the level of the skill makes of it.
    public void initData(int damage, float healthValue, float recoverValue, float normalSpeedFactor, float speedInBlackHoleFactor)
    {
        (_dataDamage, _NormalSpeedFactor, _SpeedInBlackHoleFactor) = (damage, normalSpeedFactor, speedInBlackHoleFactor);
        _MoveSpeedFactor = normalSpeedFactor;
        if (_health.haveInit) _health.resetMaxAndRecovery(healthValue, recoverValue);
        else _health.init(healthValue, recoverValue);
        showModel();
    }

    void showModel()
    {
        var look = _LevelYJSwordModels[Math.Min(skillLevel, _LevelYJSwordModels.Length) - 1];
        if (look == _look) return;
        _look = look;
        _YJSwordModel?.Object.Destroy();
        _YJSwordModel = look.Spawn(_modelRoot);
        _YJSwordModel.init();
        _YJSwordModel.changeTexture(CanAttack);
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
        change(true, HeroSkillType.yujianSword);
        lead(false);
        _tilt = 0;
        boundaryCollider = game.levelManager.getLevelYujianBoundary()?.getBoundaryCollider;
        sound.AudioPostEvent("Play_RideWind", Object);
    }

    void dismount()
    {
        change(false, streamInHand);
        setInOperat(false);
        App.Current.Tweens.Kill(Object);
        StopRoutines();
    }

    /// All who have to know are told, and her skill changes with it.
    void change(bool isRidden, HeroSkillType skill)
    {
        face(game.hero?.Object.LocalScale.X < 0 ? FaceDirection.left : FaceDirection.right);
        Object.Active = isRidden;
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelDebug, "YuJianSword", "YuJianSword Activate :" + isRidden);
        _eventHelper.fireEventImmediately(ID.onHeroSkillSwitch, skill);
        _eventHelper.fireEventImmediately(ID.OnYuJianSwordActivated, isRidden);
        _eventHelper.fireEvent(ID.onHeroYujianChange, isRidden);
        carryHero(isRidden);
    }

    /// On the ground again she needs one that she has learned.
    static HeroSkillType streamInHand => HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream) > 0
        ? HeroSkillType.heavySwordStream : HeroSkillType.lightSwordStream;

    /// Out of the sky, from behind, to lift whoever stands there.
    public void comeUnder(Vector2 foot, Action onArrived)
    {
        const float time = .9f;
        var place = Object.Place + foot - _HeroPoint.Place;
        Object.Place = place + new Vector2(-26, 9);
        Object.Active = true;
        showModel();
        initTail();
        lead(true);
        Object.MoveTo(place, time).Ease(Ease.OutQuad).OnStep(() => MoveRotate(place)).OnComplete(onArrived);
    }

    /// The trail that it draws.
    public void initTail() =>
        _swordEffect.ShowShootTail(SwordVFXManager.Instance.GetShootTail(SwordType.heavySword, Sword.Holder.Hero, skillLevel - 1));

    void carryHero(bool carries)
    {
        if (game.hero is not { } hero || carries && !hero.hasInit) return;
        var tie = hero.Object.Get<PositionConstraint>() ?? hero.Object.Add<PositionConstraint>();
        (tie.Source, tie.Enabled) = (_HeroPoint, carries);
        hero.SetColliderSize(carries);
    }

    // ---- steering

    /// The finger is down; where it is follows with its first move.
    public void MoveStart(Vector2 point) => setInOperat(true);
    public void Move(Vector2 point) => _MovingPoint = point;

    /// By itself, in real time. Nothing can touch it meanwhile.
    public void Move(Vector2 target, float duration, Action onMoveEnd)
    {
        lead(true);
        Object.MoveTo(target, duration).Ease(Ease.InOutSine).Unscaled().OnStep(() => MoveRotate(target)).OnComplete(() =>
        {
            lead(false);
            onMoveEnd();
        });
    }

    void lead(bool isLed)
    {
        _moveBody.Enabled = !isLed;
        _moveBody.Velocity = default;
        colliJudgeAbility!.canReceiveCollision = !isLed;
    }

    public void MoveEnd(Vector2 point)
    {
        setInOperat(false);
        _swordEffect.hideHeavyWords();
        _curWordNum = 0;
    }

    void setInOperat(bool operat)
    {
        CanAttack = operat;
        curTeam = operat ? Team.playerSide : Team.neutral;
        CollideAbility.setCollidersEnable(_inControlColliders, operat);
        _YJSwordModel?.changeTexture(operat);
        if (operat && TalismanManager.Instance?.IsCanGenerateFire() == true) GenerateFire();
        else if (!operat) DisponseFire();
    }

    public bool isAt(Vector2 point) => Vector2.Distance(point, Object.Place) <= _StartMoveThreshold;

    protected override void PhysicsStep()
    {
        if (!hasInit || !_moveBody.Enabled) return;
        if (_ReboundTime > 0) _ReboundTime -= Time.Delta;
        else if (!colliJudgeAbility!.canReceiveCollision) colliJudgeAbility.canReceiveCollision = true;
        if (!CanAttack) turnTo(0);
        else if (_ReboundTime <= 0 && !isAt(_MovingPoint))
        {
            _moveBody.AddForce(Vector2.Normalize(_MovingPoint - Object.Place) * _MoveForce * _MoveSpeedFactor);
            MoveRotate(_MovingPoint);
        }
    }

    /// Its tip rises and sinks with the way that it takes. Sent back behind itself, it turns round.
    void MoveRotate(Vector2 point)
    {
        var way = point - Object.Place;
        if (way == default) return;
        float side = _FaceDirection == FaceDirection.left ? -1 : 1;
        float angle = MathF.Atan2(way.Y * side, way.X * side) * 180 / MathF.PI;
        turnTo(Math.Clamp(angle, -_MaxRotation, _MaxRotation));
        if (Math.Abs(angle) > 90) DireChangingFace(side > 0 ? FaceDirection.left : FaceDirection.right);
    }

    void turnTo(float tilt)
    {
        float step = _RotationSpeed * Time.Delta;
        _tilt = Math.Clamp(tilt, _tilt - step, _tilt + step);
        _swordTrans.LocalRotation = _tilt;
    }

    public void DireChangingFace(FaceDirection face)
    {
        if (face == _FaceDirection) return;
        game.hero?.onfaceDirUpdate(face);
        this.face(face);
        _tilt = -_tilt;
        _swordTrans.LocalRotation = _tilt;
        foreach (var trail in _swordTrans.GetAllBelow<Trail>()) trail.Clear(); // else they would cross it from end to end
    }

    void face(FaceDirection face)
    {
        _FaceDirection = face;
        var size = _swordTrans.LocalScale;
        _swordTrans.LocalScale = size with { X = face == FaceDirection.left ? -Math.Abs(size.X) : Math.Abs(size.X) };
    }

    /// From 0 with its tip down to 1 with its tip up.
    public float getSwordRotationRatio()
    {
        float ratio = (_MaxRotation + _tilt) / (2 * _MaxRotation);
        return _FaceDirection == FaceDirection.left ? 1 - ratio : ratio;
    }

    // ---- gravity fields slow it

    public void EnterBlackHole() => _MoveSpeedFactor = _SpeedInBlackHoleFactor;
    public void ExitBlackHole() => _MoveSpeedFactor = getSpeedFactor();
    public float getSpeedFactor() => _NormalSpeedFactor;
    public void CatchByGravityField() { }

    // ---- at the end of the frame

    protected override void LateUpdate()
    {
        if (!hasInit) return;
        if (boundaryCollider.Exists())
        {
            var area = boundaryCollider.Bounds;
            var inside = Vector2.Clamp(Object.Place, area.Low, area.High);
            if (inside != Object.Place) Object.Place = inside;
        }
        showLives();
        sound.AudioSetParameter("RideSpeed", .2f + .8f * moveDir.Length() / LoudestSpeed, Object);
        _YJDamage = isFull ? _dataDamage * 2 : _dataDamage;
    }

    void showLives()
    {
        int lives = (int)_health.curResilience;
        if (CanAttack && lives != _curWordNum) _swordEffect.showHeavyMaxWords((int)_health.maxResilience, _curWordNum = lives);
        _YJSwordModel?.setChargeFull(isFull);
        _YJSwordModel?.setFissure(_health.curResilience <= 1);
    }
}
