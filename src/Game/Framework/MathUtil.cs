using static Vorlane.NumberConst.ResolutionConst;

namespace Vorlane;

/// <summary>Plane geometry and random numbers. Angles are in degrees and counted counter-clockwise.</summary>
public static class MathUtil
{
    const float Degree = 0.017453292f;

    static float cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Returns the vector rotated by an angle in degrees, counter-clockwise.</summary>
    public static Vector2 rotateByAngle(Vector2 v, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Degree);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>Returns the angle between two vectors in degrees. It is 0 if one of them has no length.</summary>
    static float angleBetween(Vector2 a, Vector2 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths > 0 ? MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) / Degree : 0;
    }

    /// <summary>
    /// Returns the rotation in degrees at which an object's right side points in the direction destDirect. Of all equal rotations
    /// (such as -90 and 270) it is the one nearest to curRotation. If destDirect is zero, returns curRotation.
    /// </summary>
    public static float calculRotation(Vector2 destDirect, float curRotation)
    {
        var to = rotateByAngle(Vector2.UnitX, curRotation);
        float angle = angleBetween(destDirect, to);
        return angleBetween(rotateByAngle(to, angle), destDirect) < 1 ? curRotation + angle : curRotation - angle;
    }

    /// <summary>Returns the distance between point p and the segment from v to w.</summary>
    public static float point2LineSegmentDistance(Vector2 p, Vector2 v, Vector2 w) => point2LineSegmentDistance(p, v, w, out _, out _);

    /// <summary>
    /// Returns the distance between point p and the segment from v to w. t is the position of the nearest point on the segment,
    /// from 0 at v to 1 at w. distVector leads from p to that point.
    /// </summary>
    public static float point2LineSegmentDistance(Vector2 p, Vector2 v, Vector2 w, out float t, out Vector2 distVector)
    {
        float length = Vector2.DistanceSquared(v, w);
        t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(p - v, w - v) / length, 0, 1);
        distVector = v + t * (w - v) - p;
        return distVector.Length();
    }

    /// <summary>
    /// Finds the point (interSectPoint) where a line through p, in the direction castDir, crosses the segment from q1 to q2.
    /// Returns 0 if they cross, otherwise another number. isRay: true if the line begins at p.
    /// </summary>
    public static int castPointToLineSegment(Vector2 p, Vector2 q1, Vector2 q2, Vector2 castDir, bool isRay, out Vector2 interSectPoint)
    {
        interSectPoint = new(float.PositiveInfinity);
        if (q1.X > q2.X) (q1, q2) = (q2, q1);
        var segment = q2 - q1;
        float den = cross(castDir, segment);
        if (den == 0) return int.MaxValue;
        float along = cross(q1 - p, castDir) / den, ahead = cross(q1 - p, segment) / den;
        if (isRay && !(ahead >= 0)) return int.MaxValue;
        interSectPoint = q1 + Math.Clamp(along, 0, 1) * segment;
        return along < 0 ? -1 : along > 1 ? 1 : 0;
    }

    /// <summary>Returns whether two segments meet. Always false if they are parallel.</summary>
    public static bool twoLineSegmentInterSection(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2) =>
        twoLineSegmentInterSection(p1, p2, q1, q2, out _, out _, out _);

    /// <summary>
    /// Returns whether two segments meet, and where. u is the position on the segment from p1 to p2, v that on the segment from
    /// q1 to q2, each from 0 to 1. Always false if they are parallel.
    /// </summary>
    public static bool twoLineSegmentInterSection(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2, out Vector2 interSectPoint,
        out float u, out float v)
    {
        interSectPoint = default;
        u = v = float.PositiveInfinity;
        Vector2 r = p2 - p1, s = q2 - q1;
        float den = cross(r, s);
        if (den == 0) return false;
        u = cross(q1 - p1, s) / den;
        v = cross(q1 - p1, r) / den;
        if (u is < 0 or > 1 || v is < 0 or > 1) return false;
        interSectPoint = p1 + u * r;
        return true;
    }

    /// <summary>Returns the shortest distance between two segments.</summary>
    public static float twoLineSegmentDistance(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2)
    {
        if (twoLineSegmentInterSection(p1, p2, q1, q2)) return 0;
        return Math.Min(
            Math.Min(point2LineSegmentDistance(p1, q1, q2), point2LineSegmentDistance(p2, q1, q2)),
            Math.Min(point2LineSegmentDistance(q1, p1, p2), point2LineSegmentDistance(q2, p1, p2)));
    }

    /// <summary>
    /// Returns whether the game's camera shows a point in the plane of the level. The border of the view counts. False if there
    /// is no camera.
    /// </summary>
    public static bool isPointInsideScreen(Vector2 worldPos) => Utils.gameCamera?.View.Contains(worldPos) == true;

    /// <summary>
    /// Returns the distance, in units, from a point to the nearest border of the screen. The screen always counts as 50 units
    /// wide and 28 high, even if the camera shows more or less. worldPos: the point's position in the world, which must be in
    /// view.
    /// </summary>
    public static float minDistanceFromScreenBorder(Vector2 worldPos)
    {
        var screen = App.Current.Platform.Renderer;
        var part = Vector2.Abs(Utils.WorldToScreenPoint(new(worldPos, 0)) / new Vector2(screen.Width, screen.Height));
        var near = Vector2.Min(part, Vector2.One - part) * new Vector2(DESIGNED_WORLD_WIDTH, DESIGNED_WORLD_HEIGHT);
        return Math.Min(near.X, near.Y);
    }

    /// <summary>
    /// Returns a key for a pair of numbers, the same for (a, b) and (b, a). Other pairs may have the same key. If the key is too
    /// large for an int, it is 0.
    /// </summary>
    public static int PairTwoNumber(int a, int b)
    {
        try
        {
            return checked(a * b + Math.Min(a, b));
        }
        catch (OverflowException fault)
        {
            App.Current.Journal.Error(fault.Message);
            return 0;
        }
    }

    /// <summary>Returns true or false at random, with equal probability.</summary>
    public static bool randomBool() => App.Current.Random.Unit > .5f;

    /// <summary>Despite its name, returns any random whole number from start to end, both included.</summary>
    public static int randomVFXType(int start, int end) => App.Current.Random.Range(start, end + 1);

    /// <summary>
    /// Returns a random number from left to right that differs from preValue and from -preValue by more than interval. Draws up
    /// to maxRandom numbers; if none of them fits, returns the last.
    /// </summary>
    public static float CustomRandom(float left, float right, float interval, float preValue, int maxRandom)
    {
        float drawn = 0;
        for (int i = 0; i < maxRandom; i++)
        {
            drawn = App.Current.Random.Range(left, right);
            if (Math.Abs(Math.Abs(drawn) - Math.Abs(preValue)) > interval) break;
        }
        return drawn;
    }
}
