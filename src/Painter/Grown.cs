using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What was built of wood, and did not stop growing.
static class Grown
{
    static readonly Brush Lit = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 9, Wobble = .08f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Dry = .1f, Bristle = 7, Wobble = .1f };

    const float Floor = 980; // of the house, by now

    public static readonly Painting[] All = [new("grown-tree", Tree), new("grown-house", House)];

    /// An old trunk that has wound itself up towards the light. Whatever was sawn off it left a hollow.
    static PropCanvas Tree()
    {
        var paper = new PropCanvas(2100, 2500, 90, 40);
        paper.Carve(static p =>
        {
            float up = p.Y, aside = .5f * MathF.Sin(up * .27f), round = MathF.Atan2(p.Z, p.X - aside) + .09f * up;
            float bark = .16f * MathF.Sin(7 * round + 1.3f * MathF.Sin(up * .5f)) + .1f * MathF.Sin(17 * round + up * .3f);
            float trunk = new Vector2(p.X - aside, p.Z).Length() - 1.8f - 2.2f * MathF.Exp(-.32f * Math.Max(up, 0)) + bark;
            foreach (var (x, z, thick) in (ReadOnlySpan<(float, float, float)>)
                [(-10, 1, 1.2f), (-5.5f, 4, 1.3f), (1, 6, 1.4f), (6, 4, 1.3f), (10, 0, 1.1f)]) // roots
                trunk = With(trunk, Rod(p, new(x * .12f, 4.6f, z * .12f), thick, new(x, -1, z), .2f) + .5f * bark, 1.6f);
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(.5f, 15.6f, .75f), (.9f, 21.8f, .5f), (-.9f, 10, .45f)])
            {
                float knot = Ball(p, new(x, y, 1.9f), new(size * 1.5f, size * 1.9f, size));
                trunk = Without(With(trunk, knot, .8f), Ball(p, new(x, y, 2.5f), new(size * .7f, size, 1.1f)), .2f);
            }
            return trunk * .6f;
        }, 0);
        return paper;
    }

    /// Its upper side is in the light.
    static void Root(PropCanvas paper, Dab[] line)
    {
        paper.Stroke(line, Shade with { Dry = .2f, Seed = line[0].X });
        paper.Stroke([.. line.Select(static dab => (dab.X + .25f * dab.Half, dab.Y + .4f * dab.Half, .55f * dab.Half))],
            Lit with { Dry = .7f, Seed = line[0].X });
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
        wall.Fill(0, front, Floor, 1330, // loam
            Buildings.Wall with { Ink = .5f, Cover = 0, Soft = .2f, DryStart = 0, Dry = 1, Bristle = 16, Seed = 7 });
        wall.Window(210, 1150, 84, 80, 1, lit: true);
        wall.Fill(440, 640, Floor, 1250, Buildings.Wall with { Ink = 2.4f });
        foreach (float x in (ReadOnlySpan<float>)[front, 400, 0]) wall.Stroke([(x, Floor - 50, 27), (x, eaves, 25)], Shade with { Seed = x });
        wall.Stroke([(-70, Floor, 24), (front + 90, Floor - 6, 24)], Shade);
        shaded.Stroke([(-40, Floor, 24), (side + 60, Floor, 20)], Shade);
        Trees.Draw(paper, [(-330, 866, 24), (-450, 850, 23), (-560, 890, 20), (-610, 990, 16), (-590, 1120, 12), (-670, 1230, 8), (-710, 1350, 3)]);
        Trees.Draw(paper, [(-606, 1030, 11), (-700, 1070, 8), (-770, 1050, 3)]);
        foreach (var (x, y, reach) in (ReadOnlySpan<(float, float, float)>)[(-710, 1360, 130), (-560, 1190, 100), (-770, 1070, 90)])
            Pines.Cloud(paper, dice, x, y, reach);
        house.Roof(Eaves.Round(front, side, 110, eaves) with { Hole = .66f }, Eaves.Ridge(front, side, 190, ridge), 6);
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
