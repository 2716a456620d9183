namespace Vorlane;

/// <summary>
/// A space around an actor in which no other actor may hover. Only used while the hero rides a flying sword ("YJ"). transPos: the
/// object at its centre. collRadius: its radius in world units.
/// </summary>
public sealed record YJEnemyLocate(SceneObject transPos, float collRadius)
{
    // Radius around the target, in world units, that stays free.
    const float s_targetCollRadius = 3;

    static readonly Vector2[] s_exploreDire = [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1)];

    static List<YJEnemyLocate> s_YJLocateSet => App.Current.Shared<List<YJEnemyLocate>>();

    /// <summary>
    /// Reserves a space with this radius around an object, even if it overlaps other reserved spaces. The space moves with the
    /// object, and stays reserved until returnYJEnemyLocate is called.
    /// </summary>
    public static YJEnemyLocate getNewYJEnemyLocate(SceneObject transPos, float collRadius)
    {
        var slot = new YJEnemyLocate(transPos, collRadius);
        s_YJLocateSet.Add(slot);
        return slot;
    }

    /// <summary>Frees a reserved space.</summary>
    public static void returnYJEnemyLocate(YJEnemyLocate slot) => s_YJLocateSet.Remove(slot);

    /// <summary>Frees all reserved spaces.</summary>
    public static void clear() => s_YJLocateSet.Clear();

    /// <summary>
    /// Returns the positions to which the actor can retreat from targetPos, the farthest first. Checks eight positions around the
    /// actor, moveDist world units away. Leaves out those outside the level, in a reserved space, or too close to targetPos.
    /// </summary>
    public List<Vector2> getFarFeasiblePos(Vector2 targetPos, float moveDist) =>
        [.. s_exploreDire.Select(dire => transPos.Position2D + Vector2.Normalize(dire) * moveDist)
            .Where(position => checkWithOther(position) && !isInCollRadius(position, collRadius, targetPos, s_targetCollRadius)
                && checkBoundary(position))
            .OrderByDescending(position => Vector2.Distance(position, targetPos))];

    /// <summary>Returns true if the actor would touch no other reserved space at this position.</summary>
    public bool checkWithOther(Vector2 destPos) =>
        s_YJLocateSet.TrueForAll(other =>
            ReferenceEquals(other, this) || !isInCollRadius(destPos, collRadius, other.transPos.Position2D, other.collRadius));

    /// <summary>Returns true if two circles with these centres and radii overlap.</summary>
    public static bool isInCollRadius(Vector2 aPos, float aCollRadius, Vector2 bPos, float bCollRadius) =>
        Vector2.Distance(aPos, bPos) < aCollRadius + bCollRadius;

    /// <summary>
    /// Returns true if the actor would be completely within the bounds of the level at this position. Always true if the level
    /// has none.
    /// </summary>
    public bool checkBoundary(Vector2 destPos)
    {
        if (GamePlay.instance?.levelManager.getLevelYujianBoundary()?.getBoundaryCollider.Bounds is not { } sky) return true;
        return destPos.X + collRadius <= sky.Max.X && destPos.X - collRadius >= sky.X && destPos.Y + collRadius <= sky.Max.Y
            && destPos.Y - collRadius >= sky.Y;
    }
}
