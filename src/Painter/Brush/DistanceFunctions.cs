namespace Vorlane.Painter;

/// <summary>
/// Signed distance functions, of which models are built: each returns the distance from a point to a form, negative inside.
/// <see cref="ModelRenderer"/> renders them.
/// </summary>
static class DistanceFunctions
{
    /// <summary>
    /// Returns the distance from <paramref name="p"/> to an ellipsoid, negative inside. <paramref name="at"/> is its centre, and
    /// <paramref name="size"/> holds its radii.
    /// </summary>
    public static float Ellipsoid(Vector3 p, Vector3 at, Vector3 size)
    {
        var q = (p - at) / size;
        float near = q.Length(), slope = (q / size).Length();
        return slope < 1e-5f ? -Math.Min(size.X, Math.Min(size.Y, size.Z)) : near * (near - 1) / slope;
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a box, negative inside. <paramref name="at"/> is its centre, and
    /// <paramref name="half"/> holds the distances from there to its sides.
    /// </summary>
    public static float Box(Vector3 p, Vector3 at, Vector3 half)
    {
        var past = Vector3.Abs(p - at) - half;
        return Vector3.Max(past, Vector3.Zero).Length() + Math.Min(Math.Max(past.X, Math.Max(past.Y, past.Z)), 0);
    }

    /// <summary>
    /// Returns the distance from p to a round rod between two points, negative inside. Its radius is <paramref name="thick"/> at
    /// the first and <paramref name="end"/> at the second.
    /// </summary>
    public static float Capsule(Vector3 p, Vector3 from, float thick, Vector3 to, float end)
    {
        var along = to - from;
        float part = Math.Clamp(Vector3.Dot(p - from, along) / along.LengthSquared(), 0, 1);
        return (p - from - part * along).Length() - float.Lerp(thick, end, part);
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a slab, as split from a block, negative inside. It runs along a chain of
    /// points, each with half its width and half its thickness, and has flat planes with a bevel along both upper edges.
    /// <paramref name="up"/> is the direction that its upper side faces.
    /// </summary>
    public static float Slab(Vector3 p, Vector3 up, params ReadOnlySpan<(Vector3 At, float Broad, float Thick)> places)
    {
        int next = 1;
        while (next < places.Length - 1 && Vector3.Dot(p - places[next].At, Way(places, next) + Way(places, next + 1)) > 0) next++;
        var (from, to, along) = (places[next - 1], places[next], Way(places, next));
        up = Vector3.Normalize(up - Vector3.Dot(up, along) * along);
        float length = Vector3.Distance(from.At, to.At), gone = Vector3.Dot(p - from.At, along), part = Math.Clamp(gone / length, 0, 1);
        float high = Vector3.Dot(p - from.At, up), aside = MathF.Abs(Vector3.Dot(p - from.At, Vector3.Cross(along, up)));
        float broad = float.Lerp(from.Broad, to.Broad, part), thick = float.Lerp(from.Thick, to.Thick, part);
        float ledge = Math.Max(Math.Max(aside - broad, MathF.Abs(high) - thick), .7071f * (aside + high - .75f * (broad + thick)));
        if (next == 1) ledge = Math.Max(ledge, -gone);
        return next == places.Length - 1 ? Math.Max(ledge, gone - length + .4f * high) : ledge;

        static Vector3 Way(ReadOnlySpan<(Vector3 At, float, float)> places, int to) => Vector3.Normalize(places[to].At - places[to - 1].At);
    }

    /// <summary>Returns the distance to the union of all forms, given the distance to each.</summary>
    public static float Union(params ReadOnlySpan<float> forms)
    {
        float nearest = forms[0];
        foreach (float form in forms) nearest = Math.Min(nearest, form);
        return nearest;
    }

    /// <summary>Returns the distance to the intersection of all forms, given the distance to each.</summary>
    public static float Intersection(params ReadOnlySpan<float> forms)
    {
        float furthest = forms[0];
        foreach (float form in forms) furthest = Math.Max(furthest, form);
        return furthest;
    }

    /// <summary>
    /// Returns the distance to the union of two forms with a rounded seam, given the distance to each. <paramref name="soft"/> is
    /// the seam's width.
    /// </summary>
    public static float SmoothUnion(float form, float other, float soft)
    {
        float part = Math.Max(soft - Math.Abs(form - other), 0) / soft;
        return Math.Min(form, other) - part * part * soft * .25f;
    }

    /// <summary>
    /// Returns the distance to the first form without the other one, given the distance to each. The seam is rounded, with the
    /// width <paramref name="soft"/>.
    /// </summary>
    public static float SmoothDifference(float form, float other, float soft) => -SmoothUnion(-form, other, soft);

    /// <summary>
    /// Returns the distance to a form without whatever lies farther than <paramref name="distance"/> from the origin in the
    /// direction <paramref name="direction"/>. <paramref name="form"/> is the distance from <paramref name="p"/> to the whole form.
    /// </summary>
    public static float CutBeyond(float form, Vector3 p, Vector3 direction, float distance) =>
        Math.Max(form, Vector3.Dot(p, Vector3.Normalize(direction)) - distance);

    /// <summary>
    /// Returns where a point lies on plates that overlap like tiles: from 0 at a plate's upper edge to 1 at its lower one.
    /// <paramref name="down"/> is how far below the top of all plates it lies, <paramref name="high"/> the height of a plate.
    /// </summary>
    public static float PlaceOnTile(float down, float high) => down / high - MathF.Floor(down / high);

    /// <summary>Returns the distance from p to the vertical axis.</summary>
    public static float DistanceFromAxis(Vector3 p) => new Vector2(p.X, p.Z).Length();
}
