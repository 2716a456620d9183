namespace Vorlane.Painter;

/// What a blow leaves on a giant: a brush is set down where it goes in, pulled along its way with hardly more than water, and lifted.
static partial class EffectPictures
{
    /// Seed: the run of its hairs. Slant: 1 where its lower side is set down first, -1 where its upper one is.
    /// Hairs: how broad each of them is, from the upper one on, and how far it reaches.
    sealed record Blow(float Seed, Dab[] Pull, float Slant, (float Breadth, float End)[] Hairs, (float X, float Y, float Way, float Size)[] Drops);

    /// To the right. Its beginning is wet and dark, its middle lets him through, and its end is parted into five hairs.
    static PropCanvas Struck(int kind)
    {
        var paper = Paper(190, 76, 84);
        var blow = blows[kind - 1];
        var path = Path(blow.Pull);
        float all = blow.Hairs.Sum(static hair => hair.Breadth), seed = blow.Seed;
        paper.Spill([blow.Pull], 1.5f, Even(Stays), Even(Pale));
        var dice = new Dice((uint)kind);
        paper.Spill(blow.Drops.SelectMany(drop => Spatter(drop, dice)), .3f, static (_, _) => .25f);
        return paper;

        float Stays(float x, float y)
        {
            var (along, across) = On(path, x, y);
            float ragged = .13f * Noise.At(across * 5 + seed, 1) * Noise.At(across * 14, seed);
            float begun = along - .12f - .1f * blow.Slant * across - ragged;
            float held = .09f * Fine(along + 5, across) + .03f * (1 - along) + .25f * Wet(along, across);
            return .16f + Math.Min(held, Math.Min(1.2f * Left(along, across), 12 * begun));
        }

        float Pale(float x, float y)
        {
            var (along, across) = On(path, x, y);
            return Math.Max(Light(along, across), .42f * Water(along, across));
        }

        /// Dark veins run out of where it was set down, least on the side that was last.
        float Wet(float along, float across) =>
            Noise.SmoothStep(.36f, .31f, along + .7f * (Fine(0, across) - .5f) + .2f * Noise.SmoothStep(0, 1, blow.Slant * across));

        /// Bare paper along the side that was first, or nobody would see it on black cloth.
        float Light(float along, float across)
        {
            float thick = .08f * Noise.SmoothStep(.03f, .12f, along) * Noise.SmoothStep(.5f, .2f, along);
            return Math.Clamp((thick - Math.Abs(across + blow.Slant * (.62f - .5f * along))) * 30, 0, 1);
        }

        /// Between the veins and the hairs, and not on their borders.
        float Water(float along, float across)
        {
            float inside = Math.Min(Left(along, across) * 4, (1 - Math.Abs(across)) * 8);
            return (1 - Wet(along - .03f, across)) * Noise.SmoothStep(.95f, .5f, along) * Noise.SmoothStep(.3f, 1, inside)
                * Noise.SmoothStep(.62f, .5f, Fine(along + 3, across));
        }

        float Fine(float along, float across) =>
            .55f * Noise.At(across * 5 + seed, along * 1.2f) + .45f * Noise.At(across * 13 + seed, along * 2.1f);

        /// How much ink its hair still has: they part from each other first, and then each of them runs out.
        float Left(float along, float across)
        {
            across += .3f * along * (Noise.At(along * 2.4f + seed, 2) - .5f);
            float border = 1;
            int i = 0;
            while (i < blow.Hairs.Length - 1 && across < border - 2 * blow.Hairs[i].Breadth / all) border -= 2 * blow.Hairs[i++].Breadth / all;
            float broad = blow.Hairs[i].Breadth / all, aside = Math.Abs(across - border + broad) / broad, spent = along / blow.Hairs[i].End;
            return .3f + 1.2f * (1 - MathF.Pow(spent, 1.6f)) - Noise.SmoothStep(.2f, .7f, spent) * (1.5f * aside * aside + .7f * Fine(along, across));
        }
    }

    static readonly Blow[] blows =
    [
        new(84, [(-170, -44, 24), (-128, -26, 30), (-80, -8, 34), (-10, 12, 34), (70, 24, 36), (140, 24, 42), (186, 16, 48)], 1,
            [(.8f, .84f), (1.5f, .95f), (.7f, .7f), (1.2f, .95f), (.6f, .62f)], [(160, 52, 10, 4), (150, -40, -10, 3)]),
        new(101, [(-166, 44, 26), (-124, 26, 33), (-70, 4, 37), (0, -14, 36), (70, -20, 38), (136, -10, 44), (184, 6, 50)], -1,
            [(.6f, .7f), (1, .92f), (1.6f, .8f), (.6f, .95f), (1.1f, .72f)], [(150, 46, 20, 4.4f), (110, -60, -10, 3)]),
        new(118, [(-160, -4, 30), (-112, 0, 50), (-60, 2, 55), (0, 4, 54), (60, 4, 56), (116, 4, 64), (164, 6, 74)], -1,
            [(1.1f, .74f), (.7f, .97f), (1.7f, .82f), (.9f, .95f), (1.1f, .66f)], [(150, -40, -10, 5), (136, 60, 10, 3.4f)]),
        new(121, [(-176, -50, 18), (-140, -28, 24), (-80, 2, 30), (-10, 22, 30), (60, 26, 29), (130, 12, 34), (186, -14, 38)], 1,
            [(.7f, .92f), (1.3f, .95f), (.6f, .72f), (1, .84f), (.8f, .62f)], [(156, 36, -20, 4), (110, 62, 0, 2.6f)]),
    ];
}
