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

    /// <summary>True in levels where the hero rides a sword.</summary>
    [Authored, ReadOnly("from the start")] protected bool inYuJianLevel;

    MarkComponent? markComponent;

    /// <summary>The space reserved for this actor in levels where the hero rides a sword. Null in all others.</summary>
    protected YJEnemyLocate? yjLocate { get; private set; }

    /// <summary>The actor that this one belongs to, such as the thrower of a weapon or the body of a part.</summary>
    public BaseActor? owner { get; set; }

    /// <summary>The side that the actor fights for.</summary>
    [field: Authored] public Team curTeam { get; set; } = Team.neutral;

    /// <summary>True while the actor is in play, from init to unInit.</summary>
    public bool hasInit { get; private set; }

    /// <summary>
    /// How often the object has been put into play. If it differs from the number that was stored with a reference, the pooled
    /// object is in use for another actor by now.
    /// </summary>
    public int life { get; private set; }

    /// <summary>Whether strokes can target this actor.</summary>
    [field: Authored] public bool canBeAimingAt { get; protected set; }

    /// <summary>What the actor is made of, for the sounds of hits and footsteps.</summary>
    [field: Authored] public MaterialType MatType { get; set; }

    /// <summary>Shows a mark on this actor while others target it. Created at the first use.</summary>
    public MarkComponent MarkComponent => markComponent ??= Object.Add<MarkComponent>();

    /// <summary>
    /// Scratch values, only valid while a stroke distributes its swords: this actor's distance from the stroke, and its share of
    /// the swords.
    /// </summary>
    public float DistenceWithControllPoint, AimWeight;

    /// <summary>
    /// Raised when the actor has ended: actorRemoveEvent tells its manager to take it back, onDisposeEvent tells all others.
    /// </summary>
    public event Action<BaseActor>? actorRemoveEvent, onDisposeEvent;

    /// <summary>Raised when a move has ended, with the text that was passed when the move was started.</summary>
    public event Action<BaseActor, string>? actorMoveEndEvent;

    /// <summary>Puts the actor into play: initializes its abilities and subscribes to them. Does nothing if the actor is in play already.</summary>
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

    /// <summary>Takes the actor out of play. Throws if it isn't in play.</summary>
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
        if (yjLocate is not null) YJEnemyLocate.returnYJEnemyLocate(yjLocate);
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
    /// Sets whether the hero rides a sword in this level. Called for actors that are created at run time; reserves a space for
    /// them if she does.
    /// </summary>
    public void reInitInYuJianLevel(bool inYJ)
    {
        if (inYuJianLevel == inYJ) return;
        inYuJianLevel = inYJ;
        if (inYJ) takeLocate();
    }

    void takeLocate() => yjLocate = YJEnemyLocate.getNewYJEnemyLocate(colliJudgeAbility?.Object ?? Object, YuJianRadius);

    /// <summary>Removes all subscribers of actorRemoveEvent, so that no manager takes the actor back when it ends.</summary>
    protected void ClearActorRemoveEvent() => actorRemoveEvent = null;

    // ---- position and aim

    /// <summary>Returns the point where the actor stands on the ground.</summary>
    public virtual Vector2 getFootPos() => Object.Position2D;

    /// <summary>Returns the point that others aim at: the centre of the actor's collider, or its position if it has none.</summary>
    public virtual Vector3 getAimPos() => colliJudgeAbility?.getCollisionCenter() ?? Object.Position;

    /// <summary>Returns all points to aim at, for actors that have several, or null.</summary>
    public virtual List<Vector3>? getMultipleAimPos() => null;

    /// <summary>
    /// Returns how close to this actor the player's finger must be to select it as the stroke's only target, in world units. The
    /// radius of the finger is added.
    /// </summary>
    public virtual float GetPreciseAimRadius() => 1;

    /// <summary>Returns true if the actor's aim point is on the screen.</summary>
    protected bool isInView() => GamePlay.instance!.swordManager.getSceneToWorldRect().Contains(new(getAimPos().X, getAimPos().Y));

    /// <summary>Returns the parts of this actor that swords can be sent at, which may be the actor itself. Null if there are none.</summary>
    public virtual HashSet<BaseActor>? getWeaknessPoint() => null;

    /// <summary>Returns the horizontal distance between the feet of both actors, or -1 if one of them no longer exists.</summary>
    public float foot2AimXDistance(BaseActor? target) => actorDistanceX(this, target);

    /// <summary>Returns the horizontal distance between the feet of both actors, or -1 if one of them no longer exists.</summary>
    public static float actorDistanceX(BaseActor? a1, BaseActor? a2) =>
        a1.Exists() && a2.Exists() ? Math.Abs(a1.getFootPos().X - a2.getFootPos().X) : -1;

    // ---- events

    /// <summary>Called on each beat, the moment at which all enemies act.</summary>
    public virtual void onTurn() { }

    /// <summary>Called when a contact begins that the collision rules allow.</summary>
    public virtual void onGameCollisionEnter(CollideAbility other) { }

    /// <summary>Called when a contact ends that the collision rules allow.</summary>
    public virtual void onGameCollisionExit(CollideAbility other) { }

    /// <summary>Called when a move has ended, with the text that was passed when it was started.</summary>
    public virtual void onMoveEnd(string callerInfo)
    {
        if (hasInit) actorMoveEndEvent?.Invoke(this, callerInfo);
    }

    /// <summary>Shows and plays the effects of a critical hit on this actor.</summary>
    protected void showCrit()
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.FoGuang03, null, getAimPos(), default)?.playOnce(.7f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_FoZhuBao);
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    /// <summary>Returns the name of the actor's object.</summary>
    public override string ToString() => Object.Name;
}
