using static Vorlane.NumberConst.ResolutionConst;

namespace Vorlane;

/// Plane geometry and chance. Angles are degrees, counter-clockwise.
public static class MathUtil
{
    const float Degree = 0.017453292f;

    static float cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 rotateByAngle(Vector2 v, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Degree);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// A vector without a length has no direction: nothing lies between it and any other.
    static float angleBetween(Vector2 a, Vector2 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths > 0 ? MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) / Degree : 0;
    }

    /// The rotation that lets the right side look along a direction, reached from the present one by the shorter turn.
    /// Where there is no direction, the present one stays.
    public static float calculRotation(Vector2 destDirect, float curRotation)
    {
        var to = rotateByAngle(Vector2.UnitX, curRotation);
        float angle = angleBetween(destDirect, to);
        return angleBetween(rotateByAngle(to, angle), destDirect) < 1 ? curRotation + angle : curRotation - angle;
    }

    public static float point2LineSegmentDistance(Vector2 p, Vector2 v, Vector2 w) => point2LineSegmentDistance(p, v, w, out _, out _);

    /// t: the place of the nearest point, from 0 at v to 1 at w. distVector leads from p to it.
    public static float point2LineSegmentDistance(Vector2 p, Vector2 v, Vector2 w, out float t, out Vector2 distVector)
    {
        float length = Vector2.DistanceSquared(v, w);
        t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(p - v, w - v) / length, 0, 1);
        distVector = v + t * (w - v) - p;
        return distVector.Length();
    }

    /// Where the line through p along castDir meets the segment: -1 and 1 tell that it passes beside its left or right end,
    /// int.MaxValue that it never does.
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

    public static bool twoLineSegmentInterSection(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2) =>
        twoLineSegmentInterSection(p1, p2, q1, q2, out _, out _, out _);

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

    public static float twoLineSegmentDistance(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2)
    {
        if (twoLineSegmentInterSection(p1, p2, q1, q2)) return 0;
        return Math.Min(
            Math.Min(point2LineSegmentDistance(p1, q1, q2), point2LineSegmentDistance(p2, q1, q2)),
            Math.Min(point2LineSegmentDistance(q1, p1, p2), point2LineSegmentDistance(q2, p1, p2)));
    }

    /// Its border counts.
    public static bool isPointInsideScreen(Vector2 worldPos) => Utils.gameCamera?.View.Contains(worldPos) == true;

    /// As if the screen were as large as the part of the world that levels are laid out for, whatever the camera sees.
    public static float minDistanceFromScreenBorder(Vector2 worldPos)
    {
        var screen = App.Current.Platform.Renderer;
        var part = Vector2.Abs(Utils.WorldToScreenPoint(new(worldPos, 0)) / new Vector2(screen.Width, screen.Height));
        var near = Vector2.Min(part, Vector2.One - part) * new Vector2(DESIGNED_WORLD_WIDTH, DESIGNED_WORLD_HEIGHT);
        return Math.Min(near.X, near.Y);
    }

    /// One key for a pair, whichever comes first. A pair too large for it has the key 0.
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

    public static bool randomBool() => App.Current.Random.Unit > .5f;

    /// Both ends can come.
    public static int randomVFXType(int start, int end) => App.Current.Random.Range(start, end + 1);

    /// Draws until the value keeps a distance from the one before, but not for ever.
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
