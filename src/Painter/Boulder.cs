namespace Vorlane.Painter;

/// What broke out of a mountain in a few large planes, as a form of clay. size: from its middle to its sides.
sealed class Boulder
{
    const int Planes = 13;

    readonly Vector4[] planes = new Vector4[Planes]; // the way that each looks, and how far that way it is

    public Boulder(Vector3 at, Vector3 size, float seed)
    {
        for (int i = 0; i < Planes; i++)
        {
            float up = 1 - 2 * (i + .5f) / Planes, level = MathF.Sqrt(1 - up * up);
            var way = new Vector3(level * MathF.Cos(i * 2.4f - seed), up, level * MathF.Sin(i * 2.4f - seed)) / size;
            float steep = way.Length();
            planes[i] = new(way / steep, (Vector3.Dot(at, way) + .86f) / steep);
        }
    }

    public float Outside(Vector3 p)
    {
        float outside = float.MinValue;
        foreach (var plane in planes) outside = Math.Max(outside, plane.X * p.X + plane.Y * p.Y + plane.Z * p.Z - plane.W);
        return outside;
    }

    /// All that the mountain is there. It has cracked.
    public static float Any(Vector3 p, params ReadOnlySpan<Boulder> boulders)
    {
        float nearest = float.MaxValue;
        foreach (var boulder in boulders) nearest = Math.Min(nearest, boulder.Outside(p));
        return Cracked(nearest, p);
    }

    /// Rock breaks along creases, so deep.
    public static float Cracked(float form, Vector3 p, float deep = .3f)
    {
        if (form > 1) return form - deep / 2;
        float broad = Noise.At(p.Y * .16f + .3f * p.Z + 3, p.X * .6f - p.Z * .5f + p.Y * .1f);
        float fine = Noise.At(p.Y * .5f + 9, p.Z * 1.3f + 1.1f * p.X);
        return form + deep * (MathF.Abs(2 * broad - 1) + .16f * MathF.Abs(2 * fine - 1) - .5f);
    }
}
