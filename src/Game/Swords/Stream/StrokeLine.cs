namespace Vorlane;

/// <summary>
/// The line behind the player's finger. Its head is at the finger, and its other end is the tail. The line grows up to a maximum
/// length, and shrinks from its tail after a while. flexLength: start value of the property with the same name.
/// </summary>
public sealed class StrokeLine(float flexLength = 0)
{
    readonly List<Vector2> points = []; // from the finger to the tail; two equal points are a line of length 0
    float lastMoveDist, flexGapTime;
    bool flexing;

    /// <summary>
    /// How much the line has shrunk at its tail, in world units. The line shrinks after a while, which pulls the held swords
    /// closer to the finger. The value decreases again while the finger moves on.
    /// </summary>
    public float flexLength { get; private set; } = flexLength;

    /// <summary>Number of segments. The line has one more point.</summary>
    public int segmentCount => Math.Max(points.Count - 1, 0);

    /// <summary>The point at the finger. Throws if the line hasn't begun.</summary>
    public Vector2 head => points[0];

    /// <summary>The point with this index, from 0 at the finger to <see cref="segmentCount"/> at the tail.</summary>
    public Vector2 this[int index] => points[index];

    /// <summary>Length of the whole line, in units.</summary>
    public float length
    {
        get
        {
            float sum = 0;
            for (int i = 0; i < segmentCount; i++) sum += lengthOf(i);
            return sum;
        }
    }

    float lengthOf(int segment) => Vector2.Distance(points[segment], points[segment + 1]);

    /// <summary>
    /// Moves the head to the finger, which is at point. The line grows, or follows once it has its maximum length. config gives
    /// the length and the number of its segments.
    /// </summary>
    public void moveHead(Vector2 point, StreamData config)
    {
        if (points.Count == 0) points.Add(point);
        if (points.Count == 1) points.Add(point);
        points[0] = point;
        float firstLength = lengthOf(0);
        if (firstLength <= lastMoveDist) return;
        flexLength = Math.Max(flexLength - (firstLength - lastMoveDist), 0);
        addSegments(config.segmentLength);
        if (segmentCount >= config.segmentMaxNum)
        {
            (flexing, flexGapTime) = (false, 0);
            shorten(firstLength - lastMoveDist);
        }
        lastMoveDist = firstLength > config.segmentLength ? 0 : firstLength;
    }

    // A fast finger adds several segments at once.
    void addSegments(float segmentLength)
    {
        while (lengthOf(0) > segmentLength) points.Insert(1, points[1] + Vector2.Normalize(points[0] - points[1]) * segmentLength);
    }

    /// <summary>
    /// Call this once per frame. Shortens the line from its tail after a delay of config.judgeFlexGapSecond seconds. Whenever the
    /// finger moves a line of maximum length, the delay starts again.
    /// </summary>
    public void shrinkOverTime(StreamData config)
    {
        if (!flexing && segmentCount > 1) flexing = (flexGapTime += Time.Delta) > config.judgeFlexGapSecond;
        if (flexing) flexLength += shorten(config.flexUpdateDist);
    }

    /// <summary>Removes this length from the tail, but never the segment at the head. Returns how much was removed.</summary>
    float shorten(float amount)
    {
        float remaining = amount;
        while (lengthOf(segmentCount - 1) is var tailLength && remaining > tailLength)
        {
            if (segmentCount < 2) return amount - remaining;
            remaining -= tailLength;
            points.RemoveAt(points.Count - 1);
        }
        if (remaining > 0) points[^1] = Vector2.Lerp(points[^1], points[^2], remaining / lengthOf(segmentCount - 1));
        return amount;
    }

    /// <summary>
    /// Returns the point of the line to which a held sword is pulled. catchToStreamStartDist: the sword's distance from the
    /// finger along the line, when it was caught.
    /// </summary>
    public Vector2 positionAt(float catchToStreamStartDist)
    {
        float remaining = Math.Max(0, catchToStreamStartDist - flexLength);
        for (int i = 0; i < segmentCount; i++)
        {
            float segment = lengthOf(i);
            if (remaining < segment) return Vector2.Lerp(points[i], points[i + 1], remaining / segment);
            remaining -= segment;
        }
        return points[^1];
    }

    /// <summary>
    /// Finds the point of the line that is nearest to a position. Returns false if that point is farther away than maxDistance.
    /// nearest: that point. distance: from the position to that point. distToHead: length of the line from the finger to that
    /// point.
    /// </summary>
    public bool findNearest(Vector2 position, float maxDistance, out Vector2 nearest, out float distance, out float distToHead)
    {
        (nearest, distance, distToHead) = (default, maxDistance, 0);
        bool found = false;
        float passedLength = 0;
        for (int i = 0; i < segmentCount; i++)
        {
            float segment = lengthOf(i);
            float segmentDistance = MathUtil.point2LineSegmentDistance(position, points[i], points[i + 1], out float t, out var offset);
            if (segmentDistance < distance)
                (found, nearest, distance, distToHead) = (true, position + offset, segmentDistance, passedLength + t * segment);
            passedLength += segment;
        }
        return found;
    }
}
