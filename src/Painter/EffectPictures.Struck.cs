namespace Vorlane.Painter;

/// What a blow that strikes home leaves: the stroke of the blade up to the wound, and the ink that answers from there.
static partial class EffectPictures
{
    /// To the right, where the wound is, in one swing. A few dry hairs, each set down elsewhere, close to one body. It is wettest at its end, and stops
    /// dead there.
    static PropCanvas Strike(int kind)
    {
        const float reach = 350, scale = .56f;
        const int count = 6;
        var (seed, turn) = strikes[kind - 1];
        float side = MathF.Sign(turn), radius = reach / MathF.Sin(Math.Abs(turn) / 2);
        var paper = Paper(reach + 18, 128, scale * 100);
        var dice = new Dice((uint)seed);
        var hairs = Enumerable.Range(0, count).Select(i => (Begin: dice.Range(.02f, .3f), Aside: (i + .5f) / count * 2 - 1 + dice.Range(-.06f, .06f),
            Most: dice.Range(.1f, .24f))).ToArray();
        paper.Spill([[(-reach, 0, 130), (reach, 0, 130)]], 1, Even(Stays), Even(Watered));
        return paper;

        (float Along, float Across, float Half) On(float x, float y)
        {
            float up = side * y + radius * (.35f + .65f * MathF.Cos(turn / 2)), along = MathF.Atan2(x, up) / Math.Abs(turn) + .5f;
            float half = 54 * (.6f + .4f * Noise.SmoothStep(.1f, .8f, along));
            return (along, side * (MathF.Sqrt(x * x + up * up) - radius) / half, half);
        }

        float Stays(float x, float y)
        {
            var (along, across, half) = On(x, y);
            float fine = Noise.At(across * 7 + seed, along * 1.2f), thin = Noise.At(across * 15 + seed, along * 2.6f);
            float inside = Math.Min(Hair(along, across), 1 - Math.Abs(across) - .2f * thin * (1.3f - along)) * half;
            float worn = (.5f + .6f * Noise.SmoothStep(.3f, .9f, along) - .6f * fine - .4f * thin) * 60; // some run dry on the way
            float end = (.985f - .08f * (.5f - .5f * across * side) - .06f * MathF.Pow(across, 4) - .05f * (fine + thin - .8f) - along) * reach * 2;
            float wet = .3f + .16f * Noise.SmoothStep(.3f, .95f, along) + .62f * (.55f * fine + .45f * thin); // it dries hair by hair
            return Math.Min(wet, .16f + .6f * scale * Math.Min(Math.Min(inside, worn), end));
        }

        /// How far inside the nearest of them. They lie beside each other, and the brush is pressed harder and harder.
        float Hair(float along, float across)
        {
            float nearest = -1;
            foreach (var (begin, aside, most) in hairs)
            {
                float middle = aside + .22f * (Noise.At(along * 2.2f, aside * 9 + seed) - .5f);
                float half = .06f * Noise.SmoothStep(begin, begin + .12f, along) + most * Noise.SmoothStep(begin + .14f, .6f, along)
                    + .3f * Noise.SmoothStep(.66f, .95f, along);
                nearest = Math.Max(nearest, half - Math.Abs(across - middle) - (along < begin ? 1 : 0));
            }
            return nearest;
        }

        /// Where the brush begins to press there is more water than ink.
        float Watered(float x, float y)
        {
            var (along, across, _) = On(x, y);
            float streak = .6f * Noise.At(across * 3.4f + seed * 3, along * 1.3f) + .4f * Noise.At(across * 9 + seed, along * 2);
            return .66f * Noise.SmoothStep(.38f, .54f, streak) * Noise.SmoothStep(.1f, .3f, along) * Noise.SmoothStep(1, .7f, along + .3f * streak);
        }
    }

    /// The run of its hairs, and how far it turns.
    static readonly (int Seed, float Turn)[] strikes = [(84, -1.1f), (101, 1.05f), (57, -.9f)];

    /// To the right, from a wound: a wet blot that runs out into a few tongues, drops ahead of them, and the water that bled out of it all.
    static PropCanvas Answer(int kind)
    {
        const float heart = -210, scale = .52f;
        var (tongues, drops) = answers[kind - 1];
        var paper = Paper(360, 130, scale * 100);
        var pulls = tongues.Select(tongue => Path(Tongue(tongue))).ToArray();
        paper.Spill([[(-360, 0, 130), (360, 0, 130)]], 1, Even(Stays), Even(Thin));
        var dice = new Dice((uint)kind * 31);
        paper.Spill(drops.SelectMany(drop => Spatter(Flying(drop), dice)), .3f, static (_, _) => .6f);
        return paper;

        (float, float, float, float) Flying((float Way, float Far, float Size) drop)
        {
            var (x, y, size) = At(drop.Way, drop.Far, drop.Size);
            return (x, y, drop.Way, size);
        }

        Dab[] Tongue((float Way, float Reach, float Root, float Bend) tongue)
        {
            var (way, reach, root, bend) = tongue;
            return [At(way + 180, root * .5f, root * .7f), At(way, root * .2f, root), At(way + .2f * bend, reach * .25f, root * .74f),
                At(way + .5f * bend, reach * .5f, root * .4f), At(way + .8f * bend, reach * .8f, root * .17f), At(way + bend, reach, .5f)];
        }

        Dab At(float way, float far, float size)
        {
            var (x, y) = Around(way * MathF.PI / 180, far);
            return (heart + x, y, size);
        }

        /// Its hairs part from each other as they fly on.
        static float Strand(float x, float y) => 1.3f * y * 400 / (x - heart + 400);

        /// How far inside the black it lies, in pixels. Its borders are torn along the blow, and its ends run dry.
        float Black(float x, float y)
        {
            float most = -99, far = Noise.SmoothStep(40, 420, x - heart), strand = Strand(x, y);
            foreach (var pull in pulls) most = Math.Max(most, Inside(pull, x, y));
            float torn = Noise.At(x * .02f + kind * 7, strand * .16f) - .5f, fine = Noise.At(x * .03f, strand * .4f + kind) - .5f;
            return (most + (22 * torn + 9 * fine) * Math.Min(1, .4f + 2 * far) - 26 * far * Math.Max(0, .7f * torn + .8f * fine)) * scale;
        }

        /// The same for its water, which follows the hairs.
        float Damp(float x, float y)
        {
            float most = -99, strand = Strand(x, y), streak = .55f * Noise.At(x * .006f + kind, strand * .07f) + .45f * Noise.At(x * .012f, strand * .2f + kind * 5);
            foreach (var pull in pulls) most = Math.Max(most, Inside(pull, x, y - 8));
            return (most + 44 * Noise.SmoothStep(560, 160, x - heart) - 70 * Math.Max(0, streak - .42f) - 4) * scale;
        }

        float Stays(float x, float y)
        {
            float grain = Noise.At(x * .014f + kind * 5, Strand(x, y) * .12f);
            return Math.Min(.3f + .3f * Noise.SmoothStep(560, 0, x - heart) + .4f * grain, .16f + .25f * Math.Max(Black(x, y), Damp(x, y)));
        }

        float Thin(float x, float y)
        {
            float strand = Strand(x, y), cloud = .6f * Noise.At(x * .008f + kind * 3, strand * .05f) + .4f * Noise.At(x * .02f, strand * .18f + kind);
            float water = Math.Clamp(.66f + .6f * (cloud - .5f) + .3f * Noise.SmoothStep(16, 0, Damp(x, y)), .4f, .84f);
            return water * Math.Clamp(.5f - Black(x, y), 0, 1);
        }

        static float Inside(List<Vector3> path, float x, float y)
        {
            float most = -99;
            for (int i = 0; i + 1 < path.Count; i++)
            {
                Vector3 from = path[i], step = path[i + 1] - from;
                var (aside, way) = (new Vector2(x - from.X, y - from.Y), new Vector2(step.X, step.Y));
                float part = Math.Clamp(Vector2.Dot(aside, way) / Math.Max(way.LengthSquared(), .001f), 0, 1);
                most = Math.Max(most, from.Z + part * step.Z - (aside - part * way).Length());
            }
            return most;
        }
    }

    /// Of each its tongues (which way in degrees, how far, how thick at the root, how far they bend) and its drops (which way, how far, how large).
    static readonly ((float Way, float Reach, float Root, float Bend)[] Tongues, (float Way, float Far, float Size)[] Drops)[] answers =
    [
        ([(4, 470, 70, -6), (-15, 330, 52, 7), (20, 260, 46, -9), (-34, 150, 40, 9)], [(1, 530, 7), (-9, 390, 12), (12, 360, 9), (-17, 300, 5)]),
        ([(-6, 480, 72, 7), (12, 350, 52, -5), (-24, 240, 46, 9), (32, 170, 42, -9)], [(0, 520, 6), (8, 420, 12), (-14, 350, 8), (-3, 500, 4), (19, 300, 5)]),
        ([(2, 450, 74, 5), (-20, 330, 54, 7), (18, 300, 48, -8)], [(4, 520, 10), (-6, 440, 5), (10, 400, 7), (-17, 370, 9)]),
    ];
}
