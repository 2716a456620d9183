namespace Vorlane;

/// Whom a stroke aims at, and how many of its swords each of them gets.
public sealed class StrokeTargeting
{
    readonly List<BaseActor> targets = []; // the nearest first, once settled
    Vector2 finger;
    float range, touchRadius;

    /// In the order in which the shares were given: the nearest target first.
    public Dictionary<BaseActor, int> swordsPerTarget { get; } = [];

    /// The finger lies right on a target, which gets every sword.
    public bool isExact { get; private set; }

    /// touchRadius: how far beside a target the finger still counts as on it.
    public void begin(Vector2 finger, float range, float touchRadius)
    {
        (this.finger, this.range, this.touchRadius) = (finger, range, touchRadius);
        clear();
    }

    public void clear()
    {
        targets.Clear();
        swordsPerTarget.Clear();
        isExact = false;
    }

    // ---- who is aimed at

    /// What these show as their weak points, as far as it is in range.
    public void addTargets(IReadOnlyList<BaseActor> actors)
    {
        for (int i = 0; i < actors.Count; i++)
        {
            if (!actors[i].canBeAimingAt || actors[i].getWeaknessPoint() is not { } points) continue;
            foreach (var point in points)
            {
                if (!point.Exists() || !point.hasInit || !point.canBeAimingAt || distanceTo(point) is var distance && distance >= range) continue;
                point.DistenceWithControllPoint = distance;
                targets.Add(point);
            }
        }
    }

    float distanceTo(BaseActor point) => Vector2.Distance(finger, positionOf(point));

    static Vector2 positionOf(BaseActor point) => point.getAimPos().AsVector2();

    /// Sorts them, and drops all others when the finger lies on one.
    public void chooseTargets()
    {
        targets.Sort(static (a, b) => a.DistenceWithControllPoint.CompareTo(b.DistenceWithControllPoint));
        foreach (var target in targets)
        {
            if (target.DistenceWithControllPoint >= touchRadius + target.GetPreciseAimRadius()) continue;
            aimOnlyAt(target);
            return;
        }
    }

    /// Things that are hit only when the finger lies on them. Of several the last one is meant.
    public void chooseExactTarget(IReadOnlyList<BaseActor> actors)
    {
        if (isExact) return;
        BaseActor? found = null;
        for (int i = 0; i < actors.Count; i++)
            if (actors[i].canBeAimingAt && actors[i].getWeaknessPoint() is { } points) found = findTouched(points) ?? found;
        if (found is not null) aimOnlyAt(found);
    }

    BaseActor? findTouched(HashSet<BaseActor> points)
    {
        foreach (var point in points)
            if (point.Exists() && point.Object.ActiveInHierarchy && distanceTo(point) < touchRadius + point.GetPreciseAimRadius()) return point;
        return null;
    }

    void aimOnlyAt(BaseActor target)
    {
        targets.Clear();
        targets.Add(target);
        isExact = true;
    }

    // ---- how many each gets

    /// The nearer a target, the more. What cannot be shared out goes to the nearest.
    public void distribute(int swordNum)
    {
        swordsPerTarget.Clear();
        if (targets.Count == 0) return;
        int remaining = swordNum;
        float distanceSum = 0;
        foreach (var target in targets) distanceSum += target.DistenceWithControllPoint;
        foreach (var target in targets)
        {
            target.AimWeight = distanceSum - target.DistenceWithControllPoint;
            int count = targets.Count == 1 ? swordNum : (int)MathF.Round(swordNum * target.AimWeight / (distanceSum * (targets.Count - 1)));
            if (count < 1 || remaining == 0) break;
            swordsPerTarget[target] = Math.Min(count, remaining);
            remaining -= swordsPerTarget[target];
        }
        if (remaining > 0) swordsPerTarget[targets[0]] = swordsPerTarget.GetValueOrDefault(targets[0]) + remaining;
    }
}
