namespace Vorlane;

/// <summary>
/// Finds the path for a hint that shows players how to draw a stroke: across a few swords to the target, and above the enemies in
/// between, who would stop the swords.
/// </summary>
public sealed class HintPathFinder
{
    // The path leads across this many swords at most. Swords nearer to the target than Near are left out if any lies farther away.
    const int Swords = 3;
    const float Near = 7;

    // How far swords swing out to both sides of their stroke, in world units.
    const float Room = 2;

    // The path runs this much higher for heavy swords, because they hang down from it.
    const float HeavyRise = 1.3f;

    readonly List<Rect> inTheWay = [];

    /// <summary>
    /// Returns the corners of a path in the world, from the first sword to the target. Empty if no suitable sword is in view.
    /// around: points through which the path goes at its end, instead of to the target itself; can be empty. needsHeavy: true for
    /// a path across heavy swords, false for light ones.
    /// </summary>
    public List<Vector2> Find(BaseActor target, IReadOnlyList<Vector2> around, bool needsHeavy)
    {
        FindEnemiesInTheWay(target);
        var rise = new Vector2(0, needsHeavy ? HeavyRise : 0);
        var end = target.getAimPos().AsVector2() + rise;
        var seen = CameraManager.instance!.mainCamera!.View.Inflate(-2);
        var swords = GamePlay.instance!.swordManager.getSwordsSet()
            .Where(sword => sword is Sword { type: SwordType.heavySword } == needsHeavy).Select(sword => sword.Object.Position2D + rise)
            .Where(position => seen.Contains(position) && !inTheWay.Exists(area => area.Contains(position)))
            .OrderBy(position => Vector2.Distance(position, end)).ToList();
        if (swords.Exists(position => Vector2.Distance(position, end) > Near)) swords.RemoveAll(position => Vector2.Distance(position, end) <= Near);
        if (swords.Count == 0) return [];
        // The path begins with the farthest swords on one side of the target: the side with fewer enemies in the way, or else the
        // side of the nearest sword.
        return swords.GroupBy(position => position.X < end.X)
            .Select(side => ConnectStops([.. side.Take(Swords).Reverse(), .. around.Count > 0 ? around : [end]]))
            .MinBy(static path => path.Detours).Points;
    }

    void FindEnemiesInTheWay(BaseActor target)
    {
        inTheWay.Clear();
        foreach (var enemy in GamePlay.instance!.enemyManager.getEnemySet())
        {
            if (enemy == target || enemy.Get<Collider>() is not { } body) continue;
            var area = body.Bounds;
            foreach (var shield in enemy.Object.GetAllInChildren<Shield>())
                if (shield is { isOn: true } && shield.Get<Collider>() is { } shieldCollider) area = area.Union(shieldCollider.Bounds);
            inTheWay.Add(area.Inflate(Room));
        }
    }

    (List<Vector2> Points, int Detours) ConnectStops(Vector2[] stops)
    {
        List<Vector2> path = [stops[0]];
        int detours = 0;
        foreach (var stop in stops[1..])
        {
            if (FindEdge(path[^1], stop) is { } edge) path.Add(new(edge.X - Math.Sign(stop.X - path[^1].X) * Room, stop.Y));
            if (FindBlock(path[^1], stop) is { } block)
            {
                detours++;
                bool isToTheRight = stop.X > path[^1].X;
                path.Add(new(isToTheRight ? block.X : block.Max.X, Math.Max(block.Max.Y, stop.Y))); // swords rising from below must miss the block
                if (stop.Y < block.Max.Y) path.Add(new(isToTheRight ? block.Max.X : block.X, block.Max.Y));
            }
            path.Add(stop);
        }
        return (path, detours);
    }

    // Returns where the path would meet a ledge above it, or null. Swords would get stuck in the side of the ledge.
    static Vector2? FindEdge(Vector2 from, Vector2 to) =>
        to.Y > from.Y + Room ? App.Current.Physics.LineCast(from, to, App.Current.Layers.Mask("TerrainBlock"))?.Point : null;

    // Returns the bounds of all enemies that a straight path between the two points would cross, or null.
    Rect? FindBlock(Vector2 from, Vector2 to)
    {
        Rect? block = null;
        foreach (var area in inTheWay)
            if (area.IntersectRay(from, to - from) is { In: < 1, Out: > 0 }) block = block?.Union(area) ?? area;
        return block;
    }
}
