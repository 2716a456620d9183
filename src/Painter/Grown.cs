namespace Vorlane.Painter;

/// What was built of wood, and did not stop growing.
static class Grown
{
    static readonly Brush Lit = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 9, Wobble = .08f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Dry = .1f, Bristle = 7, Wobble = .1f };
    static readonly Brush Line = new() { Ink = 2.3f, Rim = 0, Soft = .06f, Dry = .6f, Bristle = 4, Wobble = .2f };

    const float Floor = 980; // of the house, by now

    public static readonly Painting[] All = [new("grown-tree", Tree), new("grown-house", House)];

    /// An old trunk: one side of it is shade, which runs out into its roots.
    static PropCanvas Tree()
    {
        var paper = new PropCanvas(2100, 2500, 90, 40);
        Root(paper, [(-120, 1050, 60), (-260, 560, 110), (-470, 220, 92), (-760, 90, 56), (-1030, -60, 3)]);
        Root(paper, [(130, 980, 60), (280, 520, 106), (500, 210, 90), (780, 100, 54), (1030, -60, 3)]);
        paper.Stroke([(-30, 2560, 205), (20, 2100, 190), (-30, 1600, 186), (20, 1100, 200), (0, 650, 250), (0, 250, 320), (0, 60, 360)], Lit);
        paper.Stroke([(-150, 2560, 90), (-96, 2100, 84), (-140, 1600, 80), (-100, 1100, 96), (-140, 650, 116), (-210, 250, 130), (-270, -20, 110),
            (-370, -90, 20)], Shade);
        Root(paper, [(130, 900, 3), (160, 640, 40), (190, 400, 84), (290, 130, 88), (450, 0, 50), (560, -80, 5)]);
        Root(paper, [(0, 860, 3), (-6, 620, 44), (10, 380, 86), (70, 110, 84), (180, -80, 12)]);
        foreach (var (x, y, length, half) in
            (ReadOnlySpan<(float, float, float, float)>)[(-40, 2450, 800, 36), (-70, 1750, 560, 40), (-20, 1240, 760, 42)])
            paper.Stroke([(x, y, half * .3f), (x + 8, y - length * .3f, half), (x + 20, y - length * .7f, half * .8f),
                (x + 26, y - length, half * .4f)], Shade with { Dry = .85f, Seed = y }); // here and there it runs dry towards the light
        Knot(paper, 70, 1540, 58);
        Knot(paper, 96, 2180, 36);
        return paper;
    }

    /// Its upper side is in the light.
    static void Root(PropCanvas paper, Dab[] line)
    {
        paper.Stroke(line, Shade with { Dry = .2f, Seed = line[0].X });
        paper.Stroke([.. line.Select(static dab => (dab.X + .25f * dab.Half, dab.Y + .4f * dab.Half, .55f * dab.Half))],
            Lit with { Dry = .7f, Seed = line[0].X });
    }

    /// A limb was sawn off here, and the bark has flowed round the place ever since.
    static void Knot(PropCanvas paper, float x, float y, float half)
    {
        var place = new Aslant(paper, new(x, y), 0, half);
        place.Stroke([(-.3f, .9f, .3f), (0, 0, .7f), (.3f, -.7f, .2f)], Shade with { Seed = y });
        place.Stroke([(-.9f, 7, .03f), (-1.2f, 2, .12f), (-1.4f, -.2f, .22f), (-.3f, -2, .26f), (.5f, -5, .12f), (.2f, -9, .02f)],
            Line with { Seed = y });
        place.Stroke([(.2f, 5, .02f), (.6f, 1.8f, .14f), (1.3f, .2f, .16f), (1.2f, -2.4f, .03f)], Line with { Seed = y });
    }

    /// Its posts have carried it up, and one of its beams has put forth a bough.
    static PropCanvas House()
    {
        const float front = 820, side = 620, eaves = 1410, ridge = 1830;
        var (dice, paper) = (new Dice(61), new PropCanvas(1900, 2000, 90, 40));
        var house = new Turned(paper, 330);
        Grow(house, paper, front, side, 40, 30, -20, [-120, 130]);
        Grow(house, paper, 0, side, 46, 40, 60, [210, 90]);
        Grow(house, paper, front, 0, 58, -60, -80, [-300, -140, 170]);
        Grow(house, paper, 0, 0, 72, 50, 0, [-260, 130, 290]);
        var (wall, shaded) = (house.Front(), house.Side());
        shaded.Fill(0, side, Floor, eaves, Buildings.Wall with { Ink = 2.2f });
        wall.Fill(0, front, Floor, eaves, Buildings.Wall with { Ink = .12f });
        wall.Window(210, 1130, 120, 110, 1, lit: true);
        wall.Fill(440, 640, Floor, 1250, Buildings.Wall with { Ink = 2.4f });
        foreach (float x in (ReadOnlySpan<float>)[front, 400, 0]) wall.Stroke([(x, Floor - 50, 27), (x, eaves, 25)], Shade with { Seed = x });
        wall.Stroke([(-70, Floor, 24), (front + 90, Floor - 6, 24)], Shade);
        shaded.Stroke([(-40, Floor, 24), (side + 60, Floor, 20)], Shade);
        Trees.Draw(paper, [(-330, 866, 24), (-450, 850, 23), (-560, 890, 20), (-610, 990, 16), (-590, 1120, 12), (-670, 1230, 8), (-710, 1350, 3)]);
        Trees.Draw(paper, [(-606, 1030, 11), (-700, 1070, 8), (-770, 1050, 3)]);
        foreach (var (x, y, reach) in (ReadOnlySpan<(float, float, float)>)[(-710, 1360, 130), (-560, 1190, 100), (-770, 1070, 90)])
            Pines.Cloud(paper, dice, x, y, reach);
        house.Roof(new(-110, front + 110, -110, side + 110, eaves, Hole: .66f), new(190, front - 190, side / 2, side / 2, ridge), 6);
        return paper;
    }

    /// One post. bend, foot: so far aside it bends, and stands in the end; roots: how far they reach.
    static void Grow(Turned house, PropCanvas paper, float along, float aside, float half, float bend, float foot, ReadOnlySpan<float> roots)
    {
        var (x, y, _) = house.At(along, aside, Floor);
        float end = x + foot;
        foreach (float reach in roots)
            Root(paper, [(x + foot * .6f, 420, half * .4f), (end + reach * .16f, 230, half * .8f), (end + reach * .5f, 70, half * .6f),
                (end + reach, -60, 3)]);
        Dab[] trunk = [(x, y + 90, half * .72f), (x + bend, y * .72f, half * .8f), (x + bend * .4f, y * .42f, half),
            (end, 150, half * 1.2f), (end, -60, half * .6f)];
        paper.Stroke(trunk, Lit with { Seed = x });
        paper.Stroke([.. trunk.Select(static dab => (dab.X - .42f * dab.Half, dab.Y, .6f * dab.Half))], Shade with { Dry = .3f, Seed = x });
    }
}
