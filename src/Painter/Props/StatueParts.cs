using static Vorlane.Painter.DistanceFunctions;

namespace Vorlane.Painter;

/// <summary>
/// Shapes of parts of stone statues: a fist, a boot and a plinth. Each method returns the distance from a point to the surface of
/// a part, negative inside. <see cref="ModelRenderer"/> renders such shapes.
/// </summary>
static class StatueParts
{
    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a fist that holds a shaft, negative inside. The shaft isn't part of the
    /// fist; it would run upright through the origin. The arm comes from the left.
    /// </summary>
    public static float Fist(Vector3 p)
    {
        float hand = Union(Slab(p, Vector3.UnitZ, (new(-4, -1.5f, -1.6f), 1.1f, .8f), (new(-1, -.05f, -.1f), .85f, .55f)),
            Slab(p, Vector3.UnitZ, (new(-1.3f, 0, -.1f), 1.05f, .35f), (new(.7f, 0, -.25f), 1.1f, .3f)));
        for (int i = 0; i < 4; i++)
        {
            float y = .74f - i * .55f, far = i switch { 0 => .85f, 1 => 1.05f, 2 => .85f, _ => .5f }, broad = .27f - .02f * i;
            hand = Union(hand, Slab(p, new(.3f, .2f, 1), (new(far + .1f, y + .1f, -.4f), broad, .3f), (new(far - .15f, y + .08f, .5f), broad, .27f),
                (new(-.15f + .1f * i, y - .02f, .72f), broad - .02f, .24f), (new(-1 + .15f * i, y - .22f, .4f), broad - .05f, .2f)));
        }
        return Union(hand, Slab(p, new(0, .4f, 1),
            (new(-1.6f, .4f, .3f), .42f, .4f), (new(-.55f, 1.15f, .7f), .32f, .3f), (new(.65f, .88f, .85f), .2f, .2f)));
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to a boot of stone, negative inside. The boot has broken off at
    /// <paramref name="height"/>, above the ankle.
    /// </summary>
    public static float Foot(Vector3 p, float height)
    {
        float foot = SmoothUnion(Capsule(p, new(0, .5f, 0), .75f, new(0, 4, 0), .95f), Ellipsoid(p, new(.9f, .4f, 0), new(1.3f, .75f, .8f)), .5f);
        float broken = p.Y - height - .6f * p.X + .6f * MathF.Abs(MathF.Sin(2.6f * p.X + height)) + .5f * MathF.Abs(MathF.Sin(2.1f * p.Z));
        return Math.Max(Cracked(foot, p), Math.Max(broken, -p.Y));
    }

    /// <summary>Returns the distance from <paramref name="p"/> to the plinth of a statue, negative inside.</summary>
    public static float Plinth(Vector3 p) =>
        Cracked(Union(Box(p, new(0, -.5f, 0), new(4, .5f, 3)), Box(p, new(0, -6, 0), new(3.5f, 6, 2.6f))), p);

    /// <summary>Cuts creases into a form, along which rock breaks.</summary>
    static float Cracked(float form, Vector3 p)
    {
        const float deep = .2f;
        if (form > 1) return form - deep / 2;
        float broad = Noise.At(p.Y * .16f + .3f * p.Z + 3, p.X * .6f - p.Z * .5f + p.Y * .1f);
        float fine = Noise.At(p.Y * .5f + 9, p.Z * 1.3f + 1.1f * p.X);
        return form + deep * (MathF.Abs(2 * broad - 1) + .16f * MathF.Abs(2 * fine - 1) - .5f);
    }
}
