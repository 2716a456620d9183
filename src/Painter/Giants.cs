using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What was cut with care of those who were hewn out of mountains, in clay.
static class Giants
{
    /// He looks along x, with closed eyes. From the chin to the brow he measures three.
    public static float Face(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float head = With(Ball(p, new(-.2f, 3, 0), new(1.7f, 2.1f, 1.6f)), Ball(p, new(.3f, 1.1f, 0), new(1.2f, 1.35f, 1.15f)), .7f);
        head = With(head, Ball(q, new(.7f, 1.95f, .8f), new(.6f, .45f, .45f)), .8f); // cheekbones
        head = With(head, Rod(q, new(1.4f, 3.1f, .1f), .3f, new(.85f, 3.1f, 1.2f), .26f), .2f); // brow
        head = Without(head, Ball(q, new(1.7f, 2.62f, .72f), new(.75f, .32f, .56f)), .1f);
        head = With(head, Ball(q, new(.94f, 2.42f, .68f), new(.34f, .3f, .46f)), .04f); // lids
        head = Without(head, Ball(q, new(1.3f, 2.27f, .68f), new(.3f, .09f, .5f)), .04f);
        head = With(head, Rod(p, new(1.4f, 2.85f, 0), .15f, new(2, 1.85f, 0), .26f), .12f);
        head = With(head, Ball(q, new(1.6f, 1.75f, .25f), new(.28f, .2f, .2f)), .1f);
        head = With(head, Ball(p, new(1.35f, 1.22f, 0), new(.36f, .15f, .58f)), .08f); // lips
        head = With(head, Ball(p, new(1.3f, .84f, 0), new(.36f, .16f, .45f)), .08f);
        head = Without(head, Ball(p, new(1.75f, 1.03f, 0), new(.4f, .06f, .7f)), .04f);
        return .8f * (With(head, Ball(p, new(1.1f, .2f, 0), new(.5f, .4f, .55f)), .3f) + Rough(p));
    }

    /// A hand that lies on something, seen from the front.
    public static float Fingers(Vector3 p)
    {
        float hand = Ball(p, new(.08f, .5f, -.3f), new(1.35f, .85f, .7f));
        for (int i = 0; i < 4; i++)
        {
            float x = -.85f + i * .58f, high = i switch { 0 => .3f, 1 => .55f, 2 => .5f, _ => .2f }, aside = (i - 1.5f) * .1f;
            var bent = new Vector3(x + aside, high - .9f, .62f);
            hand = With(hand, Any(Rod(p, new(x, high, .2f), .36f, bent, .3f), Rod(p, bent, .3f, bent + new Vector3(aside, -.6f, -.45f), .2f)), .12f);
        }
        return .8f * (hand + Rough(p));
    }

    public static float Fist(Vector3 p) => With(Fingers(p), Rod(p, new(-.95f, -.9f, .3f), .28f, new(.25f, -1.25f, .6f), .24f), .06f);

    /// Upright and half closed, from its back. Two fingers are broken, and the wrist has cracked.
    public static float OpenHand(Vector3 p)
    {
        float hand = With(Box(p, new(0, 2.9f, 0), new(1.1f, 1.1f, .2f)) - .45f, Bone(p, new(.1f, 1.4f, -.3f), .9f, new(.2f, -1, -.3f), 1.1f), .3f);
        for (int i = 0; i < 4; i++)
        {
            float aside = (i - 1.3f) * .2f, length = i switch { 0 => 1.2f, 1 => 1.55f, 2 => 1.6f, _ => 1.4f };
            var knuckle = new Vector3(-1.25f + i * .84f, 4.15f - .12f * i * i + .32f * i, .2f);
            var (middle, last) = (knuckle + new Vector3(aside, length, -.1f), knuckle + new Vector3(1.6f * aside, 1.75f * length, -.7f));
            float finger = Any(Finger(p, knuckle, .52f, middle, .46f), Finger(p, middle, .46f, last, .4f));
            if (i == 1) finger = Cut(finger, p - middle, new(.5f, 1, .2f), .35f);
            else if (i != 3) finger = Any(finger, Finger(p, last, .4f, last + new Vector3(.5f * aside, .4f * length, -.8f), .3f));
            finger = Any(finger, Bone(p, knuckle + new Vector3(0, .1f, .06f), .54f, new(.6f * knuckle.X, 1, .1f), .3f)); // sinks into its back
            hand = With(hand, finger, .1f);
        }
        Vector3 root = new(1.2f, 2.2f, -.2f), thumb = new(2.4f, 3.3f, -.1f);
        hand = With(hand, Any(Finger(p, root, .6f, thumb, .5f), Finger(p, thumb, .5f, thumb + new Vector3(.35f, 1.3f, -.3f), .34f)), .2f);
        float crack = .09f - Math.Abs(p.Y - .9f - .5f * p.X - GreatSwords.Jagged(.7f * p.X));
        return .7f * (Math.Max(hand, crack) + .4f * Rough(p));
    }

    /// Thick at its joints.
    static float Finger(Vector3 p, Vector3 from, float thick, Vector3 to, float end) =>
        Any(Bone(p, from, thick, Vector3.Lerp(from, to, .55f), .8f * end), Bone(p, Vector3.Lerp(from, to, .45f), .8f * thick, to, end));

    /// Hewn with four sides, from one place to another.
    static float Bone(Vector3 p, Vector3 from, float thick, Vector3 to, float end)
    {
        var along = to - from;
        float part = Math.Clamp(Vector3.Dot(p - from, along) / along.LengthSquared(), 0, 1);
        var away = p - from - part * along;
        away *= away;
        return MathF.Sqrt(MathF.Sqrt(Vector3.Dot(away, away))) - float.Lerp(thick, end, part);
    }

    /// He took the rest of the leg along: so much of it is left.
    public static float Foot(Vector3 p, float height)
    {
        float foot = With(Rod(p, new(0, .5f, 0), .75f, new(0, 4, 0), .95f), Ball(p, new(.9f, .4f, 0), new(1.3f, .75f, .8f)), .5f);
        float broken = p.Y - height - .6f * p.X + .6f * MathF.Abs(MathF.Sin(2.6f * p.X + height)) + .5f * MathF.Abs(MathF.Sin(2.1f * p.Z));
        return .7f * (Math.Max(foot, Math.Max(broken, -p.Y)) + Rough(p));
    }

    /// What somebody stood on.
    public static float Plinth(Vector3 p) =>
        .7f * (Any(Box(p, new(0, -.5f, 0), new(4, .5f, 3)), Box(p, new(0, -6, 0), new(3.5f, 6, 2.6f))) + Rough(p));

    static float Rough(Vector3 p) => .15f * (Noise.At(p.Y * .9f + p.Z * .4f + 3, p.X * .8f - p.Z * 1.1f) - .5f);
}
