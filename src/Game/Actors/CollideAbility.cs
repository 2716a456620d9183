namespace Vorlane;

/// Gives a collider its meaning in the game, and tells the actor of those contacts that the rules allow.
public class CollideAbility : BaseAbility
{
    [Authored(Main = true)] readonly ColliderType _type;

    public ColliderType type => _type;
    public bool canReceiveCollision { get; set; }

    public event Action<CollideAbility>? onGameCollisionEnter, onGameCollisionExit, onGameCollisionStay;

    public Vector3 getCollisionCenter() => Object.Position;

    protected void enter(CollideAbility other) => onGameCollisionEnter?.Invoke(other);
    protected void exit(CollideAbility other) => onGameCollisionExit?.Invoke(other);
    protected void stay(CollideAbility other) => onGameCollisionStay?.Invoke(other);
}
