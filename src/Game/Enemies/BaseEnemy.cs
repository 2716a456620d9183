using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// The body of every enemy: health and balance, whom it looks at, how it appears, and how it takes a hit.
/// What it does stands in its family.
public abstract partial class BaseEnemy : BaseActor, IDamageHandler, IDamageProvider
{
    public enum HurtPos { front, back }

    protected const float AppearTime = .5f;
    const float FallTime = .5f;

    static readonly moveParam overHeads = new(moveMethod.curve) { splitNodeOffsets = [4, 4] };

    [Authored] readonly VFXType _AppearVFXType;
    [Authored] protected StatusHealth? myHealth;
    [Authored] protected Resilience? resilience;
    [Authored] protected Figure? animation;
    [Authored] protected EnemyData mainConfig = new();
    [Authored] protected SceneObject? defendShieldRoot;
    [Authored] readonly bool _IsSpawnOnGround;

    Routine? lookAtTargetCoro;
    List<BaseActor>? targets; // one list for all enemies of the level
    HashSet<BaseActor>? weaknessPoints;
    Shield? defendshield;
    BaseWeapon? weapon;

    protected static GamePlay game => GamePlay.instance!;

    public FaceDirection faceDirection { get; set; }

    /// Gets no beats.
    [field: Authored] public bool isFrozen { get; set; }

    /// Off while a director leads it.
    protected bool hearsBeat { get; private set; } = true;
    protected bool checkInsideSceneVoice { get; private set; }

    public StatusHealth? health => myHealth;
    public bool isAlive => myHealth?.curHealth > 0;

    /// For good. What was never strong can't be.
    public virtual bool isBeaten => myHealth is { maxHealth: > 0, curHealth: 0 };
    public void setOnTurnEnable(bool enable) => hearsBeat = enable;
    public void setInsideSceneVoice(bool on) => checkInsideSceneVoice = on;

    /// Led by a director, it is heard only while it is seen.
    protected void playIfHeard(SoundController.SoundEvents sound)
    {
        if (!checkInsideSceneVoice || isInView()) SoundController.Instance.PlaySoundEvent(sound);
    }

    public virtual EnemyType getType() => mainConfig.enemyType;

    /// One template may serve several kinds.
    public virtual void beforeGenerate(EnemyType type) { }

    public override float GetPreciseAimRadius() => mainConfig.PreciseAimRadius;
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoints ??= [this];

    public override void init()
    {
        base.init();
        if (GamePlay.instance is null) return;
        defendShieldRoot ??= Object;
        if (_IsSpawnOnGround) Object.Position = new(game.terrainBlockManager.GetTerrainPositionInXY(getFootPos() + Vector2.UnitY), 0);
        if (mainConfig.useHealth) myHealth?.init(game.enemyFactory.healthOf(mainConfig));
        if (mainConfig.useResilience) resilience?.init(mainConfig.maxResilience, mainConfig.autoRecoverySpeed);
        startLookAt();
        if (moveAbility is not null)
        {
            moveAbility.faceDirUpdateEvent += faceDirUpdateEventHandler;
            moveAbility.stepCallBackEvent += hearLeap;
            setMoveParams(moveAbility);
        }
        updateFaceDirection(FaceDirection.left);
        canBeAimingAt = true;
        if (game.levelManager.CurrentLevelData is { } level) SetGIColor(level.enemyData.SceneColor);
    }

    /// Where it is now. Its ability forgets how it moves, and is told again.
    public void stopMove()
    {
        moveAbility!.stop();
        setMoveParams(moveAbility);
    }

    /// The ground under it is gone. What it does goes on below.
    public void fallTo(Vector2 place)
    {
        if (moveAbility is null) Object.MoveTo(place, FallTime);
        else
        {
            stopMove();
            moveAbility.move(new(place, 0), FallTime, "");
        }
    }

    /// Some have the sound in their motion.
    protected virtual bool leapsAloud => true;

    void hearLeap(PureMoveAbility.stepInfo step)
    {
        if (leapsAloud && step.pathtype == TerrainsGraph.pathType.space)
            SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Small_Jump, Object);
    }

    void setMoveParams(PureMoveAbility move)
    {
        var ground = new moveParam(mainConfig.moveMethod, mainConfig.moveEase) { splitNodeOffsets = mainConfig.moveSplitPointOffsets };
        move.setGroundMoveParam(ground);
        move.setSpaceMoveParam(!mainConfig.needDiffMove ? ground
            : new(mainConfig.spaceMoveMethod, mainConfig.spaceMoveEase) { splitNodeOffsets = mainConfig.spaceMoveSplitPointOffsets });
    }

    /// At another pace than its own, if need be.
    protected bool setPath(Vector2 from, Vector2 to, float pace, bool leaps = false)
    {
        destination = to;
        var path = game.terrainBlockManager.terrainPathFind(from, to, mainConfig.stepRange, 10);
        setMoveParams(moveAbility!);
        if (path is not null && leaps && Leaps.AddTo(path, this, 1.3f * BodyWidth)) moveAbility!.setSpaceMoveParam(overHeads);
        float measure = mainConfig.stepmasure == stepMeasure.speed ? mainConfig.masureParam * pace : mainConfig.masureParam / pace;
        return moveAbility!.setStepPathParam(path, new(mainConfig.stepRange, measure, mainConfig.stepmasure));
    }

    /// Its own weapon, hidden until it strikes.
    protected void takeUp(BaseWeapon weapon)
    {
        this.weapon = weapon;
        weapon.init();
        (weapon.owner, weapon.curTeam) = (this, curTeam);
        lowerWeapon();
    }

    protected void lowerWeapon()
    {
        if (weapon is not null) weapon.Object.Active = false;
    }

    /// Something out of its hand, at a place.
    protected BaseWeapon? launch(WeaponType type, SceneObject hand, Vector2 at, bool shootScaleEffect = true)
    {
        var weapon = game.enemyWeaponManager.GenerateWeapon(type, hand.Position2D, MathUtil.calculRotation(at - hand.Position2D, 0), Team.enemySide, this);
        weapon?.Fire(hand.Position2D, at, shootScaleEffect);
        return weapon;
    }

    public override void unInit()
    {
        if (moveAbility is not null)
        {
            moveAbility.faceDirUpdateEvent -= faceDirUpdateEventHandler;
            moveAbility.stepCallBackEvent -= hearLeap;
        }
        base.unInit();
        weapon?.unInit();
        layDownShield();
        removeDefenseShield();
        Object.GetInChildren<BuffContainer>()?.UnInit();
        myHealth?.unInit();
        stopLookAt();
        isQueuing = false;
        (hearsBeat, checkInsideSceneVoice) = (true, false); // whoever led it leads no other
        if (animation is not null) animation.Fill = Color.Clear;
    }

    /// For levels that are laid out on whole numbers.
    public void integerFixPos() => Object.Position = Vector3.Truncate(Object.Position);

    /// What it leaves behind, then back to the pool.
    public override void dispose()
    {
        if (!hasInit) return;
        if (mainConfig.IsDeathSummon) summonOnDeath();
        CollectionDataJudge.Instance.killEnemy(this);
        base.dispose();
    }

    /// Over a gap only what flies can come.
    void summonOnDeath()
    {
        var from = getAimPos() + new Vector3(0, .2f, 0);
        var place = new Vector2(from.X, from.Y);
        bool hasGround = game.terrainBlockManager.CheckIsHasTerrainBlockInX(place);
        foreach (var type in mainConfig.SummonEnemyTypes) game.enemyManager.generateEnemy(hasGround ? type : EnemyType.Flybug, place);
    }

    /// Where an object and all that lies below it mark places.
    public static void addPlaces(SceneObject marks, List<Vector2> places)
    {
        places.Add(marks.Position2D);
        foreach (var below in marks.Children)
            if (below.Active) addPlaces(below, places);
    }

    // ---- appearing

    public virtual void Appear()
    {
        if (_AppearVFXType == VFXType.none) return;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Born_Normal);
        game.vfxManager.generateVFX(_AppearVFXType, Object, Object.Position, default)?.playOnce(1, null, true);
        SetAlpha(1);
        animation?.Form(AppearTime);
    }

    public void SetAlpha(float alpha)
    {
        if (animation is not null) animation.Alpha = alpha;
    }

    /// The tone that the level gives to all that lives in it.
    public void SetGIColor(Color color)
    {
        if (animation is not null) animation.Tint = color;
    }

    // ---- whom it looks at

    public virtual void setTargetList(List<BaseActor> targets) => this.targets = targets;
    public List<BaseActor>? getTargetList() => targets;

    public void addTarget(BaseActor target)
    {
        if (targets?.Contains(target) == false) targets.Add(target);
    }

    public void lostTarget(BaseActor target) => targets?.Remove(target);

    /// The first that is still there.
    public virtual BaseActor? getOneTarget()
    {
        if (targets is null) return null;
        foreach (var target in targets)
            if (target.Exists()) return target;
        return null;
    }

    /// Art looks left: a mirrored object looks right.
    public void updateFaceDirection(FaceDirection dir)
    {
        faceDirection = dir;
        var scale = Object.LocalScale;
        Object.LocalScale = scale with { X = dir == FaceDirection.left ? Math.Abs(scale.X) : -Math.Abs(scale.X) };
    }

    /// It sets off somewhere: most look there.
    protected virtual void faceDirUpdateEventHandler(FaceDirection dir) => updateFaceDirection(dir);

    public void reverseFaceDirection() => updateFaceDirection(faceDirection == FaceDirection.left ? FaceDirection.right : FaceDirection.left);

    public void UpdateFace()
    {
        if (getOneTarget() is { } target) lookTo(target.getFootPos().X);
    }

    void lookTo(float x)
    {
        float own = getFootPos().X;
        if (x != own) updateFaceDirection(x > own ? FaceDirection.right : FaceDirection.left);
    }

    /// It looks there, and leans up or down with its whole body, as if it were about to dive.
    public void leanTo(Vector2 place)
    {
        lookTo(place.X);
        var way = place - Object.Position2D;
        float slope = float.RadiansToDegrees(MathF.Atan2(way.Y, Math.Abs(way.X)));
        Object.Rotation = faceDirection == FaceDirection.right ? slope : -slope;
    }

    protected void startLookAt()
    {
        stopLookAt();
        lookAtTargetCoro = StartRoutine(CoLookAtTarget());
    }

    protected void stopLookAt() => lookAtTargetCoro?.Stop();

    IEnumerator<Wait> CoLookAtTarget()
    {
        yield return Wait.Frame;
        while (true)
        {
            if (getOneTarget() is { } target) lookTo(target.getAimPos().X);
            yield return Wait.Seconds(NumberConst.EnemyConst.UDPATE_DIR_INTERVAL);
        }
    }
}
