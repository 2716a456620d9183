using static Vorlane.TerrainsGraph;
using pathPoint = Vorlane.GraphPathFind.pathPoint;

namespace Vorlane;

/// <summary>A path over the ground that is walked in steps of limited length. Walks are cut to that length, jumps are never divided.</summary>
public sealed class StepPath
{
    // Parts up to this length, in world units, are merged with the next longer one.
    const float ShortPart = 1;

    readonly List<pathPoint> parts;
    int at;
    float ahead = 1; // fraction of the current part that is still ahead

    public StepPath(List<pathPoint> path) => parts = path.Count == 1 ? path : JoinShortParts(path);

    /// <summary>The walks and jumps of the path, in order. Very short ones have been merged with the next.</summary>
    public IReadOnlyList<pathPoint> Parts => parts;

    /// <summary>True once Next has returned the end of the path.</summary>
    public bool IsDone => at == parts.Count - 1 && ahead == 0;

    static List<pathPoint> JoinShortParts(List<pathPoint> path)
    {
        List<pathPoint> joined = [];
        for (int i = 0; i < path.Count; i++)
        {
            int first = i;
            float length = 0;
            for (; i < path.Count && path[i].dist() <= ShortPart; i++) length += path[i].dist();
            i = Math.Min(i, path.Count - 1);
            joined.Add(i == first && length == 0
                ? path[i] : new(path[i].pathtype, path[first].startPoint, path[i].endPoint, length + path[i].fixPathDist));
        }
        return joined;
    }

    /// <summary>
    /// Advances by one step and returns where it ends. Kind: space if the step contains a jump, otherwise ground. stepDist: the
    /// maximum length of a step, in world units; only a jump may be longer.
    /// </summary>
    public (Vector2 End, pathType Kind) Next(float stepDist)
    {
        bool isJump = parts[at].pathtype == pathType.space;
        bool beganWithJump = isJump;
        float left = Take(stepDist, isFirst: true);
        while (left > 0 && ahead == 0 && !IsDone)
        {
            var (last, next) = (parts[at], parts[at + 1]);
            bool nextIsJump = next.pathtype == pathType.space;
            if (!beganWithJump && (!nextIsJump || next.endPoint.Y <= last.startPoint.Y || next.dist() > left)) break;
            if (beganWithJump && (nextIsJump || last.pathtype == pathType.space && next.endPoint.Y >= last.startPoint.Y)) break;
            (at, ahead) = (at + 1, 1);
            left = Take(left, isFirst: false);
            if (beganWithJump) continue;
            isJump = true;
            break;
        }
        var end = Vector2.Lerp(parts[at].startPoint, parts[at].endPoint, 1 - ahead);
        if (ahead == 0 && !IsDone) (at, ahead) = (at + 1, 1);
        return (end, isJump ? pathType.space : pathType.ground);
    }

    // Advances along the current part and returns how much of the step is left.
    float Take(float length, bool isFirst)
    {
        var part = parts[at];
        float left = length - part.dist() * ahead;
        if (left < 0 && part.pathtype == pathType.ground)
        {
            ahead = -left / part.dist();
            return 0;
        }
        ahead = 0;
        if (left >= 0 || !isFirst) return left;
        left = length - (part.dist() - part.fixPathDist);
        if (left < 0) ZLog.error("距离太远，跳不过去！"); // the path finder has allowed this jump, so it is taken anyway
        return Math.Max(left, 0);
    }
}
