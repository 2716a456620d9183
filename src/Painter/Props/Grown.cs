namespace Vorlane.Painter;

/// <summary>Paints two images for the game's content: a tree, and a house whose timber has gone on growing.</summary>
static class Grown
{
    static readonly Brush Lit = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 9, Wobble = .08f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Dry = .1f, Bristle = 7, Wobble = .1f };

    static readonly Brush Bark = new() { Rim = 0, IsShadow = true, Soft = .05f, Bristle = 10, Wobble = .15f };

    static readonly Brush Limb = Shade with { Dry = .3f };

    static readonly BrushLoad Wet = new(1.4f, .9f, IsShadow: false, Ink: 1.35f);

    const float Floor = 1050; // height to which the house has risen

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("grown-tree", Tree), new("grown-house", House)];

    /// <summary>
    /// An old trunk that has wound itself up towards the light: bare paper, one wet side, and the strokes of a dry brush between them.
    /// Limbs that were sawn off have left hollows.
    /// </summary>
    static WorldCanvas Tree()
    {
        var paper = new WorldCanvas(2100, 2500, 90, 40);
        foreach (var (from, reach, half) in (ReadOnlySpan<(float, float, float)>)[(90, 640, 70), (-100, -780, 84)]) Spread(paper, from, reach, half);
        Dab[] trunk = [(-40, -90, 300), (-50, 120, 240), (-10, 480, 188), (50, 980, 165), (20, 1500, 172), (-50, 2050, 158), (-20, 2560, 164)];
        paper.Stroke(trunk, Lit with { Ink = .07f, Soft = .01f, Wobble = .03f });
        Along(-.62f, .4f, Shade with { Dry = .35f, DryStart = .1f, Bristle = 8, Wobble = .03f });
        Along(-.08f, .3f, Bark with { Ink = 1.3f, DryStart = .5f, Dry = .75f });
        Along(.62f, .16f, Bark with { Ink = .7f, DryStart = .8f, Dry = .5f, Seed = 4 });
        foreach (var (across, bend, half) in (ReadOnlySpan<(float, int, float)>)[(-.16f, 1, 15), (.3f, 2, 11), (.06f, 3, 16), (.5f, 3, 8),
            (-.2f, 4, 13)])
            Split(across, bend, half);
        Knot(paper, 62, 1590, 1);
        Knot(paper, 84, 950, .7f);
        foreach (var (from, reach, half) in (ReadOnlySpan<(float, float, float)>)[(-150, -400, 74), (120, 330, 70)]) Spread(paper, from, reach, half);
        return paper;

        void Along(float across, float broad, Brush brush) =>
            paper.Stroke([.. trunk.Select(dab => (dab.X + across * dab.Half, dab.Y, broad * dab.Half))], brush);

        // Paints a split in the bark, along the grain and over two bends of the trunk.
        void Split(float across, int bend, float half)
        {
            Dab At(int i, float half) => (trunk[i].X + across * trunk[i].Half, trunk[i].Y, half);
            paper.Stroke([At(bend, 2), At(bend + 1, half), At(bend + 2, 1)], Bark with { Ink = 2.2f, Dry = .6f, Bristle = 5, Seed = across });
        }
    }

    /// <summary>Paints a root that merges with the trunk, and its shade below.</summary>
    static void Spread(WorldCanvas paper, float from, float reach, float half)
    {
        Dab[] root = [(from, 470, half * .3f), (from + reach * .1f, 240, half), (from + reach * .45f, 66, half * .74f), (from + reach, -76, 5)];
        paper.Stroke([.. root.Select(dab => (dab.X - .2f * half, dab.Y - .36f * half, dab.Half * 1.04f))],
            Shade with { DryStart = .8f, Seed = from });
        paper.Stroke([.. root.Select(static dab => (dab.X + 10, dab.Y, dab.Half * .78f))], Lit with { DryStart = .7f, Dry = .3f, Seed = from });
    }

    /// <summary>Paints the hollow that a limb has left, with the grain that goes round it.</summary>
    static void Knot(WorldCanvas paper, float x, float y, float size)
    {
        Dab At(float aside, float up, float half) => (x + aside * size, y + up * size, half * size);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < 4; i++)
            {
                float away = 40 + 17 * i, high = 130 + 46 * i;
                paper.Stroke([At(side * 8, high, 1), At(side * away, .42f * high, 7 - i), At(side * (away + 4), -.3f * high, 6 - i),
                    At(side * 10, -high, 1)],
                    Bark with { Ink = 2, DryStart = .2f, Dry = .6f, Bristle = 3, Seed = side * i + y });
            }
        paper.Stroke([At(4, 92, 3), At(-4, 36, 25), At(2, -30, 27), At(-6, -96, 3)], Shade with { Wobble = .3f, Seed = y });
    }

    /// <summary>
    /// A house that its posts have carried up, and one of whose beams has grown a bough. Most of it is roof, which has sunk in the
    /// middle.
    /// </summary>
    static WorldCanvas House()
    {
        var (random, paper) = (new RandomSource(61), new WorldCanvas(1900, 2000, 90, 40));
        Trees.Draw(paper, [(-380, 1030, 24), (-540, 960, 23), (-660, 960, 20), (-730, 1030, 15), (-710, 1120, 10), (-750, 1190, 3)]);
        Pines.Crown(paper, random, (-712, 1110, 9), (-750, 1210, 3), 104, near: 2.2f);
        Pines.Crown(paper, random, (-676, 968, 11), (-640, 1060, 3), 60, near: 2.2f);
        PaintLeg(paper, (-130, Floor), (-215, 900), (-130, 742), 20);
        PaintLeg(paper, (250, Floor), (175, 890), (236, 738), 20);
        PaintRock(paper);
        PaintLeg(paper, (-360, Floor), (-500, 880), (-370, 700), 32);
        PaintLeg(paper, (410, Floor), (550, 890), (410, 706), 32);
        PaintRooms(new(paper.Canvas, paper.Foot + new Vector2(0, Floor / 100), 40));
        return paper;
    }

    /// <summary>
    /// Paints a post that has grown into the leg of a crane: a heavy thigh, a hard knee, a shin that tapers, and three toes that hold
    /// on to the rock. <paramref name="half"/> is half the knee's width.
    /// </summary>
    static void PaintLeg(WorldCanvas paper, (float X, float Y) hip, (float X, float Y) knee, (float X, float Y) foot, float half)
    {
        foreach (var (toe, down) in (ReadOnlySpan<(float, float)>)[(-4.6f, 2.6f), (-1.2f, 2.1f), (3.4f, 1.8f)])
            paper.Stroke([(foot.X, foot.Y + half, .5f * half), (foot.X + .5f * toe * half, foot.Y + .45f * half, .62f * half),
                (foot.X + .85f * toe * half, foot.Y - .5f * half, .42f * half), (foot.X + toe * half, foot.Y - down * half, 2)],
                Limb with { Seed = toe });
        var shin = WorldCanvas.Between((knee.X, knee.Y, 0), (foot.X, foot.Y, 0), .5f);
        paper.Stroke([(knee.X, knee.Y + .8f * half, half), (shin.X, shin.Y, .62f * half), (foot.X, foot.Y, .5f * half)], Limb with { Seed = foot.X });
        var thigh = WorldCanvas.Between((hip.X, hip.Y, 0), (knee.X, knee.Y, 0), .4f);
        paper.Stroke([(hip.X, hip.Y, 1.9f * half), (thigh.X, thigh.Y, 1.8f * half), (knee.X, knee.Y, .8f * half)], Limb with { Seed = hip.X });
    }

    /// <summary>Paints the rock on which the house stands, paler than its feet even on the wet side.</summary>
    static void PaintRock(WorldCanvas paper)
    {
        (float X, float Y)[] corners = [(-660, -250), (-580, 130), (-590, 330), (-500, 420), (-530, 640), (-470, 700), (-330, 724), (-200, 760),
            (-110, 746), (-40, 680), (60, 670), (130, 730), (250, 760), (350, 730), (500, 704), (520, 500), (600, 390), (570, 180), (700, -250)];
        (float X, float Y)[] ridge = [(-200, 760), (-150, 600), (-250, 430), (-160, 250), (-230, -250)];
        new Cliff(paper.Canvas, paper.ToPixels(corners), paper.ToPixels(ridge), 56, 17) { Full = .5f }.Paint();
    }

    /// <summary>Paints the house itself: one lit floor below a roof that is higher than it.</summary>
    static void PaintRooms(WorldCanvas paper)
    {
        const float front = 880, side = 540, eaves = 330;
        var house = new PerspectiveBuilding(paper, -290, 6000, toRight: true, ribbed: true);
        var (wall, floor) = (house.Front(), house.Front(-70));
        house.Side(-70).Fill(-70, side + 40, -44, 12, Buildings.Wall with { Ink = 2.4f, Rim = 0 });
        floor.Fill(-70, front + 70, -44, 12, Buildings.Wall with { Ink = .16f, Rim = 0 });
        floor.Sweep([(-70, -32, 16), (300, -36, 13), (front + 70, -34, 5)], Wet with { Ink = 2.4f, EndCoverage = .4f });
        house.Walls(front, side, 10, eaves);
        wall.Fill(96, 250, 10, 250, Shade with { Soft = .01f, Bristle = 6 }); // the door is open
        wall.Window(450, 176, 76, 66, lit: true);
        wall.Window(730, 176, 66, 60, 1);
        foreach (float x in (ReadOnlySpan<float>)[front, 600, 310, 2])
            wall.Stroke([(x, 4, 13), (x + 4, 150, 10), (x, eaves, 13)], Limb with { Seed = x });
        wall.Stroke([(0, 268, 8), (front * .5f, 264, 6), (front, 268, 5)], Limb);
        var (low, high) = (RoofEdge.Around(front, side, 190, eaves) with { Swing = 120 }, RoofEdge.Ridge(front, side, 130, 850));
        house.Roof(low, high, 9);
        house.DarkRibs(low, high, 9);
    }
}
