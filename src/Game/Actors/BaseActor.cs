namespace Vorlane;

/// <summary>The side that an actor fights for.</summary>
public enum Team { playerSide, neutral, enemySide }

/// <summary>What an actor is made of. Selects the sounds of hits and footsteps.</summary>
public enum MaterialType { None, Sword, Meat, Stone, Metal, Wood, Soil, Buff, Fire, Liquid, Glass }

/// <summary>
/// Base class of everything that takes part in the game: hero, swords, enemies, weapons, effects, mechanisms, ground. An actor is
/// in play from init to unInit; to remove itself it calls dispose.
/// </summary>
public class BaseActor : Component
{
    const float YuJianRadius = 2.5f;

    /// <summary>Moves the actor. Null if it can't move by itself.</summary>
    [Authored] protected PureMoveAbility? moveAbility;

    /// <summary>Reports the actor's contacts. Null if it has none.</summary>
    [Authored] protected CollideAbility? colliJudgeAbility;

    /// <summary>
    /// If true, the actor reserves a space around itself, in which no other actor hovers while the hero rides a sword. Set by
    /// content, and changed at run time by <see cref="reInitInYuJianLevel"/>.
    /// </summary>
    [Authored, ReadOnly("from the start")] protected bool inYuJianLevel;

    MarkComponent? markComponent;

    /// <summary>
    /// The space reserved around this actor while the hero rides a sword: other actors don't hover in it. Null if none was ever
    /// reserved.
    /// </summary>
    protected YJEnemyLocate? reservedSpace { get; private set; }

    /// <summary>The actor that this one belongs to, such as the thrower of a weapon or the boss of an arm. Null if it belongs to none.</summary>
    public BaseActor? owner { get; set; }

    /// <summary>The side that the actor fights for.</summary>
    [field: Authored] public Team curTeam { get; set; } = Team.neutral;

    /// <summary>True while the actor is in play, from init to unInit.</summary>
    public bool hasInit { get; private set; }

    /// <summary>
    /// How often this object has been put into play. Store the number together with a reference to a pooled actor: if it has
    /// changed later, the object is another actor by now.
    /// </summary>
    public int life { get; private set; }

    /// <summary>
    /// While true, strokes can target the parts that getWeaknessPoint returns, which may include the actor itself. While false,
    /// they can target neither the actor nor its parts.
    /// </summary>
    [field: Authored] public bool canBeAimingAt { get; protected set; }

    /// <summary>What the actor is made of, for the sounds of hits and footsteps.</summary>
    [field: Authored] public MaterialType MatType { get; set; }

    /// <summary>Shows a mark on this actor while others target it. Created at the first use.</summary>
    public MarkComponent MarkComponent => markComponent ??= Object.Add<MarkComponent>();

    /// <summary>
    /// Scratch values, only valid while a stroke distributes its swords. DistenceWithControllPoint: distance from the player's
    /// finger, in world units. AimWeight: the larger, the more swords this actor gets.
    /// </summary>
    public float DistenceWithControllPoint, AimWeight;

    /// <summary>Both are raised when dispose removes the actor, actorRemoveEvent last.</summary>
    public event Action<BaseActor>? actorRemoveEvent, onDisposeEvent;

    /// <summary>
    /// Raised when the actor has arrived at the end of a move, with the text that was passed when the move was started. Not
    /// raised if the move was stopped.
    /// </summary>
    public event Action<BaseActor, string>? actorMoveEndEvent;

    /// <summary>
    /// Puts the actor into play: initializes its abilities and subscribes to them. Does nothing if the actor is in play already.
    /// Overrides must call the base method.
    /// </summary>
    public virtual void init()
    {
        if (hasInit) return;
        hasInit = true;
        life++;
        if (colliJudgeAbility is not null)
        {
            colliJudgeAbility.init(this);
            colliJudgeAbility.onGameCollisionEnter += onGameCollisionEnter;
            colliJudgeAbility.onGameCollisionExit += onGameCollisionExit;
        }
        if (moveAbility is not null)
        {
            moveAbility.init(this);
            moveAbility.moveEndEvent += onMoveEnd;
        }
        if (inYuJianLevel) takeLocate();
    }

    /// <summary>
    /// Takes the actor out of play. Its object stays in the scene: to remove that too, call dispose instead. Throws if the actor
    /// isn't in play. Overrides must call the base method.
    /// </summary>
    public virtual void unInit()
    {
        if (!hasInit) throw new InitException(Object.Name + " try to uninit twice");
        hasInit = false;
        if (colliJudgeAbility is not null)
        {
            colliJudgeAbility.unInit();
            colliJudgeAbility.onGameCollisionEnter -= onGameCollisionEnter;
            colliJudgeAbility.onGameCollisionExit -= onGameCollisionExit;
        }
        if (moveAbility is not null)
        {
            moveAbility.unInit();
            moveAbility.moveEndEvent -= onMoveEnd;
        }
        if (reservedSpace is not null) YJEnemyLocate.returnYJEnemyLocate(reservedSpace);
        markComponent?.Clear();
    }

    /// <summary>
    /// Ends the actor: takes it out of play and returns it to its manager, or destroys it if it has none. Does nothing if the
    /// actor isn't in play.
    /// </summary>
    public virtual void dispose()
    {
        if (!hasInit) return;
        unInit();
        onDisposeEvent?.Invoke(this);
        if (actorRemoveEvent is not null) actorRemoveEvent(this);
        else Object.Destroy();
    }

    /// <summary>
    /// Sets whether the actor reserves a space around itself, in which no other actor hovers while the hero rides a sword. True
    /// reserves the space now. False only takes effect when the actor is next put into play.
    /// </summary>
    public void reInitInYuJianLevel(bool inYJ)
    {
        if (inYuJianLevel == inYJ) return;
        inYuJianLevel = inYJ;
        if (inYJ) takeLocate();
    }

    void takeLocate() => reservedSpace = YJEnemyLocate.getNewYJEnemyLocate(colliJudgeAbility?.Object ?? Object, YuJianRadius);

    /// <summary>
    /// Removes all subscribers of actorRemoveEvent, including the manager that takes the actor back for reuse. When the actor
    /// ends, its object is therefore destroyed.
    /// </summary>
    protected void ClearActorRemoveEvent() => actorRemoveEvent = null;

    // ---- position and aim

    /// <summary>Returns the point where the actor stands on the ground.</summary>
    public virtual Vector2 getFootPos() => Object.Position2D;

    /// <summary>Returns the point that others aim at: the centre of the actor's collider, or its position if it has none.</summary>
    public virtual Vector3 getAimPos() => colliJudgeAbility?.getCollisionCenter() ?? Object.Position;

    /// <summary>
    /// Returns the points to aim at if the actor has several, such as the arms of a boss. The list is empty while none of them
    /// can be hit. Null if getAimPos is the only one.
    /// </summary>
    public virtual List<Vector3>? getMultipleAimPos() => null;

    /// <summary>
    /// Returns how close the player's finger must come to select this actor as the stroke's only target, in world units. The
    /// finger's own radius is added.
    /// </summary>
    public virtual float GetPreciseAimRadius() => 1;

    /// <summary>Returns true if the actor's aim point is on the screen.</summary>
    protected bool isInView() => GamePlay.instance!.swordManager.getSceneToWorldRect().Contains(new(getAimPos().X, getAimPos().Y));

    /// <summary>
    /// Returns the parts of this actor that swords can be sent at, which may be the actor itself. Null or an empty set if there
    /// are none.
    /// </summary>
    public virtual HashSet<BaseActor>? getWeaknessPoint() => null;

    /// <summary>
    /// Returns the horizontal distance between this actor's feet and the target's feet, in world units, never negative. Returns
    /// -1 if the target is null or one of them no longer exists.
    /// </summary>
    public float foot2AimXDistance(BaseActor? target) => actorDistanceX(this, target);

    /// <summary>Returns the horizontal distance between the feet of both actors, or -1 if one of them no longer exists.</summary>
    public static float actorDistanceX(BaseActor? a1, BaseActor? a2) =>
        a1.Exists() && a2.Exists() ? Math.Abs(a1.getFootPos().X - a2.getFootPos().X) : -1;

    // ---- events

    /// <summary>Called on each beat, the moment at which all enemies act. Only enemies and mechanisms of the level get this call.</summary>
    public virtual void onTurn() { }

    /// <summary>Called when another collider begins to touch the actor, if the collision rules allow that contact.</summary>
    public virtual void onGameCollisionEnter(CollideAbility other) { }

    /// <summary>
    /// Called when another collider no longer touches the actor, if the collision rules allow that contact. May not be called if
    /// one of them was disabled.
    /// </summary>
    public virtual void onGameCollisionExit(CollideAbility other) { }

    /// <summary>
    /// Called when the actor has arrived at the end of a move, with the text that was passed when the move was started. Raises
    /// actorMoveEndEvent, so overrides should call the base method.
    /// </summary>
    public virtual void onMoveEnd(string callerInfo)
    {
        if (hasInit) actorMoveEndEvent?.Invoke(this, callerInfo);
    }

    /// <summary>Shows a critical hit on this actor, with an effect and sounds. Takes no health.</summary>
    protected void showCrit()
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.FoGuang03, null, getAimPos(), default)?.playOnce(.7f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_FoZhuBao);
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    /// <summary>Returns the name of the actor's object.</summary>
    public override string ToString() => Object.Name;
}
