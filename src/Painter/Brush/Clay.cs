namespace Vorlane.Painter;

/// What is cast or round is modelled of this. Each form answers how far outside it a place lies, and below 0 inside it.
static class Clay
{
    /// size: from its middle to its sides.
    public static float Ball(Vector3 p, Vector3 at, Vector3 size)
    {
        var q = (p - at) / size;
        float near = q.Length(), slope = (q / size).Length();
        return slope < 1e-5f ? -Math.Min(size.X, Math.Min(size.Y, size.Z)) : near * (near - 1) / slope;
    }

    /// half: from its middle to its sides.
    public static float Box(Vector3 p, Vector3 at, Vector3 half)
    {
        var past = Vector3.Abs(p - at) - half;
        return Vector3.Max(past, Vector3.Zero).Length() + Math.Min(Math.Max(past.X, Math.Max(past.Y, past.Z)), 0);
    }

    /// Round, from one place to another. thick, end: half its width there.
    public static float Rod(Vector3 p, Vector3 from, float thick, Vector3 to, float end)
    {
        var along = to - from;
        float part = Math.Clamp(Vector3.Dot(p - from, along) / along.LengthSquared(), 0, 1);
        return (p - from - part * along).Length() - float.Lerp(thick, end, part);
    }

    /// What was split from a block along these places, with half its breadth and thickness there: flat planes, with a bevel along both upper edges.
    /// up: where its back looks.
    public static float Ledge(Vector3 p, Vector3 up, params ReadOnlySpan<(Vector3 At, float Broad, float Thick)> places)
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

    public static float Any(params ReadOnlySpan<float> forms)
    {
        float nearest = forms[0];
        foreach (float form in forms) nearest = Math.Min(nearest, form);
        return nearest;
    }

    /// Only what lies inside each of them.
    public static float Every(params ReadOnlySpan<float> forms)
    {
        float furthest = forms[0];
        foreach (float form in forms) furthest = Math.Max(furthest, form);
        return furthest;
    }

    /// One grows out of the other. soft: how far round the seam.
    public static float With(float form, float other, float soft)
    {
        float part = Math.Max(soft - Math.Abs(form - other), 0) / soft;
        return Math.Min(form, other) - part * part * soft * .25f;
    }

    public static float Without(float form, float other, float soft) => -With(-form, other, soft);

    /// What lies beyond this in the direction is gone.
    public static float Cut(float form, Vector3 p, Vector3 way, float beyond) => Math.Max(form, Vector3.Dot(p, Vector3.Normalize(way)) - beyond);

    /// Plates that lie on each other like tiles: from 0 at the upper edge of each to 1 at the lower one. high: of one of them.
    public static float Tiled(float down, float high) => down / high - MathF.Floor(down / high);

    public static float FromUpright(Vector3 p) => new Vector2(p.X, p.Z).Length();
}
