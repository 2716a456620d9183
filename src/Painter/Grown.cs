namespace Vorlane.Painter;

/// A tree, and a house whose timber has gone on growing.
static class Grown
{
    static readonly Brush Lit = new() { Ink = .1f, Cover = 1, Rim = 0, Soft = .03f, Bristle = 9, Wobble = .08f };
    static readonly Brush Shade = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .03f, Dry = .1f, Bristle = 7, Wobble = .1f };

    static readonly Brush Bark = new() { Rim = 0, Falls = true, Soft = .05f, Bristle = 10, Wobble = .15f };

    static readonly Brush Limb = Shade with { Dry = .3f };

    static readonly Load Wet = new(1.4f, .9f, Falls: false, Ink: 1.35f);

    const float Floor = 1050; // of the house, by now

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
        foreach (var (across, bend, half) in (ReadOnlySpan<(float, int, float)>)[(-.16f, 1, 15), (.3f, 2, 11), (.06f, 3, 16), (.5f, 3, 8),
            (-.2f, 4, 13)])
            Split(across, bend, half);
        Knot(paper, 62, 1590, 1);
        Knot(paper, 84, 950, .7f);
        foreach (var (from, reach, half) in (ReadOnlySpan<(float, float, float)>)[(-150, -400, 74), (120, 330, 70)]) Spread(paper, from, reach, half);
        return paper;

        void Along(float across, float broad, Brush brush) =>
            paper.Stroke([.. trunk.Select(dab => (dab.X + across * dab.Half, dab.Y, broad * dab.Half))], brush);

        // The bark has split along the grain, from one bend of the trunk to the next but one.
        void Split(float across, int bend, float half)
        {
            Dab At(int i, float half) => (trunk[i].X + across * trunk[i].Half, trunk[i].Y, half);
            paper.Stroke([At(bend, 2), At(bend + 1, half), At(bend + 2, 1)], Bark with { Ink = 2.2f, Dry = .6f, Bristle = 5, Seed = across });
        }
    }

    /// A root that leaves a trunk without a border, and has its shade below.
    static void Spread(PropCanvas paper, float from, float reach, float half)
    {
        Dab[] root = [(from, 470, half * .3f), (from + reach * .1f, 240, half), (from + reach * .45f, 66, half * .74f), (from + reach, -76, 5)];
        paper.Stroke([.. root.Select(dab => (dab.X - .2f * half, dab.Y - .36f * half, dab.Half * 1.04f))],
            Shade with { DryStart = .8f, Seed = from });
        paper.Stroke([.. root.Select(static dab => (dab.X + 10, dab.Y, dab.Half * .78f))], Lit with { DryStart = .7f, Dry = .3f, Seed = from });
    }

    /// What a limb has left: a hollow, and the bark that has grown round it.
    static void Knot(PropCanvas paper, float x, float y, float size)
    {
        Dab At(float aside, float up, float half) => (x + aside * size, y + up * size, half * size);
        paper.Stroke([At(14, 96, 8), At(16, 40, 46), At(16, -50, 46), At(14, -110, 8)], Lit with { Dry = .5f, Seed = x });
        paper.Stroke([At(-8, 84, 12), At(-4, 24, 38), At(-4, -30, 37), At(-8, -84, 10)], Shade with { Dry = .3f, Seed = y });
        paper.Stroke([At(-6, 150, 1), At(50, 70, 5), At(62, -10, 8), At(44, -90, 6), At(-6, -170, 1)], Shade with { Dry = .7f, Seed = y + 1 });
    }

    /// Its posts have carried it up, and one of its beams has put forth a bough. Most of it is roof, which has sunk in the middle.
    static PropCanvas House()
    {
        var (dice, paper) = (new Dice(61), new PropCanvas(1900, 2000, 90, 40));
        Trees.Draw(paper, [(-380, 1030, 24), (-540, 960, 23), (-660, 960, 20), (-730, 1030, 15), (-710, 1120, 10), (-750, 1190, 3)]);
        Pines.Crown(paper, dice, (-712, 1110, 9), (-750, 1210, 3), 104, near: 2.2f);
        Pines.Crown(paper, dice, (-676, 968, 11), (-640, 1060, 3), 60, near: 2.2f);
        PaintLeg(paper, (-130, Floor), (-215, 900), (-130, 742), 20);
        PaintLeg(paper, (250, Floor), (175, 890), (236, 738), 20);
        PaintRock(paper);
        PaintLeg(paper, (-360, Floor), (-500, 880), (-370, 700), 32);
        PaintLeg(paper, (410, Floor), (550, 890), (410, 706), 32);
        PaintWalls(paper);
        PaintRoof(paper);
        return paper;
    }

    /// As a crane has it: a heavy thigh, a hard knee, a shin that tapers, and three toes that hold on to the rock. half: that of the knee.
    static void PaintLeg(PropCanvas paper, (float X, float Y) hip, (float X, float Y) knee, (float X, float Y) foot, float half)
    {
        foreach (var (toe, down) in (ReadOnlySpan<(float, float)>)[(-4.6f, 2.6f), (-1.2f, 2.1f), (3.4f, 1.8f)])
            paper.Stroke([(foot.X, foot.Y + half, .5f * half), (foot.X + .5f * toe * half, foot.Y + .45f * half, .62f * half),
                (foot.X + .85f * toe * half, foot.Y - .5f * half, .42f * half), (foot.X + toe * half, foot.Y - down * half, 2)],
                Limb with { Seed = toe });
        var shin = PropCanvas.Between((knee.X, knee.Y, 0), (foot.X, foot.Y, 0), .5f);
        paper.Stroke([(knee.X, knee.Y + .8f * half, half), (shin.X, shin.Y, .62f * half), (foot.X, foot.Y, .5f * half)], Limb with { Seed = foot.X });
        var thigh = PropCanvas.Between((hip.X, hip.Y, 0), (knee.X, knee.Y, 0), .4f);
        paper.Stroke([(hip.X, hip.Y, 1.9f * half), (thigh.X, thigh.Y, 1.8f * half), (knee.X, knee.Y, .8f * half)], Limb with { Seed = hip.X });
    }

    /// What it stands on: paler than its feet, even on its wet side.
    static void PaintRock(PropCanvas paper)
    {
        (float X, float Y)[] corners = [(-660, -250), (-580, 130), (-590, 330), (-500, 420), (-530, 640), (-470, 700), (-330, 724), (-200, 760),
            (-110, 746), (-40, 680), (60, 670), (130, 730), (250, 760), (350, 730), (500, 704), (520, 500), (600, 390), (570, 180), (700, -250)];
        (float X, float Y)[] ridge = [(-200, 760), (-150, 600), (-250, 430), (-160, 250), (-230, -250)];
        new Cliff(paper.Canvas, paper.ToPixels(corners), paper.ToPixels(ridge), 56, 17) { Full = .5f }.Paint();
    }

    /// Hardly more than their posts, and the shade of the eaves. Somebody is still at home.
    static void PaintWalls(PropCanvas paper)
    {
        paper.Fill([(-420, Floor), (-410, 1400), (430, 1400), (440, Floor)], Lit with { Ink = .05f });
        PaintWindow(paper, 235, 1195);
        paper.Sweep([(-440, 1350, 76), (0, 1346, 66), (440, 1350, 36)], Wet with { Falls = true, Spent = .5f, Aside = .3f });
        paper.Sweep([(-150, 1330, 70), (-146, 1180, 66), (-150, Floor, 64)], Wet with { Falls = true, Spent = .7f });
        foreach (var (x, half) in (ReadOnlySpan<(float, float)>)[(-410, 24), (20, 12), (425, 13)])
            paper.Sweep([(x, 1370, half), (x + 6, 1200, half * .8f), (x, Floor - 10, half)], Wet with { Spent = .7f, Seed = x });
        paper.Sweep([(-590, Floor + 20, 12), (-300, Floor - 6, 26), (200, Floor - 10, 22), (620, Floor + 16, 5)], Wet);
    }

    /// Its light has run past the frame.
    static void PaintWindow(PropCanvas paper, float x, float y)
    {
        var lamp = new Brush { Ink = .5f, Pigment = "rust", Soft = 1, Rim = 0, Falls = true };
        paper.Stroke([(x, y - 20, 120), (x + 2, y + 20, 124)], lamp);
        paper.Fill([(x - 76, y - 74), (x + 78, y - 72), (x + 74, y + 72), (x - 78, y + 76)], Lit with { Ink = .02f });
        paper.Stroke([(x, y - 40, 76), (x, y + 40, 76)], lamp with { Ink = 1.6f, Soft = .5f });
        var bar = Wet with { Spent = .6f };
        foreach (var (aside, half) in (ReadOnlySpan<(float, float)>)[(-80, 8), (-40, 4), (0, 4), (40, 4), (80, 8)])
            paper.Sweep([(x + aside, y + 84, half), (x + aside, y - 82, half * .8f)], bar with { Seed = aside });
        foreach (float up in (ReadOnlySpan<float>)[-80, 80]) paper.Sweep([(x - 98, y + up, 10), (x + 94, y + up + 3, 7)], bar with { Seed = up });
    }

    /// Bare paper, over which a few pulls run from its ridge: they are full in the shade, and torn towards the light.
    static void PaintRoof(PropCanvas paper)
    {
        paper.Fill([(-840, 1420), (-700, 1450), (-560, 1560), (-450, 1700), (-410, 1830), (-240, 1770), (20, 1730), (260, 1770), (430, 1860),
            (470, 1730), (580, 1590), (720, 1480), (860, 1450), (640, 1380), (300, 1335), (0, 1325), (-300, 1335), (-620, 1370)],
            Lit with { Ink = .05f });
        for (int i = 0; i < 9; i++)
        {
            float part = i / 8f, ridge = float.Lerp(-400, 420, part), eaves = float.Lerp(-760, 780, part), sag = 100 * MathF.Sin(part * MathF.PI);
            paper.Sweep([(ridge, 1840 - sag, 40), (float.Lerp(ridge, eaves, .36f), 1610 - sag * .5f, 70), (eaves, 1400 - sag * .6f, 90)],
                new(1.2f - .5f * part, .7f - .5f * part, -.1f, i, Ink: 1.15f));
        }
        paper.Sweep([(-440, 1870, 8), (-380, 1810, 30), (20, 1730, 34), (400, 1830, 28), (460, 1900, 6)], Wet);
        paper.Sweep([(-880, 1470, 6), (-760, 1410, 24), (-300, 1336, 30), (100, 1326, 22), (620, 1380, 20), (900, 1490, 4)], Wet);
    }
}
