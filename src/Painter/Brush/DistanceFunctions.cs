namespace Vorlane.Painter;

/// <summary>
/// Signed distance functions, of which 3D models are built: each returns the distance from a point to the surface of a form,
/// negative inside. <see cref="ModelRenderer"/> renders them.
/// </summary>
static class DistanceFunctions
{
    /// <summary>
    /// Returns the distance from <paramref name="p"/> to an ellipsoid, negative inside. <paramref name="center"/> is its centre, and
    /// <paramref name="size"/> holds its radii.
    /// </summary>
    public static float Ellipsoid(Vector3 p, Vector3 center, Vector3 size)
    {
        var q = (p - center) / size;
        float near = q.Length(), slope = (q / size).Length();
        return slope < 1e-5f ? -Math.Min(size.X, Math.Min(size.Y, size.Z)) : near * (near - 1) / slope;
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a box, negative inside. <paramref name="center"/> is its centre, and
    /// <paramref name="halfSize"/> holds the distances from there to its sides.
    /// </summary>
    public static float Box(Vector3 p, Vector3 center, Vector3 halfSize)
    {
        var past = Vector3.Abs(p - center) - halfSize;
        return Vector3.Max(past, Vector3.Zero).Length() + Math.Min(Math.Max(past.X, Math.Max(past.Y, past.Z)), 0);
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a rod with round ends, negative inside. One end is at
    /// <paramref name="from"/> and has the radius <paramref name="thick"/>. The other end is at <paramref name="to"/> and has the
    /// radius <paramref name="end"/>.
    /// </summary>
    public static float Capsule(Vector3 p, Vector3 from, float thick, Vector3 to, float end)
    {
        var along = to - from;
        float part = Math.Clamp(Vector3.Dot(p - from, along) / along.LengthSquared(), 0, 1);
        return (p - from - part * along).Length() - float.Lerp(thick, end, part);
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a flat bar of stone with two bevelled upper edges, negative inside.
    /// <paramref name="up"/>: the direction that its upper side faces. <paramref name="points"/>: points along the bar's middle,
    /// with half its width (Broad) and half its thickness (Thick) there.
    /// </summary>
    public static float Slab(Vector3 p, Vector3 up, params ReadOnlySpan<(Vector3 At, float Broad, float Thick)> points)
    {
        int next = 1;
        while (next < points.Length - 1 && Vector3.Dot(p - points[next].At, Way(points, next) + Way(points, next + 1)) > 0) next++;
        var (from, to, along) = (points[next - 1], points[next], Way(points, next));
        up = Vector3.Normalize(up - Vector3.Dot(up, along) * along);
        float length = Vector3.Distance(from.At, to.At), distance = Vector3.Dot(p - from.At, along), part = Math.Clamp(distance / length, 0, 1);
        float high = Vector3.Dot(p - from.At, up), aside = MathF.Abs(Vector3.Dot(p - from.At, Vector3.Cross(along, up)));
        float broad = float.Lerp(from.Broad, to.Broad, part), thick = float.Lerp(from.Thick, to.Thick, part);
        float ledge = Math.Max(Math.Max(aside - broad, MathF.Abs(high) - thick), .7071f * (aside + high - .75f * (broad + thick)));
        if (next == 1) ledge = Math.Max(ledge, -distance);
        return next == points.Length - 1 ? Math.Max(ledge, distance - length + .4f * high) : ledge;

        static Vector3 Way(ReadOnlySpan<(Vector3 At, float, float)> points, int to) => Vector3.Normalize(points[to].At - points[to - 1].At);
    }

    /// <summary>Returns the distance from a point to the union of several forms, given its distance to each of them.</summary>
    public static float Union(params ReadOnlySpan<float> forms)
    {
        float nearest = forms[0];
        foreach (float form in forms) nearest = Math.Min(nearest, form);
        return nearest;
    }

    /// <summary>Returns the distance from a point to the part that several forms have in common, given its distance to each of them.</summary>
    public static float Intersection(params ReadOnlySpan<float> forms)
    {
        float furthest = forms[0];
        foreach (float form in forms) furthest = Math.Max(furthest, form);
        return furthest;
    }

    /// <summary>
    /// Returns the distance from a point to the union of two forms, with a rounded seam. <paramref name="form"/> and
    /// <paramref name="other"/>: the point's distances to the two forms. <paramref name="soft"/>: the width of the seam.
    /// </summary>
    public static float SmoothUnion(float form, float other, float soft)
    {
        float part = Math.Max(soft - Math.Abs(form - other), 0) / soft;
        return Math.Min(form, other) - part * part * soft * .25f;
    }

    /// <summary>
    /// Returns the distance from a point to what is left of a form if another one is cut out of it, with a rounded seam.
    /// <paramref name="form"/>: the point's distance to the whole form. <paramref name="other"/>: its distance to the form that
    /// is cut out. <paramref name="soft"/>: the width of the seam.
    /// </summary>
    public static float SmoothDifference(float form, float other, float soft) => -SmoothUnion(-form, other, soft);

    /// <summary>
    /// Returns the distance from a point to what is left of a form after a plane has cut off a part, negative inside.
    /// <paramref name="formDistance"/>: the point's distance to the whole form. <paramref name="p"/>: the point.
    /// <paramref name="direction"/>: points from the plane to the part that is cut off. <paramref name="distance"/>: how far the
    /// plane lies from the origin in this direction.
    /// </summary>
    public static float CutBeyond(float formDistance, Vector3 p, Vector3 direction, float distance) =>
        Math.Max(formDistance, Vector3.Dot(p, Vector3.Normalize(direction)) - distance);

    /// <summary>
    /// For a surface with rows of tiles: returns how far down a point lies on its tile, from 0 at the tile's upper edge to 1 at
    /// its lower one. <paramref name="down"/>: the point's distance from the top of the first row. <paramref name="high"/>: the
    /// height of a row.
    /// </summary>
    public static float PlaceOnTile(float down, float high) => down / high - MathF.Floor(down / high);

    /// <summary>Returns the distance from <paramref name="p"/> to the vertical axis through the origin.</summary>
    public static float DistanceFromAxis(Vector3 p) => new Vector2(p.X, p.Z).Length();
}
