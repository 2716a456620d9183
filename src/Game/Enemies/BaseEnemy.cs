using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// <summary>
/// Base class of all enemies: health, balance, movement, targets and hits. What an enemy does is defined in the classes of its kind.
/// </summary>
public abstract partial class BaseEnemy : BaseActor, IDamageHandler, IDamageProvider
{
    /// <summary>The side of the enemy that a hit comes from.</summary>
    public enum HurtPos { front, back }

    protected const float AppearTime = .5f;
    const float FallTime = .5f;

    static readonly moveParam overHeads = new(moveMethod.curve) { splitNodeOffsets = [4, 4] };

    [Authored] readonly VFXType _AppearVFXType;
    [Authored] protected StatusHealth? myHealth;
    [Authored] protected Resilience? resilience;
    [Authored] protected Figure? animation;
    [Authored] protected EnemyData mainConfig = new();

    /// <summary>Parent of a shield that a gear lends the enemy. Null means the enemy itself.</summary>
    [Authored] protected SceneObject? defendShieldRoot;
    [Authored] readonly bool _IsSpawnOnGround;

    Routine? lookAtTargetCoro;
    List<BaseActor>? targets; // shared by all enemies of the level
    HashSet<BaseActor>? weaknessPoints;
    Shield? defendshield;
    BaseWeapon? weapon;

    protected static GamePlay game => GamePlay.instance!;

    public FaceDirection faceDirection { get; set; }

    /// <summary>If true, the enemy gets no beats.</summary>
    [field: Authored] public bool isFrozen { get; set; }

    /// <summary>False while a director controls the enemy.</summary>
    protected bool isOnTurnEnabled { get; private set; } = true;

    /// <summary>If true, playIfHeard only plays sounds while the enemy is on the screen.</summary>
    protected bool checkInsideSceneVoice { get; private set; }

    public StatusHealth? health => myHealth;
    public bool isAlive => myHealth?.curHealth > 0;

    /// <summary>True once the enemy is defeated for good. Enemies without health never are.</summary>
    public virtual bool isDefeated => myHealth is { maxHealth: > 0, curHealth: 0 };

    /// <summary>Passing false hands the enemy over to a director: it no longer acts on the beat.</summary>
    public void setOnTurnEnable(bool enable) => isOnTurnEnabled = enable;

    /// <summary>If true, some sounds only play while the enemy is on the screen. Set by directors, whose enemies may be far away.</summary>
    public void setInsideSceneVoice(bool on) => checkInsideSceneVoice = on;

    /// <summary>Plays a sound, unless the enemy is off the screen and checkInsideSceneVoice is true.</summary>
    protected void playIfHeard(SoundController.SoundEvents sound)
    {
        if (!checkInsideSceneVoice || isInView()) SoundController.Instance.PlaySoundEvent(sound);
    }

    /// <summary>Returns the type under which the enemy is spawned, pooled and counted.</summary>
    public virtual EnemyType getType() => mainConfig.enemyType;

    /// <summary>
    /// Called before the enemy is put into play at run time, with the type that was requested. For prefabs that serve several types.
    /// </summary>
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

    /// <summary>Stops the enemy where it is, and restores the shapes of its moves, which the move ability forgets.</summary>
    public void stopMove()
    {
        moveAbility!.stop();
        setMoveParams(moveAbility);
    }

    /// <summary>Moves the enemy down to this position because the ground below it is gone. What it was doing continues there.</summary>
    public void fallTo(Vector2 place)
    {
        if (moveAbility is null) Object.MoveTo(place, FallTime);
        else
        {
            stopMove();
            moveAbility.move(new(place, 0), FallTime, "");
        }
    }

    /// <summary>True if a leap plays the common sound. False for enemies whose animation has its own.</summary>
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

    /// <summary>
    /// Sets a path between two points. pace multiplies the normal speed. leaps: jump over others who stand in the way. Returns false if
    /// there is no path.
    /// </summary>
    protected bool setPath(Vector2 from, Vector2 to, float pace, bool leaps = false)
    {
        destination = to;
        var path = game.terrainBlockManager.terrainPathFind(from, to, mainConfig.stepRange, 10);
        setMoveParams(moveAbility!);
        if (path is not null && leaps && Leaps.AddTo(path, this, 1.3f * BodyWidth)) moveAbility!.setSpaceMoveParam(overHeads);
        float measure = mainConfig.stepmasure == stepMeasure.speed ? mainConfig.masureParam * pace : mainConfig.masureParam / pace;
        return moveAbility!.setStepPathParam(path, new(mainConfig.stepRange, measure, mainConfig.stepmasure));
    }

    /// <summary>Prepares the enemy's own weapon and hides it until the attack.</summary>
    protected void equip(BaseWeapon weapon)
    {
        this.weapon = weapon;
        weapon.init();
        (weapon.owner, weapon.curTeam) = (this, curTeam);
        hideWeapon();
    }

    /// <summary>Hides the enemy's own weapon, which then hurts nobody.</summary>
    protected void hideWeapon()
    {
        if (weapon is not null) weapon.Object.Active = false;
    }

    /// <summary>Fires a new weapon from the hand to a point. Returns null if the weapon can't be created.</summary>
    protected BaseWeapon? launch(WeaponType type, SceneObject hand, Vector2 at, bool shootScaleEffect = true)
    {
        var weapon = game.enemyWeaponManager.GenerateWeapon(type, hand.Position2D, MathUtil.calculRotation(at - hand.Position2D, 0),
            Team.enemySide, this);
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
        (isOnTurnEnabled, checkInsideSceneVoice) = (true, false); // the next enemy that reuses this object has no director
        if (animation is not null) animation.Fill = Color.Clear;
    }

    /// <summary>Cuts off the decimals of the position, for levels that are laid out in whole units.</summary>
    public void integerFixPos() => Object.Position = Vector3.Truncate(Object.Position);

    /// <summary>Spawns what the enemy leaves behind, counts the kill, and returns the enemy to the pool.</summary>
    public override void dispose()
    {
        if (!hasInit) return;
        if (mainConfig.IsDeathSummon) summonOnDeath();
        CollectionDataJudge.Instance.killEnemy(this);
        base.dispose();
    }

    // Spawns the enemies that come out of this one. Where there is no ground, each is replaced by a flying bug.
    void summonOnDeath()
    {
        var from = getAimPos() + new Vector3(0, .2f, 0);
        var place = new Vector2(from.X, from.Y);
        bool hasGround = game.terrainBlockManager.CheckIsHasTerrainBlockInX(place);
        foreach (var type in mainConfig.SummonEnemyTypes) game.enemyManager.generateEnemy(hasGround ? type : EnemyType.Flybug, place);
    }

    /// <summary>Adds the positions of an object and of all active objects below it to the list.</summary>
    public static void addPlaces(SceneObject marks, List<Vector2> places)
    {
        places.Add(marks.Position2D);
        foreach (var below in marks.Children)
            if (below.Active) addPlaces(below, places);
    }

    // ---- appearance

    /// <summary>Plays the effects with which the enemy appears, if it has any.</summary>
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

    /// <summary>Sets the tint that the level gives to everything in it.</summary>
    public void SetGIColor(Color color)
    {
        if (animation is not null) animation.Tint = color;
    }

    // ---- targets and facing

    public virtual void setTargetList(List<BaseActor> targets) => this.targets = targets;
    public List<BaseActor>? getTargetList() => targets;

    /// <summary>Adds a target to the list that all enemies share.</summary>
    public void addTarget(BaseActor target)
    {
        if (targets?.Contains(target) == false) targets.Add(target);
    }

    /// <summary>Removes a target from the list that all enemies share.</summary>
    public void lostTarget(BaseActor target) => targets?.Remove(target);

    /// <summary>Returns the first target that still exists, or null.</summary>
    public virtual BaseActor? getOneTarget()
    {
        if (targets is null) return null;
        foreach (var target in targets)
            if (target.Exists()) return target;
        return null;
    }

    /// <summary>Turns the enemy. Images face left, so the object is mirrored to face right.</summary>
    public void updateFaceDirection(FaceDirection dir)
    {
        faceDirection = dir;
        var scale = Object.LocalScale;
        Object.LocalScale = scale with { X = dir == FaceDirection.left ? Math.Abs(scale.X) : -Math.Abs(scale.X) };
    }

    /// <summary>Called when a move to the left or right begins. Turns the enemy that way, unless overridden.</summary>
    protected virtual void faceDirUpdateEventHandler(FaceDirection dir) => updateFaceDirection(dir);

    public void reverseFaceDirection() => updateFaceDirection(faceDirection == FaceDirection.left ? FaceDirection.right : FaceDirection.left);

    /// <summary>Turns the enemy to its target.</summary>
    public void UpdateFace()
    {
        if (getOneTarget() is { } target) lookTo(target.getFootPos().X);
    }

    void lookTo(float x)
    {
        float own = getFootPos().X;
        if (x != own) updateFaceDirection(x > own ? FaceDirection.right : FaceDirection.left);
    }

    /// <summary>Turns the enemy to this point and tilts its whole body up or down, as if to dive.</summary>
    public void leanTo(Vector2 place)
    {
        lookTo(place.X);
        var way = place - Object.Position2D;
        float slope = float.RadiansToDegrees(MathF.Atan2(way.Y, Math.Abs(way.X)));
        Object.Rotation = faceDirection == FaceDirection.right ? slope : -slope;
    }

    /// <summary>Turns the enemy to its target now, and then once a second.</summary>
    protected void startLookAt()
    {
        stopLookAt();
        lookAtTargetCoro = StartRoutine(CoLookAtTarget());
    }

    /// <summary>Lets the enemy keep its direction, until startLookAt is called.</summary>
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
