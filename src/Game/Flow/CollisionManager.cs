namespace Vorlane;

/// <summary>Decides whether two colliders may react to each other: by their types, and by which pairs were accepted earlier in the frame.</summary>
public sealed class CollisionManager(CollisionConfig collisionConfig) : IManager
{
    // Replaces the partner's id in dic once a pair has met again.
    const int Closed = int.MaxValue;

    /// <summary>Two colliders that were accepted as a pair in this frame.</summary>
    public readonly record struct ColliderInfo(CollideAbility c1, CollideAbility c2)
    {
        /// <summary>Returns whether this is one of the two colliders.</summary>
        public bool has(CollideAbility ability) => c1 == ability || c2 == ability;
    }

    readonly HashSet<ColliderInfo> collisionSnapshotSet = [];
    readonly Dictionary<int, int> dic = [];

    /// <summary>The table of which types react to each other.</summary>
    public CollisionConfig config => collisionConfig;

    /// <summary>Creates the matrix of types from content, unless it exists already.</summary>
    public void init()
    {
        if (collisionConfig.hasInit) collisionConfig.refresh();
        else collisionConfig.fill();
    }

    /// <summary>Does nothing.</summary>
    public void unInit() { }

    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>Returns true if, by the collision table, the first collider reacts to the second. False if either is null.</summary>
    public bool canPassTypeTest(CollideAbility? me, CollideAbility? other) =>
        me is not null && other is not null && collisionConfig[me.type, other.type];

    /// <summary>Returns true if both colliders accept contacts (canReceiveCollision), or did so earlier in the same frame.</summary>
    public bool canPassExclusiveTest(CollideAbility? me, CollideAbility? other)
    {
        if (me is null || other is null) return false;
        if (hasPair(me, other)) return true;
        if (!me.canReceiveCollision || !other.canReceiveCollision) return false;
        collisionSnapshotSet.Add(new(me, other));
        return true;
    }

    /// <summary>
    /// Returns whether two objects may touch each other. In one frame, each object can touch only one other. id1, id2: ids of the
    /// objects.
    /// </summary>
    public bool canPassExclusiveTest(int id1, int id2)
    {
        bool isKnown1 = dic.TryGetValue(id1, out int partner1), isKnown2 = dic.TryGetValue(id2, out int partner2);
        if (!isKnown1 && !isKnown2) (dic[id1], dic[id2]) = (id2, id1);
        else if (isKnown1 && partner1 == id2) dic[id1] = Closed;
        else if (isKnown2 && partner2 == id1) dic[id2] = Closed;
        else return false;
        return true;
    }

    /// <summary>Returns true if the pair was accepted in this frame, in either order.</summary>
    public bool hasPair(CollideAbility me, CollideAbility other) =>
        collisionSnapshotSet.Contains(new(me, other)) || collisionSnapshotSet.Contains(new(other, me));

    /// <summary>Forgets all pairs of the frame. Called at the end of every frame.</summary>
    public void clear()
    {
        collisionSnapshotSet.Clear();
        dic.Clear();
    }
}
