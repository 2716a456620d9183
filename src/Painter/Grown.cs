namespace Vorlane.Painter;

/// What was built of wood, and did not stop growing.
static class Grown
{
    static readonly Brush Lit = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 9, Wobble = .08f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Dry = .1f, Bristle = 7, Wobble = .1f };

    static readonly Brush Bark = new() { Rim = 0, Falls = true, Soft = .05f, Bristle = 10, Wobble = .15f };

    const float Floor = 980; // of the house, by now

    public static readonly Painting[] All = [new("grown-tree", Tree), new("grown-house", House)];

    /// An old trunk that has wound itself up towards the light: bare paper, one wet side, and between them what a dry brush left.
    /// Whatever was sawn off it left a hollow.
    static PropCanvas Tree()
    {
        var paper = new PropCanvas(2100, 2500, 90, 40);
        foreach (var (from, reach, half) in (ReadOnlySpan<(float, float, float)>)[(90, 640, 70), (-100, -780, 84)]) Spread(paper, from, reach, half);
        Dab[] trunk = [(-40, -90, 300), (-50, 120, 240), (-10, 480, 188), (50, 980, 165), (20, 1500, 172), (-50, 2050, 158), (-20, 2560, 164)];
        paper.Stroke(trunk, Lit with { Ink = .07f, Soft = .01f, Wobble = .03f });
        Along(-.62f, .4f, Shade with { Dry = .35f, DryStart = .1f, Bristle = 8, Wobble = .08f });
        Along(-.08f, .3f, Bark with { Ink = 1.3f, DryStart = .5f, Dry = .75f });
        Along(.62f, .16f, Bark with { Ink = .7f, DryStart = .8f, Dry = .5f, Seed = 4 });
        foreach (var (x, y, length, half) in (ReadOnlySpan<(float, float, float, float)>)[(-60, 560, 420, 22), (20, 1020, 330, 16),
            (-70, 1180, 560, 26), (60, 1780, 260, 14), (-80, 1930, 430, 24)]) // where the bark has split
            paper.Stroke([(x, y, 4), (x + length * .08f, y + length * .3f, half), (x + length * .26f, y + length, 1)],
                Bark with { Ink = 2.4f, Dry = .5f, Bristle = 5, Seed = y });
        Hollow(paper, 74, 1560, 1);
        Hollow(paper, 20, 2240, .7f);
        foreach (var (from, reach, half) in (ReadOnlySpan<(float, float, float)>)[(-150, -400, 74), (120, 330, 70)]) Spread(paper, from, reach, half);
        return paper;

        void Along(float across, float broad, Brush brush) =>
            paper.Stroke([.. trunk.Select(dab => (dab.X + across * dab.Half, dab.Y, broad * dab.Half))], brush);
    }

    /// A root that leaves a trunk without a border, and has its shade below.
    static void Spread(PropCanvas paper, float from, float reach, float half)
    {
        Dab[] root = [(from, 470, half * .3f), (from + reach * .1f, 240, half), (from + reach * .45f, 66, half * .74f), (from + reach, -76, 5)];
        paper.Stroke([.. root.Select(dab => (dab.X - .2f * half, dab.Y - .36f * half, dab.Half * 1.04f))],
            Shade with { DryStart = .8f, Seed = from });
        paper.Stroke([.. root.Select(static dab => (dab.X + 10, dab.Y, dab.Half * .78f))], Lit with { DryStart = .7f, Dry = .3f, Seed = from });
    }

    /// The bark parts before it and meets again below.
    static void Hollow(PropCanvas paper, float x, float y, float size)
    {
        Dab At(float aside, float up, float half) => (x + aside * size, y + up * size, half * size);
        paper.Stroke([At(20, 170, 10), At(40, 40, 46), At(20, -130, 12)], Lit with { Dry = .6f, Seed = x });
        paper.Stroke([At(-14, 96, 4), At(2, 30, 38), At(-8, -40, 30), At(-30, -120, 2)], Shade with { Dry = .5f, Seed = y });
        paper.Stroke([At(-50, 290, 1), At(40, 130, 10), At(78, 10, 15), At(40, -130, 7), At(-10, -280, 1)], Shade with { Dry = .6f, Seed = y + 1 });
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
        wall.Window(210, 1150, 84, 80, 1, lit: true);
        wall.Fill(440, 640, Floor, 1250, Buildings.Wall with { Ink = 2.4f });
        foreach (float x in (ReadOnlySpan<float>)[front, 400, 0]) wall.Stroke([(x, Floor - 50, 27), (x, eaves, 25)], Shade with { Seed = x });
        wall.Stroke([(-70, Floor, 24), (front + 90, Floor - 6, 24)], Shade);
        shaded.Stroke([(-40, Floor, 24), (side + 60, Floor, 20)], Shade);
        Trees.Draw(paper, [(-330, 866, 24), (-450, 850, 23), (-560, 890, 20), (-610, 990, 16), (-590, 1120, 12), (-670, 1230, 8), (-710, 1350, 3)]);
        Trees.Draw(paper, [(-606, 1030, 11), (-700, 1070, 8), (-770, 1050, 3)]);
        foreach (var (x, y, reach) in (ReadOnlySpan<(float, float, float)>)[(-710, 1360, 130), (-560, 1190, 100), (-770, 1070, 90)])
            Pines.Cloud(paper, dice, x, y, reach, near: 2.4f);
        house.Roof(Eaves.Round(front, side, 110, eaves) with { Hole = .66f }, Eaves.Ridge(front, side, 190, ridge), 6);
        return paper;
    }

    /// One post: a crooked trunk, black below the beam and drier the nearer it is to the ground. bend, foot: so far aside it bends, and stands
    /// in the end; roots: how far they reach.
    static void Grow(Turned house, PropCanvas paper, float along, float aside, float half, float bend, float foot, ReadOnlySpan<float> roots)
    {
        var (x, y, _) = house.At(along, aside, Floor);
        float end = x + foot;
        const float ground = 70; // the grass hides what is below it
        Dab[] trunk = [(x, y + 90, half * .8f), (x + bend, y * .72f, half * .86f), (x + bend * .3f, y * .42f, half),
            (end, ground + 160, half * 1.1f), (end, ground, half * .9f)];
        paper.Stroke([.. trunk.Select(static dab => (dab.X + 4, dab.Y, .9f * dab.Half))], Lit with { Seed = x });
        foreach (float reach in roots)
            paper.Stroke([(end + reach * .03f, ground + 240, half * .3f), (end + reach * .2f, ground + 90, half * .66f),
                (end + reach * .6f, ground + 20, half * .4f), (end + reach, ground - 60, half * .1f)],
                Shade with { Dry = .3f, DryStart = .2f, Seed = reach });
        paper.Stroke(trunk, Shade with { Dry = .55f, Bristle = 9, Wobble = .04f, Seed = x });
    }
}
