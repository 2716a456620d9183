namespace Vorlane;

public enum ColliderType
{
    hero, sword, enemy, enemyWeapon, terrain, gear, enemySkill, obstacle, detector, swordRigidbody, terrainRigidbody, shield, wall, rigidbodyWall,
    gearDamage, element, buffTrigger,
}

/// Who asks about whom: for each kind of collider those that it may touch. The table need not be symmetric.
public sealed class CollisionConfig : DataAsset
{
    public Dictionary<ColliderType, ColliderType[]> meets = [];

    public bool this[ColliderType me, ColliderType other] => meets.TryGetValue(me, out var others) && others.Contains(other);
}

/// Answers whether two colliders may touch. A pair that was accepted stays so for the frame, whatever becomes of the two.
public sealed class CollisionManager(CollisionConfig collisionConfig) : IManager
{
    readonly HashSet<(CollideAbility, CollideAbility)> _collisionSnapshootSet = [];

    public void init() { }
    public void unInit() { }
    public void afterLevelLoad() { }

    public bool canPassTypeTest(CollideAbility? me, CollideAbility? other) =>
        me is not null && other is not null && collisionConfig[me.type, other.type];

    public bool canPassExclusiveTest(CollideAbility? me, CollideAbility? other)
    {
        if (me is null || other is null) return false;
        if (hasPair(me, other)) return true;
        if (!me.canReceiveCollision || !other.canReceiveCollision) return false;
        _collisionSnapshootSet.Add((me, other));
        return true;
    }

    public bool hasPair(CollideAbility me, CollideAbility other) =>
        _collisionSnapshootSet.Contains((me, other)) || _collisionSnapshootSet.Contains((other, me));

    /// Late in every frame.
    public void clear() => _collisionSnapshootSet.Clear();
}
