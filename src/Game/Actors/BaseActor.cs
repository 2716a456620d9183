namespace Vorlane;

public enum Team { playerSide, neutral, enemySide }

/// Chooses the sound of hits and steps.
public enum MaterialType { None, Sword, Meat, Stone, Metal, Wood, Soil, Buff, Fire, Liquid, Glass }

/// Everything in play that has an identity: hero, swords, enemies, weapons, effects, gears, ground.
/// It lives from init to unInit; dispose is the one way it ends itself.
public class BaseActor : Component
{
    const float YuJianRadius = 2.5f;

    [Authored] protected PureMoveAbility? moveAbility;
    [Authored] protected CollideAbility? colliJudgeAbility;
    [Authored, ReadOnly("from the start")] protected bool inYuJianLevel;

    MarkComponent? markComponent;
    protected YJEnemyLocate? yjLocate { get; private set; }

    /// The actor this one belongs to: who threw it, whose part it is.
    public BaseActor? owner { get; set; }
    [field: Authored] public Team curTeam { get; set; } = Team.neutral;
    public bool hasInit { get; private set; }

    /// How often it has begun: whoever comes out of the pool is somebody else.
    public int life { get; private set; }
    [field: Authored] public bool canBeAimingAt { get; protected set; }
    [field: Authored] public MaterialType MatType { get; set; }
    public MarkComponent MarkComponent => markComponent ??= Object.Add<MarkComponent>();

    /// Written by the sword stream while it looks for targets.
    public float DistenceWithControllPoint, AimWeight;

    public event Action<BaseActor>? actorRemoveEvent, onDisposeEvent;
    public event Action<BaseActor, string>? actorMoveEndEvent;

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

    /// Its manager takes it back; an actor that nobody holds is destroyed.
    public virtual void dispose()
    {
        if (!hasInit) return;
        unInit();
        onDisposeEvent?.Invoke(this);
        if (actorRemoveEvent is not null) actorRemoveEvent(this);
        else Object.Destroy();
    }

    public void reInitInYuJianLevel(bool inYJ)
    {
        if (inYuJianLevel == inYJ) return;
        inYuJianLevel = inYJ;
        if (inYJ) takeLocate();
    }

    void takeLocate() => yjLocate = YJEnemyLocate.getNewYJEnemyLocate(colliJudgeAbility?.Object ?? Object, YuJianRadius);

    protected void ClearActorRemoveEvent() => actorRemoveEvent = null;

    // ---- where others meet it and aim at it

    public virtual Vector2 getFootPos() => Object.Position2D;
    public virtual Vector3 getAimPos() => colliJudgeAbility?.getCollisionCenter() ?? Object.Position;
    public virtual List<Vector3>? getMultipleAimPos() => null;
    public virtual float GetPreciseAimRadius() => 1;

    /// Whether the player sees it.
    protected bool isInView() => GamePlay.instance!.swordManager.getSceneToWorldRect().Contains(new(getAimPos().X, getAimPos().Y));

    /// Its parts that swords may be sent at; null offers nothing.
    public virtual HashSet<BaseActor>? getWeaknessPoint() => null;

    /// -1 when there is no such target any more.
    public float foot2AimXDistance(BaseActor? target) => actorDistanceX(this, target);

    public static float actorDistanceX(BaseActor? a1, BaseActor? a2) =>
        a1.Exists() && a2.Exists() ? Math.Abs(a1.getFootPos().X - a2.getFootPos().X) : -1;

    // ---- what happens to it

    /// The beat.
    public virtual void onTurn() { }
    public virtual void onGameCollisionEnter(CollideAbility other) { }
    public virtual void onGameCollisionExit(CollideAbility other) { }

    public virtual void onMoveEnd(string callerInfo)
    {
        if (hasInit) actorMoveEndEvent?.Invoke(this, callerInfo);
    }

    /// A critical hit has met it.
    protected void showCrit()
    {
        GamePlay.instance!.vfxManager.generateVFX(VFXType.FoGuang03, null, getAimPos(), default)?.playOnce(.7f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_T_FoZhuBao);
        SoundController.Instance.PlayBurst(MatType, Object);
    }

    public override string ToString() => Object.Name;
}
