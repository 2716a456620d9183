using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// A giant who fell, and of whom the earth has left a head to be seen.
static class FallenGiant
{
    public static readonly Painting[] All = [new("giant-face", Face)];

    public static readonly Brush Wet = new() { Ink = 1.6f, Falls = true, Rim = 0, Soft = .04f, DryStart = .1f, Dry = .4f, Bristle = 8, Wobble = .1f };

    /// He sleeps. What was above his forehead has broken off, and what is left of it has cracked.
    static PropCanvas Face()
    {
        var paper = new PropCanvas(1400, 760, 20, 60);
        var head = new Piece(Sleeper, new(2.4f, 1.7f, 0), -.3f, -8, 1.2f, 8);
        Boulder nape = new(new(-1.7f, -.6f, 0), new(2.6f, 6.6f, 3.2f), 4), shoulder = new(new(-3.2f, -.6f, 0), new(3.6f, 4.6f, 2.8f), 2);
        paper.Hew(p => Any(head.Outside(p), Boulder.Cracked(Any(nape.Outside(p), shoulder.Outside(p)), p, .25f)));
        paper.Stroke([(280, 464, 1), (262, 446, 5), (226, 438, 7), (196, 448, 5), (172, 466, 1)], Wet); // lashes
        var grey = Wet with { Ink = .5f, Dry = .5f };
        paper.Fill([(-190, 600), (-190, 800), (300, 800), (256, 668), (168, 656), (160, 688), (46, 674)], grey, new(-1, -.35f)); // where it broke
        paper.Fill([(146, 745), (174, 745), (160, 676), (170, 634), (136, 590), (142, 540), (122, 594), (152, 638), (142, 680)], Wet); // the crack
        // The sky behind his forehead may be as pale as that is.
        paper.Stroke([(250, 697, 6), (287, 643, 6), (312, 593, 4), (333, 543, 6), (344, 512, 5), (375, 468, 4), (404, 428, 1)], Wet with { Ink = 1 });
        return paper;
    }

    /// He looks along x. From the chin to the brow he measures three.
    public static float Sleeper(Vector3 p)
    {
        var q = p with { Z = Math.Abs(p.Z) };
        float head = With(Ball(p, new(-1.3f, 3.1f, 0), new(2.35f, 2.4f, 1.7f)), Ball(p, new(-.2f, 1.1f, 0), new(1.2f, 1.4f, 1.2f)), .7f);
        head = With(head, Rod(p, new(-.9f, 0, 0), 1, new(-1.9f, -4, 0), 1.5f), .3f); // neck
        head = With(head, Ball(q, new(.3f, 1.75f, .8f), new(.5f, .4f, .4f)), .6f); // cheekbones
        head = With(head, Ball(p, new(.4f, 1.1f, 0), new(.72f, .8f, .7f)), .4f); // round the mouth
        head = With(head, Rod(q, new(.95f, 3.05f, 0), .2f, new(.2f, 3.1f, 1.3f), .12f), .35f); // brow
        head = Without(head, Ball(q, new(1.2f, 2.6f, .95f), new(.65f, .32f, .62f)), .2f);
        head = With(head, Ball(q, new(.46f, 2.47f, .8f), new(.48f, .3f, .6f)), .1f); // lids
        float ridge = Rod(p, new(.94f, 2.85f, 0), .19f, new(1.5f, 1.84f, 0), .23f);
        head = With(head, Any(ridge, Rod(p, new(.7f, 2.6f, 0), .28f, new(1.15f, 1.88f, 0), .32f)), .18f); // nose
        head = With(head, Ball(q, new(1.15f, 1.74f, .28f), new(.28f, .19f, .19f)), .12f);
        head = With(head, Ball(p, new(.98f, 1.17f, 0), new(.4f, .17f, .62f)), .08f); // lips
        head = With(head, Ball(p, new(.93f, .83f, 0), new(.39f, .18f, .52f)), .08f);
        head = Without(head, Rod(q, new(1.45f, 1, 0), .07f, new(.75f, .95f, .8f), .06f), .04f);
        head = With(head, Ball(p, new(.76f, .2f, 0), new(.48f, .42f, .6f)), .25f); // chin
        return Broken(head, p) + Giants.Rough(p);
    }

    /// Along two planes, with a notch where the crack begins.
    static float Broken(float head, Vector3 p)
    {
        float notch = MathF.Abs(p.X + .3f - .2f * (p.Y - 4)) - .22f * (p.Y - 3.8f);
        return Math.Max(Cut(Cut(head, p, new(-.2f, 1, .2f), 4.6f), p, new(-.9f, .8f, .9f), 3.5f), -notch);
    }
}
