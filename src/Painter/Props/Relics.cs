using static Vorlane.Painter.DistanceFunctions;

namespace Vorlane.Painter;

/// <summary>Paints relics in the rock below a floor, such as a giant's sword and skulls. They are rendered from 3D models.</summary>
static class Relics
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("buried-sword", static () => Sunk(Sword, new(0, 3.4f, 0), leanDegrees: -6)),
        new("buried-skull", static () => Sunk(Ox, new(0, 3.2f, 0), leanDegrees: 3)),
    ];

    /// <summary>
    /// Renders a 3D model as weathered rock, on a new canvas. <paramref name="form"/>: the model's signed distance function (see
    /// <see cref="DistanceFunctions"/>). <paramref name="point"/>: where the model lies, in world units from the middle of the
    /// image's lower border. <paramref name="yaw"/>: rotation about the vertical axis, in radians. <paramref name="leanDegrees"/>:
    /// tilt to the right, in degrees. <paramref name="size"/>: scales the model.
    /// </summary>
    public static WorldCanvas Sunk(Func<Vector3, float> form, Vector3 point, float yaw = 0, float leanDegrees = 0, float size = 1)
    {
        const float reach = 14;
        var paper = Buried.Paper();
        paper.PaintRockModel(new ModelPart(form, point, yaw, leanDegrees, size, reach).DistanceTo);
        return paper;
    }

    /// <summary>A giant's sword, which points to the left with one edge up, so that the light ends on its ridge.</summary>
    static float Sword(Vector3 p)
    {
        float broad = MathF.Sqrt(Math.Clamp((p.X + 10) / 4, 0, 1)), notch = .3f - new Vector2(p.X + 2 + .5f * p.Y, 2 * (p.Y - 1)).Length();
        float blade = .5f * Math.Max(Math.Max(MathF.Abs(p.Y) + 1.6f * MathF.Abs(p.Z) - broad, Math.Abs(p.X + 3) - 7), notch);
        float guard = Box(p, new(4.2f + .25f * p.Y * p.Y, 0, 0), new(.3f, 1.3f, .6f)) - .1f; // it is bent towards the hand
        float ring = new Vector2(new Vector2(p.X - 8.9f, p.Y).Length() - .6f, p.Z).Length() - .22f;
        return Union(blade, .8f * guard, Capsule(p, new(4.2f, 0, 0), .46f, new(8.1f, 0, 0), .38f), ring);
    }

    static readonly Vector3[] horn = [new(.7f, 1, 0), new(2.2f, 1.15f, .2f), new(3.8f, .95f, .4f), new(5.3f, .9f, .5f), new(6.6f, 1.25f, .4f),
        new(7.6f, 2.1f, .2f)];

    /// <summary>The skull of an ox as large as an arena.</summary>
    static float Ox(Vector3 p)
    {
        var q = p with { X = Math.Abs(p.X) };
        float head = SmoothUnion(Ellipsoid(p, new(0, .35f, 0), new(1.6f, 1.2f, 1)), Capsule(p, new(0, -.3f, .2f), .95f, new(0, -2, .5f), .66f), .5f);
        head = SmoothDifference(head, Capsule(q, new(.86f, -.3f, .9f), .34f, new(1.4f, -.1f, .6f), .38f), .05f); // eyes
        head = SmoothDifference(head, Capsule(q, new(.2f, -1.2f, 1.2f), .12f, new(.34f, -2, 1.1f), .24f), .05f);
        for (int i = 0; i + 1 < horn.Length; i++) head = SmoothUnion(head, Capsule(q, horn[i], .62f - .12f * i, horn[i + 1], .5f - .12f * i), .25f);
        return head;
    }

    /// <summary>
    /// Returns the distance from <paramref name="p"/> to the skull of a giant, negative inside. The skull faces the viewer and
    /// has no jaw.
    /// </summary>
    public static float Skull(Vector3 p)
    {
        var q = p with { X = Math.Abs(p.X) };
        float head = SmoothUnion(Ellipsoid(p, new(0, .7f, -.8f), new(1.4f, 1.3f, 1.8f)), Ellipsoid(p, new(0, .6f, .1f), new(1.25f, 1, 1)), .4f);
        head = SmoothUnion(head, Ellipsoid(p, new(0, -.75f, .3f), new(.7f, .6f, .7f)), .3f); // above his teeth
        head = SmoothUnion(head, Capsule(q, new(.6f, -.5f, .75f), .22f, new(1.15f, -.25f, .3f), .2f), .2f); // cheekbones
        head = SmoothUnion(head, Capsule(q, new(.12f, .32f, 1.05f), .16f, new(1.05f, .3f, .65f), .16f), .2f); // brow
        head = SmoothDifference(head, Ellipsoid(q, new(.54f, -.07f, 1.15f), new(.42f, .37f, .9f)), .08f);
        head = SmoothDifference(head, Capsule(q, new(.03f, -.4f, 1.2f), .08f, new(.13f, -.72f, 1.1f), .15f), .05f);
        for (int i = 0; i < 4; i++)
        {
            float turn = .17f + .32f * i;
            var root = new Vector3(.62f * MathF.Sin(turn), -1.1f, .28f + .7f * MathF.Cos(turn));
            head = Union(head, Capsule(q, root, .12f, root - new Vector3(0, .36f, .02f), .1f));
        }
        return head;
    }
}
