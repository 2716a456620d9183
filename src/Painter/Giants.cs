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
        new("hung-hook", HungHook),
        new("furnace", Furnace),
        new("anvil", Anvil),
    ];

    /// He stands with both hands on his sword. The other one has lost his head, and the moss has found his shoulders.
    static PropCanvas Guard(bool isWhole)
    {
        var paper = new PropCanvas(960, 1760, 20, 46);
        paper.Stroke([0, 1150, 250, 10, 700, 338, 0, 300, 352, -10, -10, 392],
            new() { Ink = .75f, InkEnd = .45f, Cover = 1, Rim = .9f, Soft = .02f, Wobble = .012f, Bristle = 16, Dry = .15f, FlatStart = true, FlatEnd = true, Seed = 9 });
        paper.Stroke([0, -10, 262, 0, 260, 226, 0, 660, 178], Bronze with { Ink = 1.05f, FlatStart = true, FlatEnd = true, Seed = 3 });
        PaintPlates(paper, 70, 6, 92, 246, 181);
        paper.Stroke([0, 630, 196, 0, 780, 214, 0, 960, 262, 0, 1170, 216], Bronze with { Contour = .6f, FlatEnd = true, Seed = 5 });
        paper.Stroke([-206, 1132, 36, -90, 1172, 50, 90, 1172, 50, 206, 1132, 36], Bronze with { Ink = 1.25f, Contour = .8f, Seed = 6 });
        PaintPlates(paper, 690, 4, 62, 200, 226);
        PaintBreast(paper);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) PaintArm(paper, side);
        if (isWhole) PaintHead(paper);
        else PaintNeck(paper);
        PaintSword(paper);
        return paper;
    }

    /// Rows of small plates, sewn together; half: how far the lowest and the highest row reach to either side.
    static void PaintPlates(PropCanvas paper, float foot, int rows, float height, float low, float high)
    {
        for (int row = 0; row < rows; row++)
        {
            float y = foot + row * height, half = float.Lerp(low, high, row / (rows - 1f));
            paper.Stroke([-half, y + 14, 5, 0, y - 12, 8, half, y + 14, 5], Shade with { Seed = row });
            for (int i = -3; i <= 3; i++)
            {
                float x = (i + row % 2 * .5f) * half * .28f;
                paper.Stroke([x, y - 6, 3, x * .97f, y + height * .84f, 3], Shade with { Ink = .9f, Seed = i });
            }
        }
    }

    /// A mirror that throws back an evil eye, and the straps that hold it.
    static void PaintBreast(PropCanvas paper)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([side * 150, 1150, 13, side * 70, 1030, 15, 0, 980, 13], Bronze with { Ink = 1.6f });
        paper.Stroke([-214, 936, 12, 0, 906, 18, 214, 936, 12], Bronze with { Ink = 1.6f });
        paper.Stroke([0, 972, 96, 1, 972, 96], Bronze with { Ink = 1.2f, Contour = 1.4f, Bristle = 5 });
        paper.Stroke([0, 972, 62, 1, 972, 62], new() { Ink = .55f, Cover = 1, Contour = 1, Rim = .6f });
        paper.Stroke([-34, 988, 3, -8, 1006, 7, 30, 994, 3], Shade);
        paper.Stroke([-206, 640, 20, 0, 618, 30, 206, 640, 20], Bronze with { Ink = 1.7f });
    }

    static void PaintArm(PropCanvas paper, float side)
    {
        paper.Stroke([side * 296, 1070, 84, side * 336, 920, 78, side * 330, 790, 62], Bronze with { Ink = 1.1f, Contour = .7f, Seed = side });
        paper.Stroke([side * 336, 800, 66, side * 250, 742, 74, side * 150, 716, 62, side * 60, 708, 46], Bronze with { Ink = 1.2f, Contour = .9f, Seed = side + 2 });
        foreach (float x in (ReadOnlySpan<float>)[132, 196, 262]) paper.Stroke([side * x, 786 - x * .06f, 5, side * (x - 14), 722, 8, side * (x + 4), 664 + x * .1f, 4], Shade with { Ink = 1.9f, Seed = x });
        paper.Stroke([side * 196, 1130, 66, side * 296, 1086, 112, side * 372, 962, 70], Bronze with { Ink = 1.2f, Contour = 1, Wobble = .02f, Seed = side + 4 });
        for (int row = 0; row < 4; row++) // scales, the upper ones over the lower ones
        {
            float spread = 1 + row * .42f;
            paper.Stroke([side * (206 + 12 * row), 1130 - 62 * spread, 4, side * (212 + 66 * spread), 1124 - 40 * spread, 8, side * (236 + 66 * spread), 1176 - 26 * spread, 3], Shade with { Ink = 1.9f, Seed = row });
        }
        paper.Stroke([side * 240, 1170, 14, side * 268, 1040, 22, side * 290, 820, 8], Patina with { Seed = side });
        paper.Stroke([side * 120, 560, 16, side * 140, 340, 20, side * 150, 40, 6], Patina with { Ink = .5f, Seed = side + 7 });
    }

    static void PaintNeck(PropCanvas paper)
    {
        paper.Stroke([-96, 1176, 40, 0, 1192, 52, 96, 1176, 40], Bronze with { Ink = 1.3f, Contour = .8f, Wobble = .3f });
        paper.Stroke([-62, 1196, 14, 0, 1206, 26, 62, 1196, 14], Shade with { Ink = 2.4f, Dry = 0, Wobble = .4f });
        paper.Stroke([40, 1170, 6, 76, 1090, 8, 52, 1040, 5, 80, 960, 1], Shade with { Ink = 2 });
    }

    static void PaintHead(PropCanvas paper)
    {
        var dark = Shade with { Ink = 2.2f, Dry = 0 };
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) paper.Stroke([side * 92, 1400, 26, side * 132, 1290, 44, side * 178, 1180, 16], Bronze with { Ink = 1.35f, Contour = .9f, Seed = side });
        paper.Stroke([0, 1176, 54, 0, 1230, 84, 0, 1320, 98, 0, 1380, 92], Bronze with { Ink = .8f, Contour = .8f, Seed = 2 });
        paper.Stroke([0, 1372, 112, 0, 1440, 100, 0, 1496, 54, 0, 1530, 16], Bronze with { Ink = 1.3f, Contour = .8f, FlatStart = true, Seed = 4 });
        foreach (float x in (ReadOnlySpan<float>)[-54, 0, 54]) paper.Stroke([x, 1384, 5, x * .8f, 1450, 7, x * .2f, 1510, 3], Shade with { Ink = 1.7f, Seed = x });
        paper.Stroke([-132, 1362, 14, 0, 1386, 26, 132, 1362, 14], Bronze with { Ink = 1.8f });
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            paper.Stroke([side * 16, 1322, 6, side * 44, 1342, 13, side * 84, 1352, 3], dark);
            paper.Stroke([side * 18, 1300, 5, side * 44, 1310, 14, side * 74, 1306, 4], dark);
            paper.Lift([side * 30, 1305, 3, side * 52, 1308, 5], .3f);
            paper.Stroke([side * 4, 1222, 5, side * 34, 1226, 10, side * 66, 1196, 2], dark);
        }
        paper.Stroke([-10, 1316, 5, -18, 1262, 8, 0, 1248, 15, 18, 1260, 6], Shade with { Ink = 1.6f });
        paper.Stroke([-24, 1204, 4, 0, 1210, 8, 24, 1204, 4], dark);
        paper.Stroke([0, 1510, 17, 0, 1570, 13], Bronze with { Ink = 1.7f });
        paper.Stroke([0, 1560, 10, 40, 1660, 34, 120, 1630, 30, 200, 1500, 4], new() { Ink = 1.1f, Pigment = "red", Dry = .6f, Bristle = 8, Seed = 4 });
    }

    static void PaintSword(PropCanvas paper)
    {
        paper.Stroke([0, 600, 66, 0, 120, 60, 0, 6, 26], new() { Ink = .35f, Cover = 1, Contour = 1.3f, Rim = .4f, Soft = .04f, Wobble = .02f, FlatStart = true, Bristle = 9, Seed = 8 });
        paper.Stroke([-6, 560, 4, 0, 300, 6, 0, 60, 2], Shade);
        paper.Stroke([-176, 622, 12, -90, 604, 27, 90, 604, 27, 176, 622, 12], Bronze with { Ink = 1.7f });
        paper.Stroke([0, 620, 19, 0, 850, 19], Bronze with { Ink = 1.8f });
        paper.Stroke([-8, 862, 34, 8, 862, 34], Bronze with { Ink = 1.6f });
        foreach (float y in (ReadOnlySpan<float>)[674, 740])
        {
            paper.Stroke([-62, y, 38, 62, y - 2, 38], Bronze with { Ink = 1.25f, Contour = .9f, Seed = y });
            for (int finger = -1; finger <= 1; finger++) paper.Stroke([finger * 36, y + 28, 3, finger * 36 + 4, y - 26, 5], Shade with { Ink = 1.8f, Seed = finger });
        }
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

    /// What it once carried was heavy, and is gone. It hangs from its foot.
    static PropCanvas HungHook()
    {
        var paper = new PropCanvas(190, 2640, 180, 44);
        PaintChain(paper, new(0, 2630), new(0, 36), 34);
        paper.Stroke([0, 42, 10, 0, 6, 13, 0, -20, 11], Bronze with { Ink = 1.9f });
        paper.Stroke([0, -14, 10, 22, -50, 13, 56, -84, 16, 50, -132, 17, 0, -156, 18, -52, -130, 14, -66, -88, 3], Bronze with { Ink = 1.9f });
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
