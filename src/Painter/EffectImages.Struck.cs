namespace Vorlane.Painter;

// The part of EffectImages that paints the marks of hits on a giant. Each mark is one arc of a loaded brush.
static partial class EffectImages
{
    /// <summary>
    /// A hit on a giant. <paramref name="Seed"/> selects the pattern of the hairs. <paramref name="Outside"/> is 1 if the arc bends
    /// over what is below it, and -1 if it bends under that.
    /// </summary>
    sealed record GiantHit(float Seed, Dab[] Pull, float Outside, (float X, float Y, float Way, float Size)[] Drops);

    /// <summary>A hit on a giant, to the right: wet and dark where it starts, torn where it ends.</summary>
    static WorldCanvas Struck(int kind)
    {
        var paper = Paper(190, 76, 84);
        var (seed, pull, outside, drops) = blows[kind - 1];
        var path = Path(pull);
        paper.Spill([pull], 1, Even(Stays), Even(Light));
        var random = new RandomSource((uint)kind);
        paper.Spill(drops.SelectMany(drop => Spatter(drop, random)), .3f, static (_, _) => .3f);
        return paper;

        float Stays(float x, float y)
        {
            var (along, across) = PositionOnStroke(path, x, y);
            float hair = Hair(along, across), begin = .12f + .08f * across * outside + .1f * Noise.At(across * 12, seed);
            float end = Math.Min(.46f + 1.5f * (Hair(0, across) - .2f), .97f) - .2f * Math.Abs(across); // where this hair leaves the paper
            float left = Math.Min(8 * (along - begin), 2 * (end - along) + .4f * (hair - .5f));
            float edge = 5 * (1 - Math.Abs(across) - .3f * (.3f + along) * hair);
            float vein = .5f - .5f * along + .8f * (Hair(along + 5, across) - .5f) - Math.Abs(across * outside + .3f);
            return .16f + Math.Min(Math.Min(left, edge), .14f + .24f * hair + .4f * Noise.SmoothStep(-.04f, .04f, vein));
        }

        // A strip of bare paper within the outer edge makes the hit visible on black cloth.
        float Light(float x, float y)
        {
            var (along, across) = PositionOnStroke(path, x, y);
            float thick = .09f * Noise.SmoothStep(.06f, .2f, along) * (1.5f - 2 * along) + .25f * (Hair(along * 2 + 9, across) - .5f);
            return Math.Clamp((thick - Math.Abs(across * outside - .5f)) * 20, 0, 1);
        }

        float Hair(float along, float across) => .6f * Noise.At(across * 3 + seed, along * 1.2f) + .4f * Noise.At(across * 10 + seed, along * 2.4f);
    }

    static readonly GiantHit[] blows =
    [
        new(84, [(-180, -50, 26), (-146, -26, 32), (-104, -3, 36), (-50, 15, 37), (12, 22, 36), (76, 16, 32), (134, 0, 28), (184, -26, 23)], 1,
            [(168, 24, -20, 4), (150, -54, -30, 3)]),
        new(101, [(-180, 46, 26), (-146, 25, 32), (-104, 3, 36), (-50, -14, 37), (12, -22, 36), (76, -18, 32), (134, -3, 28), (184, 24, 23)], -1,
            [(166, -28, 20, 4.4f), (140, 50, 30, 3)]),
        new(118, [(-176, -34, 32), (-144, -20, 41), (-102, -6, 46), (-46, 8, 48), (14, 14, 46), (76, 10, 42), (134, -4, 38), (182, -26, 32)], 1,
            [(166, 34, -10, 5), (140, -60, -20, 3.4f)]),
        new(57, [(-180, -50, 22), (-150, -26, 27), (-108, 3, 30), (-56, 25, 31), (8, 34, 30), (74, 25, 28), (134, 1, 25), (182, -34, 20)], 1,
            [(166, 22, -30, 4), (130, -50, -40, 2.6f)]),
    ];
}
