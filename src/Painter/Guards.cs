using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Cliffs that happen to have a face, and hands: guards who don't look at anybody, sixteen units high. Each of them has lost something else.
static class Guards
{
    public static readonly Painting[] All =
        [new("giant-1", Upright), new("giant-2", Broken), new("giant-3", Aside), new("giant-4", Kneeling), new("giant-5", FromBehind),
            new("giant-head", Fallen), new("giant-feet", Boots), new("giant-gone", Gone),
            new("giant-cliff", Swallowed)];

    /// What each of them who looks at us has below his neck.
    static readonly Boulder[] shoulders = [new(new(-2.4f, 3.5f, 0), new(2.4f, 9, 2.4f), 1), new(new(2.2f, 3, .2f), new(2.5f, 8.4f, 2.3f), 3),
        new(new(0, 2, .8f), new(2.4f, 8.6f, 2.2f), 4)];

    /// His hand has closed round his sword.
    static PropCanvas Upright()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        Piece head = new(Giants.Head, new(0, 10.9f, 1), -1.05f, 0, 1.08f, 8), hand = new(Giants.Fist, new(.5f, 6.9f, 3.2f), 0, 0, 1.3f, 5);
        paper.Hew(p => Any(Boulder.Any(p, shoulders), head.Outside(p), hand.Outside(p), Hilt(p - new Vector3(.5f, 9.5f, 3.2f))));
        paper.Stroke([(-95, 1384, 1), (-63, 1365, 6), (-13, 1356, 6), (40, 1371, 1)], FallenGiant.Wet); // lashes
        paper.Stroke([(118, 1365, 1), (146, 1355, 5), (172, 1358, 5), (205, 1376, 1)], FallenGiant.Wet);
        return paper;
    }

    /// From the knob at its end down.
    static float Hilt(Vector3 p) => Any(Box(p, new(0, -.75f, 0), new(.5f, .35f, .45f)), Box(p, new(0, -2.7f, 0), new(.32f, 1.8f, .32f)),
        Box(p, new(0, -4.6f, 0), new(1.5f, .25f, .4f)), Blade(p + new Vector3(0, 4.5f, 0)));

    /// His head was too heavy for him. It has slid down to his hand, and there he holds it.
    static PropCanvas Broken()
    {
        var paper = new PropCanvas(1120, 1760, 20, 46); // as high as if he were whole
        Piece head = new(Giants.Head, new(.5f, 9.2f, 2.2f), -1.15f, 17), hand = new(Giants.Fist, new(-1.9f, 8.3f, 4.2f), 0, -57, 1.2f, 5);
        Boulder[] body = [.. shoulders, new(new(-.5f, 11, 0), new(1.7f, 3.6f, 1.6f), 2)];
        paper.Hew(p => Any(Boulder.Any(p, body), head.Outside(p), hand.Outside(p)));
        paper.Stroke([(31, 1193, 1), (60, 1176, 9), (97, 1156, 9), (140, 1139, 1)], FallenGiant.Wet); // lashes
        return paper;
    }

    /// Along the road, with a glaive that is taller than he.
    static PropCanvas Aside()
    {
        var paper = new PropCanvas(1060, 1900, 20, 45);
        Piece head = new(Giants.Head, new(-.7f, 10.8f, 0), -.35f, 0, 1.2f, 8), hand = new(Giants.Fist, new(3.48f, 8.2f, 1.9f), 0, 0, 1.12f, 5);
        Boulder[] body = [new(new(-1.3f, 3, 0), new(3, 9.6f, 2.6f), 1), new(new(.2f, 2, .9f), new(2.2f, 7.6f, 1.9f), 3)];
        paper.Hew(p => Any(Boulder.Any(p, body), head.Outside(p), hand.Outside(p), Glaive(p - new Vector3(3.48f, 14.2f, 1.9f))));
        return paper;
    }

    /// From where its blade begins. A piece of its edge is gone.
    static float Glaive(Vector3 p)
    {
        var q = p with { Z = 0 };
        float blade = Math.Max(Vector3.Distance(q, new(-1.6f, 1.8f, 0)) - 2.9f, 3.6f - Vector3.Distance(q, new(-3.8f, 2.1f, 0)));
        blade = .7f * (MathF.Abs(p.Z) + blade); // thickest between its edges
        return Any(Every(blade, .5f - Vector3.Distance(q, new(1.4f, 2.6f, 0)), -p.Y), Rod(p, new(0, -16, 0), .25f, Vector3.Zero, .25f));
    }

    /// His head is bent over his sword. Nobody has told him to rise, and by now a pine grows on his back.
    static PropCanvas Kneeling()
    {
        var paper = new PropCanvas(1240, 1760, 20, 46); // as high as if he stood: all guards are of one size
        Piece head = new(Giants.Head, new(-.4f, 8.1f, .4f), -.35f, 32, 1.1f, 8), hand = new(Giants.Fist, new(3.8f, 4.6f, 2), 0, 0, 1.25f, 5);
        Boulder[] body = [new(new(-1.4f, 2, 0), new(3.2f, 8, 2.6f), 1), new(new(1.6f, 1, 1), new(2.6f, 6, 2), 3)];
        paper.Hew(p => Any(Boulder.Any(p, body), head.Outside(p), hand.Outside(p), Hilt(p - new Vector3(3.8f, 7.1f, 2))));
        Pines.OnRock(paper, new(5), -345, 740, -230);
        return paper;
    }

    /// Turned to what lies behind the picture, his sword across his back. One blow has taken his right arm.
    static PropCanvas FromBehind()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46);
        Piece head = new(Giants.Rock, new(0, 10.2f, 0), 1.9f), sword = new(Sheathed, new(1.9f, 11, 3.7f), 0, 32, 1.1f, 9);
        paper.Hew(p => Any(Cut(Boulder.Any(p, shoulders), p - new Vector3(2.2f, 8, 0), new(1, .4f, 0), 0), head.Outside(p), sword.Outside(p)));
        return paper;
    }

    static float Sheathed(Vector3 p) => Any(Math.Max(Blade(p), -7 - p.Y), Box(p, Vector3.Zero, new(1.3f, .22f, .5f)),
        Rod(p, Vector3.Zero, .34f, new(0, 2.4f, 0), .4f));

    /// It hangs down from here, and has a ridge.
    static float Blade(Vector3 p) => Math.Max(.7f * MathF.Abs(p.X) + .7f * MathF.Abs(p.Z) - .45f, p.Y);

    /// Of one that fell long ago only the face is left. It stands in the ground up to the chin.
    static PropCanvas Fallen()
    {
        var paper = new PropCanvas(980, 640, 40, 64);
        var head = new Piece(Giants.Head, new(.6f, 1.3f, 0), -1.2f, -12);
        var rest = new Boulder(new(.4f, -.1f, 0), new(4.6f, 6.2f, 9), 5);
        paper.Hew(p => Math.Max(head.Outside(p), rest.Outside(p)));
        paper.Stroke([(-115, 385, 1), (-87, 371, 5), (-45, 365, 5), (7, 376, 1)], FallenGiant.Wet); // lashes
        return paper;
    }

    /// Of another his boots are left, one of them up to the knee.
    static PropCanvas Boots()
    {
        var paper = new PropCanvas(800, 460, 20, 64);
        Piece left = new(static p => Giants.Foot(p, 3.6f), new(-2.2f, 0, 0), -.4f);
        Piece right = new(static p => Giants.Foot(p, 2.2f), new(1.5f, 0, 0), -.2f);
        paper.Hew(p => Any(left.Outside(p), right.Outside(p)));
        return paper;
    }

    /// He has got up and left. Where he had grown to his plinth the rock has broken.
    static PropCanvas Gone()
    {
        var paper = new PropCanvas(1060, 1760, 20, 46); // as high as the others
        Piece plinth = new(Giants.Plinth, new(0, 8.3f, 0), .12f, reach: 14);
        Boulder[] left = [new(new(-2.4f, 8.6f, 0), new(1.9f, 3.6f, 1.8f), 3), new(new(1.9f, 8.2f, 0), new(2.1f, 2.2f, 1.8f), 6)];
        paper.Hew(p => Any(plinth.Outside(p), Boulder.Any(p, left)));
        return paper;
    }

    /// The rock has taken him back up to the cheek. It never had his face.
    static PropCanvas Swallowed()
    {
        var paper = new PropCanvas(1400, 1900, 20, 46);
        var head = new Piece(Giants.Head, new(.3f, 9, 0), -.4f, 0, 1.35f, 8);
        Boulder[] cliff = [new(new(0, 2, -.4f), new(4.6f, 9.5f, 3), 1), new(new(-2.2f, 7, .8f), new(2.2f, 9.4f, 2.4f), 4)];
        paper.Hew(p => Any(head.Outside(p), Boulder.Any(p, cliff)));
        Pines.OnRock(paper, new(5), -350, 1090, -300);
        return paper;
    }
}
