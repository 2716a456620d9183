namespace Vorlane.Painter;

/// What one swing of a loaded brush throws at the paper: pulls that run dry, and round drops.
static partial class EffectPictures
{
    /// Drops: where, which way they fly in degrees, and how large.
    sealed record Throw(Dab[][] Pulls, (float X, float Y, float Way, float Size)[] Drops);

    static void Fling(PropCanvas paper, Throw thrown, int seed)
    {
        const float hair = 13; // as thick are the thickest
        var pulls = thrown.Pulls.Select(Smooth).ToArray();
        paper.Spill(thrown.Pulls, 2, Stays);
        paper.Spill([.. thrown.Drops.Select(Drop), .. Spray(thrown.Pulls, seed)], 1, static (_, _) => .5f);

        static List<Vector3> Smooth(Dab[] line) => Spline.Subdivide([.. line.Select(static dab => new Vector3(dab.X, dab.Y, dab.Half))], 6);

        float Stays(float x, float y)
        {
            float most = 0;
            for (int i = 0; i < pulls.Length; i++)
            {
                var (along, across) = On(pulls[i], x, y);
                most = Math.Max(most, Worn(along, across, thrown.Pulls[i].Max(static dab => dab.Half) / hair, seed * 20 + i * 7));
            }
            return most;
        }
    }

    /// Round, on a short neck.
    static Dab[] Drop((float X, float Y, float Way, float Size) drop)
    {
        return [Behind(3.4f, .1f), Behind(1.5f, .45f), Behind(0, 1)];

        Dab Behind(float necks, float thick)
        {
            var (x, y) = Around(drop.Way * MathF.PI / 180, necks * drop.Size);
            return (drop.X - x, drop.Y - y, drop.Size * thick);
        }
    }

    /// Fine drops fly on from where the hairs of each pull have left the paper, and fan out there.
    static IEnumerable<Dab[]> Spray(Dab[][] pulls, int seed)
    {
        var dice = new Dice((uint)seed * 131);
        foreach (var pull in pulls)
        {
            var (before, end) = (pull[^3], pull[^1]);
            float way = MathF.Atan2(end.Y - before.Y, end.X - before.X), broad = before.Half;
            for (int i = 0; i < broad * .6f; i++)
            {
                float turned = way + dice.Range(-.5f, .5f), size = .9f + 2.6f * MathF.Pow(dice.Unit, 3);
                var (x, y) = Around(turned, dice.Range(-70f, 50));
                yield return Drop((end.X + x, end.Y + y + dice.Range(-1.6f, 1.6f) * broad, turned * 180 / MathF.PI, size));
            }
        }
    }

    /// How long a loaded brush's ink stays: it is wet where that is set down, and its hairs leave the paper one after the other, the outer ones
    /// first. On one side of its middle a vein holds most. hairs: across half of it.
    static float Worn(float along, float across, float hairs, float seed)
    {
        float aside = across + .6f * along * (Noise.At(along * 2.4f, across + seed) - .5f); // no hair is straight
        float thick = Noise.At(aside * hairs + seed, along * .8f), fine = Noise.At(aside * 2.8f * hairs + seed, along * 1.6f + 9);
        float grain = Noise.At(along * 4, aside * 5 * hairs), load = .4f * thick + .38f * fine + .22f * grain;
        float left = 2 * load - .06f - 1.2f * Noise.SmoothStep(.1f, 1.06f, along) - .1f * across * across;
        float torn = Noise.SmoothStep(.04f, .3f, along) * Math.Max(0, Noise.At(along * 7, across * 2.5f + seed) - .35f);
        float vein = .42f - .24f * along + 1.3f * (load - .5f) - Math.Abs(aside + .2f);
        float held = .27f + .42f * Noise.SmoothStep(.25f, .75f, .5f * fine + .5f * grain) + .5f * Noise.SmoothStep(-.02f, .08f, vein);
        return Math.Min(Math.Min(left, held), .16f + 4 * (1.02f - Math.Abs(across) - .5f * torn));
    }

    /// Where a place lies on a stroke: how far along it, from 0 to 1, and how far across, from -1 to 1.
    static (float Along, float Across) On(List<Vector3> path, float x, float y)
    {
        var (found, nearest) = ((0f, 9f), float.MaxValue);
        for (int i = 0; i + 1 < path.Count; i++)
        {
            Vector3 from = path[i], step = path[i + 1] - from;
            var (aside, way) = (new Vector2(x - from.X, y - from.Y), new Vector2(step.X, step.Y));
            float part = Math.Clamp(Vector2.Dot(aside, way) / way.LengthSquared(), 0, 1), half = Math.Max(from.Z + part * step.Z, .5f);
            float away = (aside - part * way).Length();
            if (away >= nearest) continue;
            nearest = away;
            found = ((i + part) / (path.Count - 1), MathF.CopySign(away / half, way.X * aside.Y - way.Y * aside.X));
        }
        return found;
    }

    /// What a blow leaves on a giant, thrown to the right from where it went in.
    static PropCanvas Wound(int kind)
    {
        var paper = Paper(300, 130, 70);
        Fling(paper, wounds[kind - 1], kind);
        return paper;
    }

    /// Of a blade that goes right in, of something heavy, and of a blade that slashes across.
    static readonly Throw[] wounds =
    [
        new([[(-262, -62, 17), (-226, -44, 38), (-140, -8, 50), (-20, 30, 44), (90, 42, 34), (190, 24, 22), (286, -24, 10)],
                [(-230, -70, 12), (-130, -62, 20), (0, -46, 16), (110, -64, 9), (180, -100, 3)],
                [(-298, -44, 1), (-250, -38, 16), (-170, -4, 20), (-70, 30, 8)], [(-292, -96, 1), (-246, -80, 13), (-170, -58, 15), (-70, -50, 6)]],
            [(-236, 24, 110, 8), (-248, 56, 110, 4), (-282, -10, 140, 5), (-110, 62, 30, 6), (-66, 92, 30, 3.4f),
                (276, -80, -40, 7), (240, -104, -50, 3), (216, 74, -10, 5), (100, 106, 6, 4), (-60, -84, -10, 4)]),
        new([[(-266, 62, 10), (-212, 28, 54), (-110, -8, 68), (10, -24, 54), (120, -14, 40), (214, 20, 25), (288, 74, 11)],
                [(-180, -56, 6), (-90, -88, 19), (30, -104, 18), (140, -88, 11), (210, -58, 4)],
                [(-200, 56, 6), (-100, 62, 17), (20, 70, 15), (110, 104, 6)],
                [(-296, 34, 1), (-246, 18, 18), (-150, -20, 26), (-50, -50, 8)], [(-252, -30, 1), (-204, -34, 15), (-130, -52, 18), (-30, -68, 8)]],
            [(-262, 112, 120, 7), (-288, 84, 150, 4), (-250, -58, 240, 8), (-276, -86, 240, 4), (160, 108, 40, 7), (130, 88, 40, 4),
                (286, -30, 20, 6), (-150, 106, 40, 6), (-116, 118, 40, 3.4f), (-220, -90, -50, 5), (250, -84, 10, 4)]),
        new([[(-294, -84, 1), (-230, -34, 14), (-120, 22, 32), (10, 44, 42), (130, 30, 36), (224, -10, 24), (290, -70, 12)],
                [(-60, 66, 4), (30, 90, 15), (130, 88, 15), (220, 58, 9), (280, 20, 5)]],
            [(-10, 112, 20, 4), (160, -100, -60, 5), (96, -88, -60, 3), (262, 78, -30, 6), (30, -40, -40, 4), (200, 104, -14, 3.4f)]),
    ];

    /// Ink thrown up from the ground, to the right: one wave that curls over, with less beside it. It leaves the ground at the lower border.
    static PropCanvas Gush(int kind)
    {
        var paper = Paper(180, 140, 78);
        Fling(paper, gushes[kind - 1], kind + 5);
        return paper;
    }

    static readonly Throw[] gushes =
    [
        new([[(-160, -132, 1), (-110, -124, 16), (-40, -92, 30), (14, -34, 36), (40, 30, 30), (78, 78, 19), (140, 96, 9)],
                [(-150, -134, 1), (-104, -112, 13), (-58, -62, 17), (-32, 0, 13), (-24, 66, 5)]],
            [(100, 30, 50, 8), (134, 44, 50, 3.4f), (-58, 60, 60, 5), (10, 118, 70, 4), (160, 18, 40, 4)]),
        new([[(-150, -132, 1), (-70, -128, 16), (30, -106, 28), (104, -56, 27), (132, 10, 18), (122, 74, 8)],
                [(-110, -130, 2), (-86, -80, 17), (-64, -10, 20), (-14, 50, 12), (52, 70, 6)]],
            [(84, 26, 60, 4), (80, 100, 10, 7), (106, 112, 160, 4), (-96, 60, 90, 6), (-100, 88, 90, 3), (160, 60, 80, 4.5f), (-20, 104, 40, 3.4f)]),
        new([[(-150, -132, 1), (-112, -108, 16), (-84, -50, 28), (-44, 14, 29), (20, 52, 22), (84, 48, 14), (126, 14, 7)],
                [(-128, -130, 2), (-118, -84, 15), (-98, -20, 18), (-60, 50, 12), (4, 98, 4)],
                [(-120, -130, 2), (-50, -122, 13), (30, -104, 13), (96, -66, 6)]],
            [(140, -34, 40, 7), (152, 80, 10, 5), (120, 98, 20, 3.4f), (62, -34, 50, 4), (-20, 118, 40, 4.5f), (-136, 10, 100, 4)]),
    ];
}
