namespace Vorlane;

/// The way of a stroke that the guide shows: over a few swords to its target, and high over the heads of all who stand between.
/// They would stop the swords, with what they carry before them or with their bodies.
public sealed class GuideWay
{
    /// How many swords it leads over. Those nearer to the target than this are as good as there, and are left out.
    const int Swords = 3;
    const float Near = 7;

    /// How far to both sides of a stroke its swords swing.
    const float Room = 2;

    /// How much higher heavy swords are led: they hang down to the ground.
    const float HeavyRise = 1.3f;

    readonly List<Area> inTheWay = [];

    /// around: where it ends if that isn't the target itself. Empty where no such sword lies about.
    public List<Vector2> Find(BaseActor target, IReadOnlyList<Vector2> around, bool needsHeavy)
    {
        FindWhoStandsThere(target);
        var rise = new Vector2(0, needsHeavy ? HeavyRise : 0);
        var end = target.getAimPos().AsVector2() + rise;
        var seen = CameraManager.instance!.mainCamera!.View.Grow(-2);
        var swords = GamePlay.instance!.swordManager.getSwordsSet()
            .Where(sword => sword is Sword { type: SwordType.heavySword } == needsHeavy).Select(sword => sword.Object.Position2D + rise)
            .Where(place => seen.Contains(place) && !inTheWay.Exists(area => area.Contains(place)))
            .OrderBy(place => Vector2.Distance(place, end)).ToList();
        if (swords.Exists(place => Vector2.Distance(place, end) > Near)) swords.RemoveAll(place => Vector2.Distance(place, end) <= Near);
        if (swords.Count == 0) return [];
        // All from one side, the farthest first: from where fewer stand in the way, or else where the nearest sword lies.
        return swords.GroupBy(place => place.X < end.X)
            .Select(side => Lead([.. side.Take(Swords).Reverse(), .. around.Count > 0 ? around : [end]]))
            .MinBy(static way => way.Detours).Points;
    }

    void FindWhoStandsThere(BaseActor target)
    {
        inTheWay.Clear();
        foreach (var enemy in GamePlay.instance!.enemyManager.getEnemySet())
        {
            if (enemy == target || enemy.Get<Collider>() is not { } body) continue;
            var area = body.Bounds;
            foreach (var shield in enemy.Object.GetAllInChildren<Shield>())
                if (shield is { isOn: true } && shield.Get<Collider>() is { } cover) area = area.With(cover.Bounds);
            inTheWay.Add(area.Grow(Room));
        }
    }

    (List<Vector2> Points, int Detours) Lead(Vector2[] stops)
    {
        List<Vector2> way = [stops[0]];
        int detours = 0;
        foreach (var stop in stops[1..])
        {
            if (FindEdge(way[^1], stop) is { } edge) way.Add(new(edge.X - Math.Sign(stop.X - way[^1].X) * Room, stop.Y));
            if (FindBlock(way[^1], stop) is { } block)
            {
                detours++;
                bool isToTheRight = stop.X > way[^1].X;
                way.Add(new(isToTheRight ? block.X : block.High.X, Math.Max(block.High.Y, stop.Y))); // what flies up from below would still meet them
                if (stop.Y < block.High.Y) way.Add(new(isToTheRight ? block.High.X : block.X, block.High.Y));
            }
            way.Add(stop);
        }
        return (way, detours);
    }

    /// Of a ledge that hangs over the way: swords would stick in its side.
    static Vector2? FindEdge(Vector2 from, Vector2 to) =>
        to.Y > from.Y + Room ? App.Current.Physics.LineCast(from, to, App.Current.Layers.Mask("TerrainBlock"))?.Point : null;

    Area? FindBlock(Vector2 from, Vector2 to)
    {
        Area? block = null;
        foreach (var area in inTheWay)
            if (area.Crossing(from, to - from) is { In: < 1, Out: > 0 }) block = block?.With(area) ?? area;
        return block;
    }
}
