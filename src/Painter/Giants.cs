using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What was cut with care of those who were hewn out of mountains, and what the mountain has kept of them, in clay.
static class Giants
{
    /// He looks along x, and sleeps.
    static float Face(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) }; // both his sides are alike
        return Every(Any(With(FallenGiant.Sleeper(p), Cheek(q), .15f), Lid(q)), -1.4f - p.Y);
    }

    /// It hangs over a little: on the side that is turned from the light it lies in one shadow with all the rest.
    static float Cheek(Vector3 p) => Every(Past(p, new(.88f, 1.75f, .7f), new(1, -.15f, .5f)), p.Y - 2.2f, .9f - p.Y, .25f - p.Z, p.Z - 1.2f, -p.X);

    /// Lowest in its middle, and over a dark line.
    static float Lid(Vector3 p)
    {
        float aside = MathF.Abs(p.Z - .7f);
        return .8f * Every(Past(p, new(.98f, 2.4f, .62f), new(1, -.1f, .25f)), 2.3f + .28f * aside - p.Y + .2f * (p.X - 1.06f),
            aside - .6f, p.Y - 3, -p.X);
    }

    static readonly Boulder crown = new(new(-.1f, 4.4f, .1f), new(2.1f, 1.5f, 2.4f), 1),
        left = new(new(-1.3f, .5f, -1), new(2, 4.9f, 2.1f), 4), right = new(new(-1.8f, .8f, .8f), new(2, 4.6f, 2.1f), 2);

    /// It has come out of the rock as far as its ears.
    public static float Head(Vector3 p) => Any(1.25f * Face((p + new Vector3(0, .4f, 0)) / 1.25f), Rock(p));

    /// What lies behind a head, and hangs over its brow.
    public static float Rock(Vector3 p)
    {
        float over = Math.Max(crown.Outside(p), 3.5f + .1f * p.Z + .1f * MathF.Abs(p.Z) - p.Y);
        return Boulder.Cracked(Any(over, left.Outside(p), right.Outside(p)), p);
    }

    /// Round a shaft that stands at its origin, the thumb across it: four ledges that split off a block. The arm comes from the left.
    public static float Fist(Vector3 p)
    {
        float hand = Any(Ledge(p, Vector3.UnitZ, (new(-4, -1.5f, -1.6f), 1.1f, .8f), (new(-1, -.05f, -.1f), .85f, .55f)),
            Ledge(p, Vector3.UnitZ, (new(-1.3f, 0, -.1f), 1.05f, .35f), (new(.7f, 0, -.25f), 1.1f, .3f)));
        for (int i = 0; i < 4; i++)
        {
            float y = .74f - i * .55f, far = i switch { 0 => .85f, 1 => 1.05f, 2 => .85f, _ => .5f }, broad = .27f - .02f * i;
            hand = Any(hand, Ledge(p, new(.3f, .2f, 1), (new(far + .1f, y + .1f, -.4f), broad, .3f), (new(far - .15f, y + .08f, .5f), broad, .27f),
                (new(-.15f + .1f * i, y - .02f, .72f), broad - .02f, .24f), (new(-1 + .15f * i, y - .22f, .4f), broad - .05f, .2f)));
        }
        return Any(hand, Ledge(p, new(0, .4f, 1),
            (new(-1.6f, .4f, .3f), .42f, .4f), (new(-.55f, 1.15f, .7f), .32f, .3f), (new(.65f, .88f, .85f), .2f, .2f)));
    }

    /// He took the rest of the leg along: so much of it is left.
    public static float Foot(Vector3 p, float height)
    {
        float foot = With(Rod(p, new(0, .5f, 0), .75f, new(0, 4, 0), .95f), Ball(p, new(.9f, .4f, 0), new(1.3f, .75f, .8f)), .5f);
        float broken = p.Y - height - .6f * p.X + .6f * MathF.Abs(MathF.Sin(2.6f * p.X + height)) + .5f * MathF.Abs(MathF.Sin(2.1f * p.Z));
        return Math.Max(Boulder.Cracked(foot, p, .2f), Math.Max(broken, -p.Y));
    }

    /// What somebody stood on.
    public static float Plinth(Vector3 p) =>
        Boulder.Cracked(Any(Box(p, new(0, -.5f, 0), new(4, .5f, 3)), Box(p, new(0, -6, 0), new(3.5f, 6, 2.6f))), p, .2f);

    /// No hand cut it quite smooth.
    public static float Rough(Vector3 p) => .15f * (Noise.At(p.Y * .9f + p.Z * .4f + 3, p.X * .8f - p.Z * 1.1f) - .5f);
}
