namespace Vorlane;

/// <summary>Chooses the targets of a stroke that the player draws, and how many of its swords each of them gets.</summary>
public sealed class StrokeTargeting
{
    readonly List<BaseActor> targets = []; // sorted by chooseTargets, nearest first
    Vector2 finger;
    float range, touchRadius;

    /// <summary>Number of swords for each target, nearest target first. Filled by <see cref="distributeSwords"/>.</summary>
    public Dictionary<BaseActor, int> swordsPerTarget { get; } = [];

    /// <summary>True if the finger is exactly on a target, which then gets all swords.</summary>
    public bool hasExactTarget { get; private set; }

    /// <summary>
    /// Removes all targets, and sets where the next ones are searched. range is the maximum distance of a target from the finger.
    /// touchRadius is the radius of the finger, which decides whether it touches a target. Both are in units.
    /// </summary>
    public void begin(Vector2 finger, float range, float touchRadius)
    {
        (this.finger, this.range, this.touchRadius) = (finger, range, touchRadius);
        clear();
    }

    /// <summary>Removes all targets.</summary>
    public void clear()
    {
        targets.Clear();
        swordsPerTarget.Clear();
        hasExactTarget = false;
    }

    // ---- choosing targets

    /// <summary>Adds those weak points of these actors that are in range and can be aimed at.</summary>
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

    /// <summary>Sorts the targets by their distance from the finger. If the finger is exactly on one of them, removes all others.</summary>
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

    /// <summary>
    /// Chooses one of these actors as the only target, if the finger is exactly on it. Does nothing if an exact target was found
    /// before.
    /// </summary>
    public void chooseExactTarget(IReadOnlyList<BaseActor> actors)
    {
        if (hasExactTarget) return;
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
        hasExactTarget = true;
    }

    // ---- distributing swords

    /// <summary>Distributes this many swords to the targets. Nearer targets get more, and the nearest one also the remainder.</summary>
    public void distributeSwords(int swordNum)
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
