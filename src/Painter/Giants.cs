namespace Vorlane.Painter;

/// What is too heavy for anybody: guards of bronze, the sword that became a mountain, and the tools with which they were made.
static class Giants
{
    static readonly Brush Bronze = new() { Ink = .95f, Cover = 1, Rim = .55f, Soft = .03f, Wobble = .03f, Bristle = 11, Dry = .08f };
    static readonly Brush Shade = new() { Ink = 1.5f, Dry = .35f, Wobble = .2f };
    static readonly Brush Patina = new() { Ink = .75f, Pigment = "jade", Dry = .75f, DryStart = .1f, Wobble = .3f, Bristle = 6 };

    public static readonly Painting[] All =
    [
        new("giant-1", () => Guard(isWhole: true)),
        new("giant-2", () => Guard(isWhole: false)),
        new("giant-head", Head),
        new("tower-sword", TowerSword),
        new("hung-block", HungBlock),
        new("furnace", Furnace),
        new("anvil", Anvil),
    ];

    /// He stands with both hands on his sword. The other one has lost his head, and the moss has found his shoulders.
    static PropCanvas Guard(bool isWhole)
    {
        var paper = new PropCanvas(960, 1760, 20, 46);
        paper.Stroke([0, 1130, 270, 10, 700, 338, 0, 300, 352, -10, -10, 392],
            new() { Ink = .75f, InkEnd = .45f, Cover = 1, Rim = .9f, Soft = .02f, Wobble = .012f, Bristle = 16, Dry = .15f, FlatEnd = true, Seed = 9 });
        paper.Stroke([0, -10, 262, 0, 260, 226, 0, 660, 178], Bronze with { Ink = 1.05f, FlatStart = true, FlatEnd = true, Seed = 3 });
        for (int row = 0; row < 6; row++)
        {
            float y = 70 + row * 92, half = 246 - row * 13;
            paper.Stroke([-half, y + 14, 5, 0, y - 12, 8, half, y + 14, 5], Shade with { Seed = row });
            for (int i = -3; i <= 3; i++) paper.Stroke([(i + row % 2 * .5f) * half * .28f, y - 6, 3, (i + row % 2 * .5f) * half * .27f, y + 78, 3], Shade with { Ink = .9f, Seed = i });
        }
        paper.Stroke([0, 640, 182, 0, 860, 232, 0, 1060, 250, 0, 1190, 130], Bronze with { Seed = 5 });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([side * 286, 1090, 88, side * 318, 900, 80, side * 290, 790, 66, side * 190, 736, 58, side * 70, 712, 50], Bronze with { Ink = 1.1f, Seed = side });
            paper.Stroke([side * 190, 1150, 70, side * 300, 1090, 104, side * 356, 990, 66], Bronze with { Ink = 1.25f, Seed = side + 4 });
            paper.Stroke([side * 214, 1090, 5, side * 300, 1040, 8, side * 400, 1000, 4], Shade with { Ink = 2 });
            paper.Stroke([side * 240, 1170, 14, side * 268, 1040, 22, side * 290, 820, 8], Patina with { Seed = side });
            paper.Stroke([side * 120, 560, 16, side * 140, 340, 20, side * 150, 40, 6], Patina with { Ink = .5f, Seed = side + 7 });
        }
        paper.Stroke([-120, 1000, 5, 0, 960, 9, 120, 1000, 5], Shade);
        paper.Stroke([-150, 880, 5, 0, 840, 9, 150, 880, 5], Shade);
        PaintHead(paper, isWhole);

        paper.Stroke([0, 600, 66, 0, 120, 60, 0, 6, 26], new() { Ink = .35f, Cover = 1, Contour = 1.3f, Rim = .4f, Soft = .04f, Wobble = .02f, FlatStart = true, Bristle = 9, Seed = 8 });
        paper.Stroke([-6, 560, 4, 0, 300, 6, 0, 60, 2], Shade);
        paper.Stroke([-176, 622, 12, -90, 604, 27, 90, 604, 27, 176, 622, 12], Bronze with { Ink = 1.7f });
        paper.Stroke([0, 620, 19, 0, 850, 19], Bronze with { Ink = 1.8f });
        paper.Stroke([-8, 862, 34, 8, 862, 34], Bronze with { Ink = 1.6f });
        paper.Stroke([-66, 742, 42, 66, 736, 42], Bronze with { Ink = 1.3f, Contour = .8f });
        paper.Stroke([-60, 676, 38, 60, 672, 38], Bronze with { Ink = 1.2f, Contour = .8f });
        return paper;
    }

    static void PaintHead(PropCanvas paper, bool isWhole)
    {
        if (!isWhole)
        {
            paper.Stroke([-70, 1190, 34, -20, 1226, 40, 60, 1180, 30], Bronze with { Ink = 1.5f, Wobble = .5f });
            paper.Stroke([-40, 1230, 4, -64, 1300, 3, -40, 1350, 1], Shade);
            paper.Stroke([-20, 1236, 4, 16, 1330, 3, 60, 1370, 1], Shade);
            return;
        }
        paper.Stroke([0, 1190, 78, 0, 1290, 96, 0, 1390, 92, 0, 1450, 40], Bronze with { Ink = 1.15f, Seed = 2 });
        paper.Stroke([-128, 1226, 16, -112, 1340, 26, -70, 1420, 14], Bronze with { Ink = 1.5f });
        paper.Stroke([128, 1226, 16, 112, 1340, 26, 70, 1420, 14], Bronze with { Ink = 1.5f });
        paper.Stroke([-60, 1306, 16, 0, 1296, 20, 60, 1306, 16], Shade with { Ink = 2.2f, Dry = 0 });
        paper.Lift([-48, 1304, 3, -24, 1301, 5], .3f);
        paper.Lift([24, 1301, 5, 48, 1304, 3], .3f);
        paper.Stroke([0, 1450, 17, 0, 1540, 13], Bronze with { Ink = 1.7f });
        paper.Stroke([0, 1530, 10, 40, 1640, 34, 120, 1610, 30, 200, 1480, 4], new() { Ink = 1.1f, Pigment = "red", Dry = .6f, Bristle = 8, Seed = 4 });
    }

    /// One that fell long ago and looks out of the ground.
    static PropCanvas Head()
    {
        var paper = new PropCanvas(900, 640, 40, 64);
        paper.Stroke([-40, -20, 250, -20, 160, 262, 20, 330, 210, 60, 470, 70], Bronze with { Ink = .8f, FlatStart = true, Contour = .5f, Seed = 6 });
        paper.Stroke([-300, 30, 30, -296, 230, 52, -200, 420, 30, 0, 540, 12], Bronze with { Ink = 1.35f });
        paper.Stroke([240, 20, 34, 262, 220, 56, 196, 400, 34, 70, 540, 12], Bronze with { Ink = 1.35f });
        paper.Stroke([-250, 306, 12, -40, 352, 24, 236, 300, 12], Bronze with { Ink = 1.7f });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([side * 40 - 20, 250, 9, side * 110 - 20, 262, 22, side * 170 - 20, 236, 8], Shade with { Ink = 2.2f, Dry = 0 });
            paper.Lift([side * 74 - 20, 246, 4, side * 126 - 20, 248, 7, side * 150 - 20, 240, 3], .3f);
            paper.Stroke([side * 40 - 20, 290, 7, side * 120 - 20, 306, 13, side * 186 - 20, 280, 5], Shade);
        }
        paper.Stroke([-26, 270, 8, -46, 160, 12, -14, 138, 20, 24, 150, 9], Shade with { Ink = 1.3f });
        paper.Stroke([-110, 76, 5, -20, 92, 11, 80, 70, 5], Shade with { Ink = 1.9f });
        paper.Stroke([-150, 210, 12, -160, 110, 16, -130, 0, 5], Patina);
        paper.Stroke([130, 216, 10, 150, 90, 18, 120, 0, 5], Patina with { Seed = 3 });
        paper.Stroke([90, 480, 16, 130, 400, 22, 170, 330, 6], Patina with { Seed = 9 });
        paper.Stroke([60, 520, 5, 30, 430, 7, 76, 372, 5, 40, 318, 2], Shade with { Ink = 2 });
        return paper;
    }

    /// Nobody could lift it, so it became the mountain. Chains hold it upright.
    static PropCanvas TowerSword()
    {
        var paper = new PropCanvas(1300, 3000, 20, 34);
        paper.Stroke([0, -10, 236, 0, 900, 246, 0, 1900, 238], new() { Ink = .75f, InkEnd = 1.05f, Cover = 1, Rim = .7f, Soft = .02f, Wobble = .015f, Bristle = 15, Dry = .06f, FlatStart = true, FlatEnd = true, Seed = 3 });
        paper.Stroke([184, -10, 40, 190, 900, 44, 178, 1880, 40], new() { Ink = .18f, Cover = 1, Contour = 1, Wobble = .05f, FlatStart = true, FlatEnd = true, Bristle = 7, Seed = 6 });
        paper.Stroke([-50, 40, 10, -44, 900, 30, -40, 1780, 26], Shade with { Ink = 1.3f, Dry = .15f });
        paper.Stroke([-20, 200, 4, -10, 900, 6, -8, 1700, 5], new() { Ink = 1.3f, Pigment = "jade", Dry = .5f });
        for (int i = 0; i < 14; i++) paper.Stroke([-200 + i * 37 % 90, 90 + i * 126, 3, -120 + i * 53 % 200, 60 + i * 130, 5], Shade with { Ink = .9f, Dry = .6f, Seed = i });
        paper.Stroke([150, 1320, 6, 60, 1250, 9, 96, 1180, 7, -60, 1050, 3], Shade with { Ink = 2 });
        paper.Stroke([-196, 560, 6, -120, 500, 9, -150, 420, 7, -20, 330, 3], Shade with { Ink = 2 });
        paper.Stroke([-470, 2010, 40, -330, 1930, 78, 0, 1910, 98, 330, 1930, 78, 470, 2010, 40], Bronze with { Ink = 1.5f });
        paper.Stroke([-60, 1910, 46, 60, 1910, 46], new() { Ink = 1.5f, Pigment = "red", Cover = 1, Rim = .9f });
        paper.Stroke([0, 1990, 74, 0, 2400, 66, 0, 2720, 70], Bronze with { Ink = 1.3f });
        for (int i = 0; i < 9; i++) paper.Stroke([-74, 2050 + i * 74, 8, 74, 2096 + i * 74, 8], Shade with { Ink = 2, Seed = i });
        paper.Stroke([-50, 2790, 86, 50, 2790, 86], Bronze with { Ink = 1.6f });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            PaintChain(paper, new(side * 300, 1900), new(side * 620, -10), 22);
        paper.Stroke([60, 2730, 16, 190, 2560, 44, 170, 2300, 54, 280, 2060, 10], new() { Ink = 1.2f, Pigment = "red", Dry = .6f, Bristle = 7, Seed = 2 });
        return paper;
    }

    static void PaintChain(PropCanvas paper, Vector2 from, Vector2 to, int links)
    {
        var step = (to - from) / links;
        var across = new Vector2(-step.Y, step.X) * .3f;
        for (int i = 0; i < links; i++)
        {
            var (a, b) = (from + step * (i - .1f), from + step * (i + 1.1f));
            if (i % 2 == 1) paper.Stroke([a.X, a.Y, 8, b.X, b.Y, 8], Bronze with { Ink = 1.9f });
            else
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    var bow = (a + b) / 2 + across * side;
                    paper.Stroke([a.X, a.Y, 6, bow.X, bow.Y, 7, b.X, b.Y, 6], Bronze with { Ink = 1.8f });
                }
        }
    }

    /// Cut from the rock, and never fetched. It hangs from its foot.
    static PropCanvas HungBlock()
    {
        var paper = new PropCanvas(560, 3240, 420, 44);
        PaintChain(paper, new(0, 3220), new(0, 130), 40);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([0, 130, 7, side * 110, 60, 7, side * 190, 4, 7], Shade with { Ink = 2 });
        paper.Stroke([-236, -160, 158, 0, -164, 160, 236, -160, 158],
            new() { Ink = .5f, Cover = 1, Rim = 1, Soft = .03f, Wobble = .04f, Bristle = 6, FlatStart = true, FlatEnd = true, Seed = 5 });
        paper.Stroke([-228, -292, 26, 0, -298, 30, 230, -292, 26], new() { Ink = 1.1f, Dry = .4f, Seed = 2 });
        for (int i = 0; i < 7; i++) paper.Stroke([-200 + i * 64, -30, 5, -204 + i * 66, -120 - i % 3 * 40, 3], Shade with { Ink = 1, Seed = i });
        paper.Stroke([-236, -2, 8, 0, 2, 12, 236, -2, 8], Shade with { Ink = 2 });
        foreach (float x in (ReadOnlySpan<float>)[-150, 150]) paper.Stroke([x, 2, 10, x + 3, -318, 10], Shade with { Ink = 1.8f });
        return paper;
    }

    /// As high as a house, and its mouth is never shut.
    static PropCanvas Furnace()
    {
        var paper = new PropCanvas(1100, 1500, 500, 44);
        paper.Stroke([0, -490, 470, 0, 0, 425, 0, 300, 390, 0, 620, 270, 0, 900, 150, 0, 1300, 120],
            new() { Ink = 1.1f, Cover = 1, Rim = .6f, Soft = .02f, Wobble = .012f, Bristle = 13, FlatStart = true, FlatEnd = true, Seed = 4 });
        for (int i = -5; i < 12; i++)
        {
            float y = 70 + i * 98, half = i < 4 ? 404 - i * 14 : i < 7 ? 330 - (i - 4) * 60 : 160 - (i - 7) * 8;
            paper.Stroke([-half, y, 4, 0, y - 10, 7, half, y, 4], Shade with { Seed = i });
        }
        paper.Stroke([0, 150, 150, 0, 320, 156, 0, 420, 80], new() { Ink = 2.3f, Cover = 1, FlatStart = true, Wobble = .05f });
        paper.Stroke([0, 156, 116, 0, 300, 120, 0, 376, 60], new() { Ink = 2, Pigment = "red", Cover = 1, Soft = .5f, FlatStart = true, Bristle = 5 });
        paper.Stroke([-170, 146, 14, 170, 146, 14], Bronze with { Ink = 1.8f });
        paper.Stroke([-150, 1300, 22, 150, 1300, 22], Bronze with { Ink = 1.8f });
        foreach (float x in (ReadOnlySpan<float>)[-250, 250]) paper.Stroke([x, 430, 12, x, 500, 14], new() { Ink = 1.8f, Pigment = "red", Cover = 1, Soft = .4f });
        return paper;
    }

    /// For swords of that size.
    static PropCanvas Anvil()
    {
        var paper = new PropCanvas(1040, 520, 30, 56);
        paper.Stroke([-250, 20, 46, 0, 28, 50, 250, 20, 46], Bronze with { Ink = 1.3f, FlatStart = true, FlatEnd = true });
        paper.Stroke([0, 40, 190, 0, 150, 128, 0, 270, 170], Bronze with { Ink = 1.15f, FlatStart = true, FlatEnd = true, Seed = 2 });
        paper.Stroke([-480, 410, 8, -360, 370, 50, -200, 350, 84, 100, 350, 88, 360, 350, 86], Bronze with { Ink = 1.25f, FlatEnd = true, Seed = 3 });
        paper.Stroke([-330, 426, 6, 0, 434, 11, 356, 430, 8], new() { Ink = .2f, Cover = 1, Contour = .8f });
        paper.Stroke([-120, 300, 5, 0, 290, 8, 160, 304, 4], Shade);
        paper.Stroke([40, 430, 5, 66, 360, 8, 30, 300, 3], Shade with { Ink = 2 });
        paper.Stroke([180, 330, 14, 190, 250, 20, 170, 100, 4], Patina);
        return paper;
    }
}
