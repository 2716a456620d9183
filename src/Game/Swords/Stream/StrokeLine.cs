namespace Vorlane;

/// The line behind the finger: a head that follows it, and anchored pieces of equal length up to the tail. It grows with the finger
/// up to its greatest number of pieces, and after a while draws its tail in.
/// flexLength: what the stroke before has left to be grown back.
public sealed class StrokeLine(float flexLength = 0)
{
    readonly List<Vector2> points = []; // from the finger to the tail; two equal ones are a line of no length
    float lastMoveDist, flexGapTime;
    bool flexing;

    /// How far the tail was drawn in, and with it the places of held swords towards the head. Growing takes it back.
    public float flexLength { get; private set; } = flexLength;

    public int segmentNum => Math.Max(points.Count - 1, 0);
    public Vector2 head => points[0];
    public Vector2 this[int index] => points[index];

    public float length
    {
        get
        {
            float sum = 0;
            for (int i = 0; i < segmentNum; i++) sum += lengthOf(i);
            return sum;
        }
    }

    float lengthOf(int segment) => Vector2.Distance(points[segment], points[segment + 1]);

    public void moveHead(Vector2 point, StreamData config)
    {
        if (points.Count == 0) points.Add(point);
        if (points.Count == 1) points.Add(point);
        points[0] = point;
        float firstLength = lengthOf(0);
        if (firstLength <= lastMoveDist) return;
        flexLength = Math.Max(flexLength - (firstLength - lastMoveDist), 0);
        addSegments(config.segmentLength);
        if (segmentNum >= config.segmentMaxNum)
        {
            (flexing, flexGapTime) = (false, 0);
            shorten(firstLength - lastMoveDist);
        }
        lastMoveDist = firstLength > config.segmentLength ? 0 : firstLength;
    }

    /// A quick finger lays several pieces at once.
    void addSegments(float segmentLength)
    {
        while (lengthOf(0) > segmentLength) points.Insert(1, points[1] + Vector2.Normalize(points[0] - points[1]) * segmentLength);
    }

    /// Once a frame.
    public void flexUpdate(StreamData config)
    {
        if (!flexing && segmentNum > 1) flexing = (flexGapTime += Time.Delta) > config.judgeFlexGapSecond;
        if (flexing) flexLength += shorten(config.flexUpdateDist);
    }

    /// Takes length from the tail, but never the head. Answers how much was there to take.
    float shorten(float amount)
    {
        float remaining = amount;
        while (lengthOf(segmentNum - 1) is var tailLength && remaining > tailLength)
        {
            if (segmentNum < 2) return amount - remaining;
            remaining -= tailLength;
            points.RemoveAt(points.Count - 1);
        }
        if (remaining > 0) points[^1] = Vector2.Lerp(points[^1], points[^2], remaining / lengthOf(segmentNum - 1));
        return amount;
    }

    /// Where a sword belongs that was caught at this distance behind the head.
    public Vector2 positionAt(float catchToStreamStartDist)
    {
        float remaining = Math.Max(0, catchToStreamStartDist - flexLength);
        for (int i = 0; i < segmentNum; i++)
        {
            float segment = lengthOf(i);
            if (remaining < segment) return Vector2.Lerp(points[i], points[i + 1], remaining / segment);
            remaining -= segment;
        }
        return points[^1];
    }

    /// The point of the line that is nearest to something within reach, and its way to the head. Of equally near ones the first wins.
    public bool findNearest(Vector2 to, float reach, out Vector2 nearest, out float distance, out float distToHead)
    {
        (nearest, distance, distToHead) = (default, reach, 0);
        bool found = false;
        float passedLength = 0;
        for (int i = 0; i < segmentNum; i++)
        {
            float segment = lengthOf(i), segmentDistance = MathUtil.point2LineSegmentDistance(to, points[i], points[i + 1], out float t, out var offset);
            if (segmentDistance < distance) (found, nearest, distance, distToHead) = (true, to + offset, segmentDistance, passedLength + t * segment);
            passedLength += segment;
        }
        return found;
    }
}
