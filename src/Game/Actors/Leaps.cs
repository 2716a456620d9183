using static Vorlane.TerrainsGraph;
using pathPoint = Vorlane.GraphPathFind.pathPoint;

namespace Vorlane;

/// <summary>Lets enemies leap over others who stand in their path instead of running through them.</summary>
public static class Leaps
{
    // Two bodies that stand closer together than this, in world units, are crossed in a single leap.
    const float Gap = 4;

    // A body can be leapt over if its aim point is this high above its feet, in world units. The aim points of giants are lower or higher.
    const float LowestMiddle = .1f, HighestMiddle = 2.5f;

    // Bodies up to this far from a path, in world units, stand on it.
    const float SameGround = 1;

    static GamePlay game => GamePlay.instance!;

    /// <summary>
    /// Changes this path so that it leaps over the actors who stand on it. walker: the actor who takes the path. runUp: how far
    /// before and behind the others a leap begins and ends, in world units, less where there is no room. Returns false if the
    /// path is free and stays as it is.
    /// </summary>
    public static bool AddTo(List<pathPoint> path, BaseActor walker, float runUp)
    {
        bool leaps = false;
        for (int i = path.Count - 1; i >= 0; i--)
        {
            if (path[i].pathtype != pathType.ground || standingOn(path[i], walker) is not { Count: > 0 } bodies) continue;
            var pieces = split(path[i], bodies, runUp);
            path.RemoveAt(i);
            path.InsertRange(i, pieces);
            leaps = true;
        }
        return leaps;
    }

    // Returns the distances from the start of the path's part to the bodies that stand on it, nearest first.
    static List<float> standingOn(pathPoint part, BaseActor walker)
    {
        List<float> distances = [];
        foreach (var other in (IEnumerable<BaseActor>)[game.hero!, .. game.enemyManager.getEnemySet()])
        {
            if (other == walker || !stands(other)) continue;
            var offset = (other is BaseEnemy enemy ? enemy.claimedPosition : other.getFootPos()) - part.startPoint;
            var ahead = Utils.Direction(part.startPoint, part.endPoint);
            float distance = Vector2.Dot(offset, ahead);
            if (distance > 0 && distance < part.dist() && Vector2.Distance(offset, ahead * distance) < SameGround) distances.Add(distance);
        }
        distances.Sort();
        return distances;
    }

    static bool stands(BaseActor other) =>
        other is { hasInit: true, canBeAimingAt: true } or Hero { hasInit: true }
            && other.getAimPos().Y - other.getFootPos().Y is > LowestMiddle and < HighestMiddle;

    static List<pathPoint> split(pathPoint part, List<float> bodies, float runUp)
    {
        List<pathPoint> pieces = [];
        float covered = 0, length = part.dist();
        for (int i = 0; i < bodies.Count; i++)
        {
            float takeoff = bodies[i] - runUp;
            while (i + 1 < bodies.Count && bodies[i + 1] - bodies[i] < Gap) i++;
            float next = i + 1 < bodies.Count ? (bodies[i] + bodies[i + 1]) / 2 : length;
            go(pathType.ground, Math.Max(takeoff, covered));
            go(pathType.space, Math.Min(bodies[i] + runUp, next));
        }
        go(pathType.ground, length);
        return pieces;

        void go(pathType kind, float to)
        {
            float free = kind == pathType.space ? to - covered : 0;
            if (to > covered)
                pieces.Add(new(kind, Vector2.Lerp(part.startPoint, part.endPoint, covered / length),
                    Vector2.Lerp(part.startPoint, part.endPoint, to / length), free));
            covered = to;
        }
    }
}
