namespace Vorlane.Engine;

/// <summary>
/// A point on the centre line of a ribbon, in world units. HalfWidth is the distance from there to either edge. Tint is
/// premultiplied.
/// </summary>
public readonly record struct RibbonPoint(Vector2 Position, float HalfWidth, Vector4 Tint);

/// <summary>Draws an image as a strip along a line of points, without gaps at the bends.</summary>
public sealed class Ribbon
{
    // Longest distance from the centre line to the edge at a bend, in half widths. Sharper bends are cut off.
    const float LongestMitre = 2;

    readonly List<RibbonPoint> points = [], corners = [];
    readonly List<Vector2> sides = []; // from the centre line to the left edge, at each point

    /// <summary>Removes all points.</summary>
    public void Clear() => points.Clear();

    /// <summary>Adds a point, unless it lies on the previous one: the line would have no direction there.</summary>
    public void Add(RibbonPoint point)
    {
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1].Position, point.Position) > 1e-8f) points.Add(point);
    }

    /// <summary>Length of the line from the first point to the last, in world units.</summary>
    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < points.Count; i++) length += Vector2.Distance(points[i - 1].Position, points[i].Position);
            return length;
        }
    }

    /// <summary>
    /// Draws the image as a strip along the points, its left end at the first one. Call <see cref="Batch.Use"/> before. The
    /// points can only be drawn once: for the next call, use <see cref="Clear"/> and add them again. strip: region of the image.
    /// loops: joins the last point to the first. repeatLength: length in world units after which the image repeats; 0 stretches
    /// it over the whole line. smooth: rounds the bends.
    /// </summary>
    public void Draw(Batch batch, in TextureRegion strip, bool loops = false, float repeatLength = 0, bool smooth = true)
    {
        if (loops && points.Count > 2) Add(points[0]);
        if (points.Count < 2) return;
        if (smooth && points.Count > 2) Bend(loops);
        FindSides(loops);
        batch.Page = strip.Page;
        var piece = repeatLength > 0 ? strip.SubRegion(new(.005f, 0, .995f, 1)) : strip; // avoids a seam where the image repeats
        float scale = 1 / (repeatLength > 0 ? repeatLength : Length), along = 0;
        for (int i = 1; i < points.Count; i++)
        {
            float end = along + Vector2.Distance(points[i - 1].Position, points[i].Position) * scale;
            DrawPiece(batch, piece, i, along, repeatLength > 0 ? end : Math.Min(end, 1));
            along = end;
        }
    }

    // Replaces the points by more points on a smooth curve through them.
    void Bend(bool loops)
    {
        corners.Clear();
        corners.AddRange(points);
        points.Clear();
        int last = corners.Count - 1;
        for (int i = 0; i < last; i++)
        {
            RibbonPoint from = corners[i], to = corners[i + 1];
            var before = corners[i > 0 ? i - 1 : loops ? last - 1 : 0].Position;
            var after = corners[i + 1 < last ? i + 2 : loops ? 1 : last].Position;
            // Thin lines need more points, because their corners are easier to see.
            int pieces = Math.Clamp((int)(Vector2.Distance(from.Position, to.Position) / Math.Max(from.HalfWidth, .1f)), 2, 10);
            for (int k = 0; k < pieces; k++)
            {
                float part = k / (float)pieces;
                var position = new Vector2(Spline.Interpolate(before.X, from.Position.X, to.Position.X, after.X, part),
                    Spline.Interpolate(before.Y, from.Position.Y, to.Position.Y, after.Y, part));
                Add(new(position, float.Lerp(from.HalfWidth, to.HalfWidth, part), Vector4.Lerp(from.Tint, to.Tint, part)));
            }
        }
        Add(corners[last]);
    }

    // Draws the piece that ends at this point, as one quad for each repetition of the image.
    void DrawPiece(Batch batch, in TextureRegion strip, int index, float start, float end)
    {
        float from = start;
        while (from < end)
        {
            float repeatStart = MathF.Floor(from + 1e-4f), until = Math.Min(end, repeatStart + 1);
            var (a, d) = Across(batch, strip, index, (from - start) / (end - start), from - repeatStart);
            var (b, c) = Across(batch, strip, index, (until - start) / (end - start), until - repeatStart);
            batch.Quad(a, b, c, d);
            from = until;
        }
    }

    // Returns the right and the left edge, part of the way from the previous point to this one.
    (Vertex Right, Vertex Left) Across(Batch batch, in TextureRegion strip, int index, float fraction, float along)
    {
        RibbonPoint before = points[index - 1], after = points[index];
        var middle = Vector2.Lerp(before.Position, after.Position, fraction);
        var side = Vector2.Lerp(sides[index - 1], sides[index], fraction);
        var tint = Vector4.Lerp(before.Tint, after.Tint, fraction);
        return (batch.CreateVertex(middle - side, strip.At(along, 1), tint), batch.CreateVertex(middle + side, strip.At(along, 0), tint));
    }

    void FindSides(bool loops)
    {
        sides.Clear();
        int last = points.Count - 1;
        for (int i = 0; i <= last; i++)
        {
            var before = i > 0 ? Normal(i - 1) : loops ? Normal(last - 1) : Normal(0);
            var after = i < last ? Normal(i) : loops ? Normal(0) : Normal(last - 1);
            var middle = before + after;
            float mitre = Math.Min(2 / Math.Max(middle.LengthSquared(), 1e-4f), LongestMitre / Math.Max(middle.Length(), 1e-2f));
            sides.Add(middle * mitre * points[i].HalfWidth);
        }
    }

    // Returns the unit vector to the left of the piece that begins at this point.
    Vector2 Normal(int index)
    {
        var along = Vector2.Normalize(points[index + 1].Position - points[index].Position);
        return new(-along.Y, along.X);
    }
}
