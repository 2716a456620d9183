namespace Vorlane;

/// Gives the collider beside it its meaning in the game, and tells the actor of those contacts that the rules allow.
public class CollideAbility : BaseAbility, IContactListener
{
    [field: Authored(Main = true)] public ColliderType type { get; init; }

    /// Hears on every step of those that stay inside.
    [Authored] readonly bool _IsCheckContinuous;

    Collider? collider2D;

    public event Action<CollideAbility>? onGameCollisionEnter, onGameCollisionExit, onGameCollisionStay;

    public bool IsCheckContinuous => _IsCheckContinuous;

    /// Off, it touches nobody.
    public bool canReceiveCollision
    {
        get;
        set
        {
            field = value;
            if (collider2D is not null) collider2D.Enabled = value;
        }
    }

    public override void init(BaseActor? owner)
    {
        base.init(owner);
        collider2D = Get<Collider>();
        canReceiveCollision = true;
        initLayer();
    }

    public override void unInit()
    {
        base.unInit();
        canReceiveCollision = false;
    }

    /// Kinds without a layer of their own stay where content has put them.
    public void initLayer()
    {
        string? layer = type switch
        {
            ColliderType.hero or ColliderType.enemy or ColliderType.enemyWeapon or ColliderType.gear => "Common",
            ColliderType.sword => "Sword",
            ColliderType.terrain => "TerrainBlock",
            ColliderType.enemySkill => "Detection",
            ColliderType.element => "Element",
            _ => null,
        };
        if (layer is not null) setLayer(layer);
    }

    public void setLayer(string layerName) => Object.Layer = App.Current.Layers.GetOrAdd(layerName);

    public bool canCollide(CollideAbility? other) => hasInit && other is not null
        && GamePlay.instance?.collisionManager is { } rules && rules.canPassTypeTest(this, other) && rules.canPassExclusiveTest(this, other);

    public Vector3 getCollisionCenter() =>
        (collider2D ??= Get<Collider>()) is { } collider ? new(collider.Center, Object.Depth) : Object.Position;

    public static void setCollidersEnable(Collider[]? colliders, bool enable)
    {
        foreach (var collider in colliders ?? []) collider.Enabled = enable;
    }

    public static void setCollidersTrigger(Collider[]? colliders, bool isTrigger)
    {
        foreach (var collider in colliders ?? []) collider.IsTrigger = isTrigger;
    }

    void IContactListener.ContactEnter(Collider own, Collider other) => tell(onGameCollisionEnter, other);
    void IContactListener.ContactExit(Collider own, Collider other) => tell(onGameCollisionExit, other);

    void IContactListener.ContactStay(Collider own, Collider other)
    {
        if (_IsCheckContinuous) tell(onGameCollisionStay, other);
    }

    void tell(Action<CollideAbility>? hearers, Collider contact)
    {
        if (hearers is not null && contact.Get<CollideAbility>() is { } other && canCollide(other)) hearers(other);
    }
}
