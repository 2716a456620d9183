namespace Vorlane;

/// Answers whether two colliders may touch. A pair that was accepted stays so for the frame, whatever becomes of the two.
public sealed class CollisionManager(CollisionConfig collisionConfig) : IManager
{
    /// Stands for a partner once both have met twice.
    const int Closed = int.MaxValue;

    public readonly record struct ColliderInfo(CollideAbility c1, CollideAbility c2)
    {
        public bool has(CollideAbility ability) => c1 == ability || c2 == ability;
    }

    readonly HashSet<ColliderInfo> collisionSnapshotSet = [];
    readonly Dictionary<int, int> dic = [];

    public CollisionConfig config => collisionConfig;

    public void init()
    {
        if (collisionConfig.hasInit) collisionConfig.refresh();
        else collisionConfig.fill();
    }

    public void unInit() { }
    public void afterLevelLoad() { }

    public bool canPassTypeTest(CollideAbility? me, CollideAbility? other) =>
        me is not null && other is not null && collisionConfig[me.type, other.type];

    public bool canPassExclusiveTest(CollideAbility? me, CollideAbility? other)
    {
        if (me is null || other is null) return false;
        if (hasPair(me, other)) return true;
        if (!me.canReceiveCollision || !other.canReceiveCollision) return false;
        collisionSnapshotSet.Add(new(me, other));
        return true;
    }

    /// For things that are known by a number. In a frame two of them may meet once, and once more from each side; neither meets a third.
    public bool canPassExclusiveTest(int id1, int id2)
    {
        bool isKnown1 = dic.TryGetValue(id1, out int partner1), isKnown2 = dic.TryGetValue(id2, out int partner2);
        if (!isKnown1 && !isKnown2) (dic[id1], dic[id2]) = (id2, id1);
        else if (isKnown1 && partner1 == id2) dic[id1] = Closed;
        else if (isKnown2 && partner2 == id1) dic[id2] = Closed;
        else return false;
        return true;
    }

    public bool hasPair(CollideAbility me, CollideAbility other) =>
        collisionSnapshotSet.Contains(new(me, other)) || collisionSnapshotSet.Contains(new(other, me));

    /// Late in every frame.
    public void clear()
    {
        collisionSnapshotSet.Clear();
        dic.Clear();
    }
}
