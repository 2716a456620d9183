using static Vorlane.Painter.Gleam;

namespace Vorlane.Painter;

/// What people have left in the rock below their courts and streets; drawn as all that is Buried.
static class Foundations
{
    public static readonly Painting[] All = [new("buried-lotus", Lotus), new("buried-arch", Arch)];

    /// It is carved into the walls of courts.
    static PropCanvas Lotus()
    {
        var paper = Buried.Paper();
        paper.Pull([(-1000, 130, 4), (-840, 190, 40), (-620, 200, 56), (-420, 150, 40), (-300, 110, 4)], Shaded with { Seed = 1 }); // its leaves
        paper.Pull([(330, 100, 4), (520, 170, 44), (720, 190, 52), (900, 150, 36), (1020, 110, 4)], Shaded with { Seed = 2 });
        for (int row = 0; row < 3; row++) // the inner ones are behind
            for (int i = 3; i >= 0; i--)
                for (int side = -1; side <= 1; side += 2)
                {
                    float turn = side * (i * .36f + row * .2f + .06f), high = 470 - 70 * row - 22 * i, broad = 64 + 12 * row;
                    float x = MathF.Sin(turn), y = MathF.Cos(turn), bend = .16f * side;
                    paper.Pull([(20 * x, 60, .4f * broad), ((x + bend) * .45f * high, 60 + y * .42f * high, broad),
                        ((x + bend) * .82f * high, 60 + y * .76f * high, .6f * broad), (x * 1.16f * high, 60 + y * 1.06f * high, 1)],
                        (side > 0 ? Lit : Wet) with { Turned = .15f * side, Seed = 9 * row + 3 * i + side });
                }
        return paper;
    }

    /// The street leads over an old canal.
    static PropCanvas Arch()
    {
        var paper = Buried.Paper();
        var dice = new Dice(4);
        const float most = 1.05f, gap = .006f;
        float each;
        for (float turn = -most; turn < most; turn += each)
        {
            each = dice.Range(.12f, .22f);
            float inner = dice.Range(7.9f, 8.1f), outer = dice.Range(9.5f, 10.1f), to = turn + each - gap;
            var corners = new[] { At(turn + gap, outer), At(to, outer), At(to, inner), At(turn + gap, inner) };
            Lay(paper, new(corners, dice.Range(.15f, .5f), .9f, -turn, .04f), dice);
        }
        for (int i = 0; i < 4; i++) // its lanterns shine on the water
            paper.Pull([(-330 + 60 * i, 190 - 44 * i, 1), (-60 + 50 * i, 200 - 44 * i, 9), (260 - 50 * i, 188 - 44 * i, 1)], Lit with { Seed = i });
        return paper;

        static (float, float) At(float turn, float away) => (10.4f + away * MathF.Sin(turn), 10.2f - away * MathF.Cos(turn));
    }

    static void Lay(PropCanvas paper, RockFace stone, Dice dice)
    {
        const float never = 99; // it begins anew beyond the paper
        stone.Paint(paper.Canvas, Buried.PixelsPerUnit, new(never), dice);
    }
}
