using static Vorlane.Painter.Clay;
using static Vorlane.Painter.GreatSwords;

namespace Vorlane.Painter;

/// What lies in the earth below a floor, where only its light is seen: broken, and too large for whoever stands above.
static class Buried
{
    public static readonly Painting[] All =
        [new("buried-sword", Sword), new("buried-skull", Skull), new("buried-ribs", Ribs), new("buried-blocks", Blocks)];

    /// width, height: in hundredths. The form is seen from the front, and its foot is the middle of the lower border.
    static PropCanvas Hewn(float width, float height, Func<Vector3, float> form)
    {
        var paper = new PropCanvas(width, height, 0, 48);
        new Statue(paper, new(paper, default, 0)).Carve(form, 0);
        return paper;
    }

    /// Its blade broke when it fell. The rest of it sinks with its point ahead.
    static PropCanvas Sword() => Hewn(2120, 560, static p =>
    {
        var (hilt, point) = (Lying(p, -3, 3.3f, -5), Lying(p, 5, 2.1f, -15));
        float blade = Math.Max(Blade(hilt, 12), .5f * (hilt.Y - 7.4f + 1.3f * hilt.X + 2 * Jagged(hilt.X)));
        float rest = Math.Max(Blade(point, 5.2f), .5f * (.4f - point.Y + 1.3f * point.X + 2 * Jagged(point.X)));
        return .7f * Any(blade, rest, Hilt(hilt));
    });

    /// Upright, and with a groove along its ridge.
    static float Blade(Vector3 p, float length)
    {
        float half = 1.5f * Math.Min(1, .3f * (length - p.Y)), nick = .16f * Jagged(.8f * p.Y) + .1f * Jagged(2.1f * p.Y);
        float groove = Rod(p, new(.1f, 0, 1.45f), .42f, new(.1f, length - 4, 1.45f), .42f);
        return Math.Max(Without(.7f * (Math.Abs(p.X) + 1.1f * Math.Abs(p.Z) + nick - half), groove, .04f), -p.Y);
    }

    /// A place as it is for what stands on this foot and then fell to the right, so many degrees short of the ground.
    static Vector3 Lying(Vector3 p, float x, float y, float degrees) =>
        Vector3.Transform(p - new Vector3(x, y, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (90 - degrees) * MathF.PI / 180));

    static float Hilt(Vector3 p)
    {
        var q = p with { X = Math.Abs(p.X) };
        float guard = With(Rod(q, new(0, -.3f, 0), .85f, new(1.5f, -.1f, 0), .6f), Rod(q, new(1.5f, -.1f, 0), .6f, new(2.2f, .9f, 0), .16f), .3f);
        float cord = .16f * MathF.Abs(MathF.Sin(2.6f * p.Y + .9f * p.X));
        float grip = Rod(p, new(0, -1, 0), .75f, new(0, -4.4f, 0), .62f) - cord;
        var ring = p - new Vector3(0, -5.9f, 0);
        float around = new Vector2(new Vector2(ring.X, ring.Y).Length() - 1.05f, ring.Z).Length() - .38f;
        return Any(guard, grip, Math.Max(around, .7f * (-.4f - ring.X - ring.Y))); // a piece of the ring is gone
    }

    /// Of an ox that was as large as an arena. One of its horns broke off, and lies beside it.
    static PropCanvas Skull()
    {
        var turn = Quaternion.Conjugate(Quaternion.CreateFromYawPitchRoll(-1.1f, 0, -.45f));
        return Hewn(2040, 540, p =>
        {
            float horns = Any(Bent(p, (-1.2f, 4, .9f), (-3.4f, 4.1f, .95f), (-5.8f, 3.5f, .72f), (-8, 3.7f, .45f), (-9.4f, 4.9f, .05f)),
                Math.Max(Bent(p, (1, 4.1f, .9f), (3.2f, 4.3f, .95f), (6, 3.9f, .75f)), .6f * (p.X - 4.6f + .5f * p.Y - 2 * Jagged(p.Y))),
                Math.Max(Bent(p, (4.5f, 2.2f, .8f), (7, 1.7f, .62f), (8.7f, 2.2f, .4f), (9.7f, 3.4f, .05f)), .6f * (5.4f - p.X + 2 * Jagged(p.Y))));
            return .7f * With(Ox(Vector3.Transform(p - new Vector3(-.2f, 3.9f, 0), turn)), horns - .08f * MathF.Abs(MathF.Sin(2.3f * p.X)), .25f);
        });
    }

    /// Through these places, and so thick there.
    static float Bent(Vector3 p, params ReadOnlySpan<(float X, float Y, float Thick)> line)
    {
        float bent = float.MaxValue;
        for (int i = 1; i < line.Length; i++)
            bent = Math.Min(bent, Rod(p, new(line[i - 1].X, line[i - 1].Y, 0), line[i - 1].Thick, new(line[i].X, line[i].Y, 0), line[i].Thick));
        return bent;
    }

    /// It looks along x.
    static float Ox(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float skull = With(Ball(p, new(-.2f, 0, 0), new(1.4f, 1.2f, 1.7f)), Rod(p, new(.5f, 0, 0), 1.2f, new(5, -.4f, 0), .72f), .8f);
        skull = With(skull, Rod(q, new(.9f, .4f, 1.5f), .5f, new(3.2f, -.4f, .8f), .35f), .4f);
        skull = Without(skull, Ball(q, new(1.8f, .1f, 1.9f), new(.8f, .8f, .75f)), .1f);
        return Without(skull, Ball(q, new(5.1f, .35f, .36f), new(1.2f, .6f, .25f)), .1f);
    }

    /// A giant on his back.
    static PropCanvas Ribs()
    {
        Quaternion turn = Quaternion.Conjugate(Quaternion.CreateFromYawPitchRoll(-.6f, 0, 0)),
            rolled = Quaternion.Conjugate(Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .6f) * Quaternion.CreateFromYawPitchRoll(-.95f, 0, .1f));
        return Hewn(2040, 540, p => .8f * Any(Chest(Vector3.Transform(p - new Vector3(2.6f, 2.4f, 0), turn)),
            Head(Vector3.Transform(p - new Vector3(-6.6f, 2.8f, 0), rolled))));
    }

    static float Head(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float head = With(Ball(p, new(-.4f, .5f, 0), new(2.1f, 1.75f, 1.6f)), Ball(p, new(.7f, -1.1f, 0), new(1, 1.5f, 1)), .6f);
        head = With(head, Rod(q, new(1.15f, -.85f, .8f), .32f, new(0, -.7f, 1.4f), .25f), .3f); // cheekbones
        head = Without(head, Ball(q, new(1.75f, -.05f, .68f), new(.8f, .55f, .5f)), .08f);
        head = Without(head, Ball(p, new(1.8f, -1.05f, 0), new(.6f, .5f, .26f)), .08f);
        return Without(head, Ball(p, new(1.5f, -1.95f, 0), new(.9f, .07f, 1)), .05f); // between his teeth
    }

    static float Chest(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float bones = Rod(p, new(-6, -2, 0), .5f, new(8, -2.4f, 0), .45f);
        for (int i = 0; i < 5; i++)
        {
            float size = 1 - .02f * (i - 2) * (i - 2);
            float reach = (i, p.Z > 0) switch { (2, true) => 1.5f, (4, true) => 2.1f, (3, false) => 1.2f, _ => 2.75f }; // some are broken
            Vector3 from = default;
            for (int part = 0; part <= 6; part++)
            {
                var (sin, cos) = MathF.SinCos(part / 6f * reach);
                var to = new Vector3(-5 + 2.6f * i + .25f * part, -2.4f * size * cos, 2.8f * size * sin);
                if (part > 0) bones = Math.Min(bones, Rod(q, from, .85f - .08f * part, to, .77f - .08f * part));
                from = to;
            }
        }
        return bones;
    }

    /// Blocks as they were hewn, and left where the sledge broke.
    static PropCanvas Blocks() => Hewn(2040, 560, static p => .6f * Any(Block(p, -8.6f, -4.4f, 2.4f, 5), Block(p, -4, .8f, 2.2f, 5.3f),
        Block(p, 2.4f, 6.4f, 1.9f, 4.6f), Block(p, -6.6f, -1.8f, -.6f, 1.9f), Block(p, -1.2f, 3.4f, -.8f, 1.7f)));

    /// Light lies on its upper side only. None is level any more.
    static float Block(Vector3 p, float left, float right, float low, float high)
    {
        var middle = new Vector3((left + right) / 2, (low + high) / 2, -1);
        float sunk = .12f * MathF.Sin(9 * left), chips = .2f * Jagged(.7f * p.X + low);
        var q = p with { Z = p.Z - .35f * (p.Y - middle.Y), Y = p.Y + .45f * (p.Z - middle.Z) + sunk * (p.X - middle.X) };
        return Box(q, middle, new((right - left) / 2 - .1f, (high - low) / 2 - .1f, 1)) + chips - .1f;
    }
}
