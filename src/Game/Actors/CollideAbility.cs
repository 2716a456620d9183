namespace Vorlane;

/// <summary>
/// Reports the contacts of the collider on the same object to its actor. The collider's type decides which other types it reacts
/// to.
/// </summary>
public class CollideAbility : BaseAbility, IContactListener
{
    /// <summary>What the collider belongs to, such as hero, sword or terrain. The collision rules are defined by pairs of types.</summary>
    [field: Authored(Main = true)] public ColliderType type { get; init; }

    // Whether onGameCollisionStay is raised.
    [Authored] readonly bool _IsCheckContinuous;

    Collider? collider2D;

    /// <summary>
    /// Raised for contacts that the collision rules allow. onGameCollisionEnter: when a contact begins. onGameCollisionExit: when
    /// a contact ends, though not always if a collider was disabled. onGameCollisionStay: in each physics step of a contact, but
    /// only if IsCheckContinuous is true.
    /// </summary>
    public event Action<CollideAbility>? onGameCollisionEnter, onGameCollisionExit, onGameCollisionStay;

    /// <summary>If true, onGameCollisionStay is raised while a contact lasts.</summary>
    public bool IsCheckContinuous => _IsCheckContinuous;

    /// <summary>Enables or disables the collider. While false there are no contacts.</summary>
    public bool canReceiveCollision
    {
        get;
        set
        {
            field = value;
            if (collider2D is not null) collider2D.Enabled = value;
        }
    }

    /// <summary>Enables the collider and puts the object on the layer of its type.</summary>
    public override void init(BaseActor? owner)
    {
        base.init(owner);
        collider2D = Get<Collider>();
        canReceiveCollision = true;
        initLayer();
    }

    /// <summary>Disables the collider and detaches the ability from its actor.</summary>
    public override void unInit()
    {
        base.unInit();
        canReceiveCollision = false;
    }

    /// <summary>
    /// Puts the object on the collision layer of its collider type. Types without a layer of their own keep the one set in content.
    /// </summary>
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

    /// <summary>Puts the object on the collision layer of this name, which is created if it doesn't exist.</summary>
    public void setLayer(string layerName) => Object.Layer = App.Current.Layers.GetOrAdd(layerName);

    /// <summary>Returns true if both colliders are enabled and the collision rules let this one react to the other.</summary>
    public bool canCollide(CollideAbility? other) => hasInit && other is not null
        && GamePlay.instance?.collisionManager is { } rules && rules.canPassTypeTest(this, other) && rules.canPassExclusiveTest(this, other);

    /// <summary>Returns the centre of the collider in world space, or the position of the object if it has none.</summary>
    public Vector3 getCollisionCenter() =>
        (collider2D ??= Get<Collider>()) is { } collider ? new(collider.Center, Object.Depth) : Object.Position;

    /// <summary>Enables or disables all these colliders. Null counts as none.</summary>
    public static void setCollidersEnable(Collider[]? colliders, bool enable)
    {
        foreach (var collider in colliders ?? []) collider.Enabled = enable;
    }

    /// <summary>Turns all these colliders into triggers, which report contacts but don't block, or back. Null counts as none.</summary>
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

    void tell(Action<CollideAbility>? handlers, Collider contact)
    {
        if (handlers is not null && contact.Get<CollideAbility>() is { } other && canCollide(other)) handlers(other);
    }
}
