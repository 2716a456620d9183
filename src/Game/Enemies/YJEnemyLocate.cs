namespace Vorlane;

/// The room an actor takes up in levels where the hero rides a sword, so that no two float in one place.
public sealed record YJEnemyLocate(SceneObject transPos, float collRadius)
{
    /// How far around the target nobody stands.
    const float s_targetCollRadius = 3;

    static readonly Vector2[] s_exploreDire = [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1)];

    static List<YJEnemyLocate> s_YJLocateSet => App.Current.Shared<List<YJEnemyLocate>>();

    public static YJEnemyLocate getNewYJEnemyLocate(SceneObject transPos, float collRadius)
    {
        var slot = new YJEnemyLocate(transPos, collRadius);
        s_YJLocateSet.Add(slot);
        return slot;
    }

    public static void returnYJEnemyLocate(YJEnemyLocate slot) => s_YJLocateSet.Remove(slot);
    public static void clear() => s_YJLocateSet.Clear();

    /// Free places at that distance from here, the one farthest from the target first.
    public List<Vector2> getFarFeasiblePos(Vector2 targetPos, float moveDist) =>
        [.. s_exploreDire.Select(dire => transPos.Position2D + Vector2.Normalize(dire) * moveDist)
            .Where(place => checkWithOther(place) && !isInCollRadius(place, collRadius, targetPos, s_targetCollRadius) && checkBoundary(place))
            .OrderByDescending(place => Vector2.Distance(place, targetPos))];

    public bool checkWithOther(Vector2 destPos) =>
        s_YJLocateSet.TrueForAll(other =>
            ReferenceEquals(other, this) || !isInCollRadius(destPos, collRadius, other.transPos.Position2D, other.collRadius));

    public static bool isInCollRadius(Vector2 aPos, float aCollRadius, Vector2 bPos, float bCollRadius) =>
        Vector2.Distance(aPos, bPos) < aCollRadius + bCollRadius;

    /// Without a sky there is room everywhere.
    public bool checkBoundary(Vector2 destPos)
    {
        if (GamePlay.instance?.levelManager.getLevelYujianBoundary()?.getBoundaryCollider.Bounds is not { } sky) return true;
        return destPos.X + collRadius <= sky.High.X && destPos.X - collRadius >= sky.X && destPos.Y + collRadius <= sky.High.Y
            && destPos.Y - collRadius >= sky.Y;
    }
}
