using static Vorlane.PureMoveAbility;

namespace Vorlane;

/// <summary>
/// Base class of all enemies, with what they have in common: health, balance, movement, targets, facing, hits, shields and
/// weapons. What a kind of enemy does is defined in its own class.
/// </summary>
public abstract partial class BaseEnemy : BaseActor, IDamageHandler, IDamageProvider
{
    /// <summary>The side of a figure that a hit comes from.</summary>
    public enum HurtPos { front, back }

    /// <summary>Seconds in which a new enemy becomes fully visible.</summary>
    protected const float AppearTime = .5f;
    const float FallTime = .5f;

    static readonly moveParam overHeads = new(moveMethod.curve) { splitNodeOffsets = [4, 4] };

    [Authored] readonly VFXType _AppearVFXType;

    /// <summary>The enemy's health, bar and warning of attacks. Null for enemies without health.</summary>
    [Authored] protected StatusHealth? myHealth;

    /// <summary>The enemy's balance, a second meter beside its health. Only practice dummies use it.</summary>
    [Authored] protected Resilience? resilience;

    /// <summary>The enemy's animated figure, not a single animation. Null if it has none.</summary>
    [Authored] protected Figure? animation;

    /// <summary>The settings of this kind of enemy.</summary>
    [Authored] protected EnemyData mainConfig = new();

    /// <summary>
    /// Mechanisms of a level can lend the enemy a shield: this is the object to which that shield is attached. Null stands for
    /// the enemy itself.
    /// </summary>
    [Authored] protected SceneObject? defendShieldRoot;
    [Authored] readonly bool _IsSpawnOnGround;

    Routine? lookAtTargetCoro;
    List<BaseActor>? targets; // shared by all enemies of the level
    HashSet<BaseActor>? weaknessPoints;
    Shield? defendshield;
    BaseWeapon? weapon;

    /// <summary>The running level with all its managers.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>The direction that the enemy faces. Setting this doesn't turn the figure: call updateFaceDirection.</summary>
    public FaceDirection faceDirection { get; set; }

    /// <summary>If true, the enemy receives no beats, so that kinds which act on the beat begin nothing new.</summary>
    [field: Authored] public bool isFrozen { get; set; }

    /// <summary>
    /// False while the enemy is controlled by a director, a component that follows the level's script. True if it acts on the
    /// beat as usual.
    /// </summary>
    protected bool isOnTurnEnabled { get; private set; } = true;

    /// <summary>If true, <see cref="playIfAudible"/> only plays sounds while the enemy is on the screen.</summary>
    protected bool checkInsideSceneVoice { get; private set; }

    /// <summary>The enemy's health, or null if it has none.</summary>
    public StatusHealth? health => myHealth;

    /// <summary>True while the enemy has health left. Always false for enemies without health.</summary>
    public bool isAlive => myHealth?.curHealth > 0;

    /// <summary>True if the enemy has no health left. Always false for enemies that never had any.</summary>
    public virtual bool isDefeated => myHealth is { maxHealth: > 0, curHealth: 0 };

    /// <summary>
    /// Sets whether the enemy acts on the beat, until it leaves play. False hands it over to a director, a component that follows
    /// the level's script. A few kinds of enemies ignore false and always act on the beat.
    /// </summary>
    public void setOnTurnEnable(bool enable) => isOnTurnEnabled = enable;

    /// <summary>
    /// If on is true, <see cref="playIfAudible"/> plays no sounds while the enemy is off the screen. Used for enemies that the
    /// level's script controls, since they may be far away.
    /// </summary>
    public void setInsideSceneVoice(bool on) => checkInsideSceneVoice = on;

    /// <summary>Plays a sound. After a call of setInsideSceneVoice(true), plays it only while the enemy is on the screen.</summary>
    protected void playIfAudible(SoundController.SoundEvents sound)
    {
        if (!checkInsideSceneVoice || isInView()) SoundController.Instance.PlaySoundEvent(sound);
    }

    /// <summary>Returns the type under which the enemy is spawned, pooled and counted.</summary>
    public virtual EnemyType getType() => mainConfig.enemyType;

    /// <summary>
    /// Called before a spawned enemy is put into play, with the type that was requested. Does nothing here: override this if one
    /// prefab serves several types.
    /// </summary>
    public virtual void beforeGenerate(EnemyType type) { }

    /// <summary>
    /// Returns how close to the enemy the player's finger must be to select it as the stroke's only target, in world units. The
    /// radius of the finger is added to that.
    /// </summary>
    public override float GetPreciseAimRadius() => mainConfig.PreciseAimRadius;

    /// <summary>Returns the enemy itself as the only target for swords.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => weaknessPoints ??= [this];

    /// <summary>Puts the enemy into play with full health, facing left. Then it turns to its target.</summary>
    public override void init()
    {
        base.init();
        if (GamePlay.instance is null) return;
        defendShieldRoot ??= Object;
        if (_IsSpawnOnGround) Object.Position = new(game.terrainBlockManager.GetTerrainPositionInXY(getFootPos() + Vector2.UnitY), 0);
        if (mainConfig.useHealth) myHealth?.init(game.enemyFactory.getMaxHealth(mainConfig));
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

    /// <summary>Stops the enemy where it is and forgets its path. onMoveEnd isn't called. Only for enemies with a moveAbility.</summary>
    public void stopMove()
    {
        moveAbility!.stop();
        setMoveParams(moveAbility);
    }

    /// <summary>
    /// Lets the enemy fall to this position within half a second, because the ground below it is gone. Its current move ends when
    /// it lands. An attack continues.
    /// </summary>
    public void fallTo(Vector2 position)
    {
        if (moveAbility is null) Object.MoveTo(position, FallTime);
        else
        {
            stopMove();
            moveAbility.move(new(position, 0), FallTime, "");
        }
    }

    /// <summary>True if a leap plays the common sound of leaps. False for enemies whose animation has its own.</summary>
    protected virtual bool playsLeapSound => true;

    void hearLeap(PureMoveAbility.stepInfo step)
    {
        if (playsLeapSound && step.pathtype == TerrainsGraph.pathType.space)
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
    /// Sets a path between two points and puts the enemy at its start. The enemy doesn't walk yet. pace multiplies its normal
    /// speed. leaps: jump over others who stand in the way. Returns false if there is no path.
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

    /// <summary>
    /// Prepares the enemy's own weapon. The weapon stays inactive, and hurts nobody, until an attack activates it. Call this in
    /// each init, because unInit ends the weapon.
    /// </summary>
    protected void equip(BaseWeapon weapon)
    {
        this.weapon = weapon;
        weapon.init();
        (weapon.owner, weapon.curTeam) = (this, curTeam);
        hideWeapon();
    }

    /// <summary>Deactivates the enemy's own weapon, which then hurts nobody.</summary>
    protected void hideWeapon()
    {
        if (weapon is not null) weapon.Object.Active = false;
    }

    /// <summary>
    /// Creates a weapon at the position of the object hand and fires it at a point. Returns the weapon, or null if it can't be
    /// created. shootScaleEffect: whether the difficulty scales the weapon's speed.
    /// </summary>
    protected BaseWeapon? launch(WeaponType type, SceneObject hand, Vector2 target, bool shootScaleEffect = true)
    {
        var weapon = game.enemyWeaponManager.GenerateWeapon(type, hand.Position2D, MathUtil.calculRotation(target - hand.Position2D, 0),
            Team.enemySide, this);
        weapon?.Fire(hand.Position2D, target, shootScaleEffect);
        return weapon;
    }

    /// <summary>
    /// Takes the enemy out of play, together with its weapon, shields and buffs. Also ends the control by a level's script, so
    /// that the enemy acts on the beat when its object is reused.
    /// </summary>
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

    /// <summary>Cuts off the decimals of the enemy's position. Only used by developers' tools.</summary>
    public void integerFixPos() => Object.Position = Vector3.Truncate(Object.Position);

    /// <summary>
    /// Removes the enemy and counts it as killed, even if nobody has defeated it. Also spawns the enemies that come out of it
    /// when it dies.
    /// </summary>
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
        var position = new Vector2(from.X, from.Y);
        bool hasGround = game.terrainBlockManager.CheckIsHasTerrainBlockInX(position);
        foreach (var type in mainConfig.SummonEnemyTypes) game.enemyManager.generateEnemy(hasGround ? type : EnemyType.Flybug, position);
    }

    /// <summary>Adds the positions of an object and of all active objects below it to the list.</summary>
    public static void addPositions(SceneObject markers, List<Vector2> positions)
    {
        positions.Add(markers.Position2D);
        foreach (var below in markers.Children)
            if (below.Active) addPositions(below, positions);
    }

    // ---- appearance

    /// <summary>Plays the effects with which the enemy appears, if content defines any.</summary>
    public virtual void Appear()
    {
        if (_AppearVFXType == VFXType.none) return;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Born_Normal);
        game.vfxManager.generateVFX(_AppearVFXType, Object, Object.Position, default)?.playOnce(1, null, true);
        SetAlpha(1);
        animation?.Form(AppearTime);
    }

    /// <summary>Sets the opacity of the figure, from 0 to 1.</summary>
    public void SetAlpha(float alpha)
    {
        if (animation is not null) animation.Alpha = alpha;
    }

    /// <summary>Tints the figure in the colour of the level's light.</summary>
    public void SetGIColor(Color color)
    {
        if (animation is not null) animation.Tint = color;
    }

    // ---- targets and facing

    /// <summary>Gives this enemy the list of possible targets, which it shares with all other enemies of the level.</summary>
    public virtual void setTargetList(List<BaseActor> targets) => this.targets = targets;

    /// <summary>Returns the list of possible targets, which all enemies of a level share. Null before it is set.</summary>
    public List<BaseActor>? getTargetList() => targets;

    /// <summary>Adds a target to the list that all enemies share, unless it is there already.</summary>
    public void addTarget(BaseActor target)
    {
        if (targets?.Contains(target) == false) targets.Add(target);
    }

    /// <summary>Removes a target from the list that all enemies share.</summary>
    public void lostTarget(BaseActor target) => targets?.Remove(target);

    /// <summary>Returns the actor to attack: the first target that still exists, or null.</summary>
    public virtual BaseActor? getOneTarget()
    {
        if (targets is null) return null;
        foreach (var target in targets)
            if (target.Exists()) return target;
        return null;
    }

    /// <summary>Turns the enemy to the left or right at once. Anything but left counts as right.</summary>
    public void updateFaceDirection(FaceDirection dir)
    {
        faceDirection = dir;
        var scale = Object.LocalScale;
        Object.LocalScale = scale with { X = dir == FaceDirection.left ? Math.Abs(scale.X) : -Math.Abs(scale.X) };
    }

    /// <summary>Called when a move to the left or right begins. Turns the enemy that way, unless overridden.</summary>
    protected virtual void faceDirUpdateEventHandler(FaceDirection dir) => updateFaceDirection(dir);

    /// <summary>Turns the enemy to the opposite side.</summary>
    public void reverseFaceDirection() => updateFaceDirection(faceDirection == FaceDirection.left ? FaceDirection.right : FaceDirection.left);

    /// <summary>Turns the enemy to its target, left or right, at once.</summary>
    public void UpdateFace()
    {
        if (getOneTarget() is { } target) lookTo(target.getFootPos().X);
    }

    void lookTo(float x)
    {
        float own = getFootPos().X;
        if (x != own) updateFaceDirection(x > own ? FaceDirection.right : FaceDirection.left);
    }

    /// <summary>
    /// Turns the enemy to this point, left or right, and tilts its whole body up or down towards it. The tilt stays until the
    /// next call.
    /// </summary>
    public void tiltTowards(Vector2 position)
    {
        lookTo(position.X);
        var offset = position - Object.Position2D;
        float slope = float.RadiansToDegrees(MathF.Atan2(offset.Y, Math.Abs(offset.X)));
        Object.Rotation = faceDirection == FaceDirection.right ? slope : -slope;
    }

    /// <summary>Turns the enemy to its target in the next frame, and then once a second until stopLookAt is called.</summary>
    protected void startLookAt()
    {
        stopLookAt();
        lookAtTargetCoro = StartRoutine(CoLookAtTarget());
    }

    /// <summary>
    /// Ends the regular turning to the target, until startLookAt is called. The enemy still turns when it moves to the left or
    /// right.
    /// </summary>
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
