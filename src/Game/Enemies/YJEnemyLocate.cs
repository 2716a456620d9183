namespace Vorlane;

/// <summary>The space that an actor takes up in levels where the hero rides a sword, so that no two hover at the same position.</summary>
public sealed record YJEnemyLocate(SceneObject transPos, float collRadius)
{
    // Radius around the target, in world units, that stays free.
    const float s_targetCollRadius = 3;

    static readonly Vector2[] s_exploreDire = [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1)];

    static List<YJEnemyLocate> s_YJLocateSet => App.Current.Shared<List<YJEnemyLocate>>();

    /// <summary>Reserves the space around this object until returnYJEnemyLocate is called.</summary>
    public static YJEnemyLocate getNewYJEnemyLocate(SceneObject transPos, float collRadius)
    {
        var slot = new YJEnemyLocate(transPos, collRadius);
        s_YJLocateSet.Add(slot);
        return slot;
    }

    public static void returnYJEnemyLocate(YJEnemyLocate slot) => s_YJLocateSet.Remove(slot);
    public static void clear() => s_YJLocateSet.Clear();

    /// <summary>Returns the free ones of eight positions around the actor at this distance. The farthest from the target comes first.</summary>
    public List<Vector2> getFarFeasiblePos(Vector2 targetPos, float moveDist) =>
        [.. s_exploreDire.Select(dire => transPos.Position2D + Vector2.Normalize(dire) * moveDist)
            .Where(place => checkWithOther(place) && !isInCollRadius(place, collRadius, targetPos, s_targetCollRadius) && checkBoundary(place))
            .OrderByDescending(place => Vector2.Distance(place, targetPos))];

    /// <summary>True if the actor would touch no other at this position.</summary>
    public bool checkWithOther(Vector2 destPos) =>
        s_YJLocateSet.TrueForAll(other =>
            ReferenceEquals(other, this) || !isInCollRadius(destPos, collRadius, other.transPos.Position2D, other.collRadius));

    public static bool isInCollRadius(Vector2 aPos, float aCollRadius, Vector2 bPos, float bCollRadius) =>
        Vector2.Distance(aPos, bPos) < aCollRadius + bCollRadius;

    /// <summary>True if the position lies within the bounds of the level. Always true if the level has none.</summary>
    public bool checkBoundary(Vector2 destPos)
    {
        if (GamePlay.instance?.levelManager.getLevelYujianBoundary()?.getBoundaryCollider.Bounds is not { } sky) return true;
        return destPos.X + collRadius <= sky.Max.X && destPos.X - collRadius >= sky.X && destPos.Y + collRadius <= sky.Max.Y
            && destPos.Y - collRadius >= sky.Y;
    }
}
