namespace Vorlane.Painter;

/// What a blow leaves on a giant: a gash of bare paper that runs as the folds of a robe do, with jade within one edge and wet ink along the other.
static partial class EffectPictures
{
    /// Drops: black ones that fall out of it. Where, which way they fly in degrees, and how large.
    sealed record Blow(float Seed, Dab[] Pull, (float X, float Y, float Way, float Size)[] Drops);

    /// To the right. It begins as a hair, is torn open at once, and ends dry and parted.
    static PropCanvas Struck(int kind)
    {
        const float ink = .6f, jade = .99f; // what stays longest has the colour of `effects/_struck`'s core
        var paper = Paper(190, 76, 84);
        var (seed, pull, drops) = blows[kind - 1];
        var path = Path(pull);
        paper.Spill([pull], 1, Even(Stays), Even(Bare));
        var dice = new Dice((uint)kind);
        paper.Spill(drops.SelectMany(drop => Spatter(drop, dice)), .3f, static (_, _) => ink);
        return paper;

        float Stays(float x, float y)
        {
            var (along, across) = On(path, x, y);
            float hair = Hair(along, across), frayed = (across < 0 ? .5f : .2f) * Noise.At(along * 24, seed) * (.4f + along);
            float load = 1.9f * (hair - .5f) + .6f - .66f * Noise.SmoothStep(.2f, 1.05f, along), inside = 1 - frayed - Math.Abs(across);
            return Math.Min(Math.Min(.2f + 3.2f * load, .16f + 4 * inside), Vein(along, across) > 0 ? jade : ink);
        }

        float Bare(float x, float y)
        {
            var (along, across) = On(path, x, y);
            float wet = Noise.SmoothStep(.08f, .24f, along) * Noise.SmoothStep(.66f, .3f, along); // most ink has gathered where it went in
            float lip = -.8f + .6f * wet + .9f * (Hair(along + 4, across) - .5f);
            return Vein(along, across) > 0 ? 0 : Noise.SmoothStep(lip - .05f, lip + .05f, across);
        }

        /// Above 0: jade, within the upper edge.
        float Vein(float along, float across) =>
            .24f * Noise.SmoothStep(.04f, .2f, along) * (1.1f - along) + .9f * (Hair(along + 7, across) - .5f) - Math.Abs(across - .66f);

        float Hair(float along, float across) =>
            .4f * Noise.At(across * 4 + seed, along * 1.4f) + .4f * Noise.At(across * 11 + seed, along * 2.4f)
                + .2f * Noise.At(across * 22, along * 9);
    }

    static readonly Blow[] blows =
    [
        new(84, [(-186, 44, .3f), (-154, 22, 4), (-118, 2, 21), (-66, -14, 29), (-6, -20, 27), (66, -12, 22), (130, 10, 14), (186, 46, 3)],
            [(-70, -66, -100, 7), (-44, -68, -80, 4), (6, -66, -70, 5)]),
        new(101, [(-186, -34, .3f), (-154, -12, 4), (-118, 8, 21), (-60, 24, 28), (4, 28, 26), (74, 18, 21), (132, -4, 14), (186, -40, 3)],
            [(-84, -40, -100, 5), (-40, -34, -90, 7), (30, -30, -70, 4)]),
        new(118, [(-182, 40, .3f), (-150, 22, 7), (-112, 6, 34), (-56, -6, 43), (4, -8, 40), (72, 0, 30), (132, 16, 19), (184, 46, 3)],
            [(-80, -66, -100, 8), (-20, -68, -80, 5), (40, -64, -70, 4)]),
        new(121, [(-186, 56, .3f), (-154, 28, 4), (-118, 2, 18), (-66, -22, 26), (-6, -34, 26), (66, -24, 20), (130, 6, 14), (186, 54, 3)],
            [(-90, -56, -100, 6), (-40, -68, -80, 4)]),
    ];
}
