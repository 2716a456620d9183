using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What was cut with care of those who were hewn out of mountains, and what the mountain has kept of them, in clay.
static class Giants
{
    /// He looks along x, with closed eyes. From the chin to the brow he measures three.
    static float Face(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float head = With(Ball(p, new(-.2f, 3, 0), new(1.75f, 2.1f, 1.7f)), Ball(p, new(.2f, 1.15f, 0), new(1.25f, 1.5f, 1.3f)), .7f);
        head = With(head, Ball(q, new(.7f, 1.95f, .95f), new(.5f, .4f, .42f)), .7f); // cheekbones
        head = With(head, Rod(q, new(1.45f, 3, 0), .2f, new(.9f, 3.1f, 1.35f), .25f), .3f); // brow
        head = Without(head, Ball(q, new(1.75f, 2.6f, .8f), new(.65f, .3f, .65f)), .12f);
        head = With(head, Ball(q, new(.98f, 2.44f, .7f), new(.36f, .27f, .54f)), .1f); // lids
        Vector3 side = new(1.28f, 2.2f, 1.1f);
        head = Without(head, Any(Rod(q, new(1.5f, 2.2f, .3f), .13f, side, .14f), Rod(q, side, .14f, new(.95f, 2.24f, 1.42f), .1f)), .04f);
        head = With(head, Rod(p, new(1.45f, 2.9f, 0), .18f, new(2, 1.92f, 0), .26f), .15f);
        head = With(head, Ball(q, new(1.5f, 1.84f, .26f), new(.24f, .18f, .18f)), .15f);
        head = Without(head, Rod(q, new(1.55f, 1.68f, .4f), .07f, new(1.22f, 2.02f, .48f), .05f), .04f); // round a nostril
        head = With(head, Ball(p, new(1.3f, 1.22f, 0), new(.36f, .16f, .6f)), .1f); // lips
        head = With(head, Ball(p, new(1.24f, .84f, 0), new(.37f, .18f, .46f)), .1f);
        head = Without(head, Rod(q, new(1.75f, 1.05f, 0), .11f, new(1.17f, .98f, .82f), .09f), .05f);
        return With(head, Ball(p, new(1.1f, .2f, 0), new(.48f, .42f, .6f)), .3f) + Rough(p);
    }

    static readonly Boulder beard = new(new(.5f, -1.1f, 0), new(1, 2, 1.25f), 3), crown = new(new(-.1f, 4.6f, .1f), new(2.2f, 2, 2.5f), 1),
        left = new(new(-1.3f, .5f, -1), new(2, 5.6f, 2.1f), 4), right = new(new(-1.3f, 1, .8f), new(2, 5.5f, 2.1f), 2);

    /// It has come out of the rock as far as its ears.
    public static float Head(Vector3 p) => Any(With(Face(p), Boulder.Any(p, beard), .3f), Rock(p));

    /// What lies behind a head, and hangs over its brow.
    public static float Rock(Vector3 p)
    {
        float over = Math.Max(crown.Outside(p), 3.5f + .1f * p.Z + .15f * MathF.Abs(p.Z) - p.Y);
        return Boulder.Cracked(Any(over, left.Outside(p), right.Outside(p)), p);
    }

    /// A hand that lies on something, seen from the front.
    public static float Fingers(Vector3 p)
    {
        float hand = Ball(p, new(.08f, .5f, -.3f), new(1.35f, .85f, .7f));
        for (int i = 0; i < 4; i++)
        {
            float x = -.9f + i * .64f, high = i switch { 0 => .3f, 1 => .55f, 2 => .5f, _ => .2f }, aside = (i - 1.5f) * .12f;
            var bent = new Vector3(x + aside, high - .9f, .62f);
            float finger = Any(Rod(p, new(x, high, .2f), .33f, bent, .29f), Rod(p, bent, .29f, bent + new Vector3(aside, -.6f, -.45f), .2f));
            float fold = Rod(p, bent + new Vector3(-.05f, .1f, .33f), .08f, bent + new Vector3(.36f, .16f, 0), .08f);
            hand = With(hand, Without(finger, fold, .03f), .05f);
        }
        return hand + Rough(p);
    }

    public static float Fist(Vector3 p) => With(Fingers(p), Rod(p, new(-.95f, -.9f, .3f), .28f, new(.25f, -1.25f, .6f), .24f), .06f);

    /// Upright and half closed, from its back. Two fingers are broken, and the wrist has cracked.
    public static float OpenHand(Vector3 p)
    {
        float hand = With(Box(p, new(0, 2.8f, 0), new(.9f, 1.1f, .1f)) - .5f, Rod(p, new(.1f, 1.4f, -.2f), .95f, new(.3f, -2, -.3f), 1.15f), .5f);
        for (int i = 0; i < 4; i++)
        {
            float aside = (i - 1.2f) * .26f, length = i switch { 0 => 1.15f, 1 => 1.5f, 2 => 1.6f, _ => 1.35f };
            var knuckle = new Vector3(-1.2f + i * .8f, 4 - .12f * i * i + .32f * i, .25f);
            var (middle, last) = (knuckle + new Vector3(aside, length, .1f), knuckle + new Vector3(1.9f * aside, 1.7f * length, -.7f));
            float finger = Any(Finger(p, knuckle, .54f, middle, .48f), Finger(p, middle, .48f, last, .4f));
            if (i == 1) finger = Cut(finger, p - middle, new(.5f, 1, .2f), .35f);
            else if (i != 3) finger = Any(finger, Finger(p, last, .4f, last + new Vector3(.5f * aside, .4f * length, -.8f), .2f));
            finger = With(finger, Rod(p, knuckle, .46f, new(.5f * knuckle.X, 1.4f, .1f), .3f), .1f); // sinks into its back
            hand = With(hand, finger, .25f);
        }
        Vector3 root = new(1.1f, 1.9f, 0), thumb = new(2.3f, 3.2f, .2f);
        hand = With(hand, Any(Finger(p, root, .66f, thumb, .54f), Finger(p, thumb, .54f, thumb + new Vector3(.25f, 1.4f, -.2f), .32f)), .3f);
        float crack = .09f - Math.Abs(p.Y - .6f - .5f * p.X - GreatSwords.Jagged(.7f * p.X));
        return Math.Max(hand, crack) + Rough(p);
    }

    /// Thick at its joints.
    static float Finger(Vector3 p, Vector3 from, float thick, Vector3 to, float end)
    {
        var middle = Vector3.Lerp(from, to, .5f);
        return With(Rod(p, from, thick, middle, .8f * thick), Rod(p, middle, .86f * end, to, end), .1f);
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
