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
    /// Removes all targets, and sets where the next ones are searched. range: maximum distance of a target from the finger.
    /// touchRadius: radius of the finger, which decides whether it touches a target. Both are in world units.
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

    /// <summary>Adds the weak points of these actors as targets, if they are close enough to the finger and can be aimed at.</summary>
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

    /// <summary>Sorts the targets, the nearest to the finger first. If the finger is exactly on a target, keeps only that one.</summary>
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
    /// If the finger is exactly on one of these actors, makes it the only target. Does nothing if an exact target was found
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
