namespace Vorlane;

/// <summary>Gives the collider on the same object a type, and reports those contacts to the actor that the collision rules allow.</summary>
public class CollideAbility : BaseAbility, IContactListener
{
    [field: Authored(Main = true)] public ColliderType type { get; init; }

    // Whether onGameCollisionStay is raised.
    [Authored] readonly bool _IsCheckContinuous;

    Collider? collider2D;

    /// <summary>Raised when an allowed contact begins or ends, and, if IsCheckContinuous is set, in each physics step in between.</summary>
    public event Action<CollideAbility>? onGameCollisionEnter, onGameCollisionExit, onGameCollisionStay;

    public bool IsCheckContinuous => _IsCheckContinuous;

    /// <summary>Enables the collider. While false there are no contacts.</summary>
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

    public void setLayer(string layerName) => Object.Layer = App.Current.Layers.GetOrAdd(layerName);

    /// <summary>True if both colliders are in use and the collision rules allow their contact.</summary>
    public bool canCollide(CollideAbility? other) => hasInit && other is not null
        && GamePlay.instance?.collisionManager is { } rules && rules.canPassTypeTest(this, other) && rules.canPassExclusiveTest(this, other);

    /// <summary>Returns the centre of the collider in world space, or the position of the object if it has none.</summary>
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
