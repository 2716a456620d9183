using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// <summary>
/// Paints a brick pagoda with eight sides. Three of them are visible, and one of these lies in the shade. Each storey has its own roof
/// and is narrower than the one below.
/// </summary>
static class BrickPagoda
{
    const float Corner = .414f; // where the middle one of the visible sides ends, as a part of half the width

    static readonly Brush Line = Buildings.Line;
    static readonly Brush Mast = Line with { Ink = 3.4f, Rim = 0, Dry = .1f, Wobble = .1f };
    static readonly Brush Bricks = Wall with { Rim = 0, Soft = .01f };
    static readonly Brush Opening = Bricks with { Ink = 2.6f };

    /// <summary>Paints the whole pagoda on a new canvas.</summary>
    public static WorldCanvas Paint()
    {
        const int storeys = 7;
        var paper = new WorldCanvas(760, 1660, 30, 60);
        float foot = 0;
        for (int i = 0; i < storeys; i++)
        {
            bool isTop = i == storeys - 1;
            float half = 226 - i * 20, wall = i == 0 ? 230 : 134 - i * 7, roof = isTop ? 130 : 84 - i * 4;
            PaintWalls(paper, foot, half, wall, i);
            new Roof(foot + wall, half + 92 - i * 6, isTop ? 12 : half - 12, roof).Paint(paper, i);
            foot += wall + roof - 6;
        }
        paper.Stroke([(0, foot - 20, 17), (0, foot + 24, 22), (0, foot + 50, 9), (3, foot + 210, 2)], Mast);
        foreach (float up in (ReadOnlySpan<float>)[74, 102, 126])
            paper.Stroke([(-46 + up * .2f, foot + up, 5), (0, foot + up - 5, 9), (46 - up * .2f, foot + up, 4)], Mast with { Seed = up });
        return paper;
    }

    static void PaintWalls(WorldCanvas paper, float foot, float half, float high, int storey)
    {
        float top = foot + high + 20, door = high * .17f, corner = half * Corner;
        paper.Fill([(-corner - 4, foot), (half, foot), (half, top), (-corner - 4, top)], Bricks with { Ink = .07f, Seed = storey });
        paper.Fill([(-half, foot), (-corner, foot), (-corner, top), (-half, top)], Bricks with { Ink = 1.9f, Seed = storey });
        paper.Stroke([(corner, foot, 2), (corner, top, 4)], Line with { Ink = .9f, Dry = .6f, Seed = storey });
        paper.Stroke([(0, foot, door), (0, foot + high * .5f, door), (0, foot + high * .62f, door * .5f)], Opening with { FlatEnd = false });
        if (storey % 2 == 1) paper.Stroke([(half * .7f, foot + high * .3f, door * .45f), (half * .7f, foot + high * .6f, door * .4f)], Opening);
        paper.Stroke([(-half, top - 22, 28), (0, top - 16, 20), (half * .97f, top - 10, 6)], // the shadow of the roof
            new() { Ink = 2.2f, IsShadow = true, Rim = 0, Soft = .03f, Dry = .3f, FlatStart = true, Seed = storey });
    }

    /// <summary>
    /// A roof whose eaves swing up at each corner. <paramref name="Eaves"/> is their height and <paramref name="Half"/> half their
    /// width; <paramref name="Above"/> is half the width of the wall above, and <paramref name="High"/> the height of the roof.
    /// </summary>
    readonly record struct Roof(float Eaves, float Half, float Above, float High)
    {
        const int Steps = 8; // along one side

        static readonly float[] corners = [-1, -Corner, Corner, 1];

        /// <summary>Paints the roof: its slopes, some rows of tiles, and its ridges. <paramref name="seed"/> selects the random pattern.</summary>
        public void Paint(WorldCanvas paper, int seed)
        {
            var edge = Edge();
            paper.Fill([.. edge, .. Border(1), .. Border(-1).Reverse()], Bricks with { Ink = .05f, Seed = seed });
            paper.Fill([.. edge[..(Steps + 1)], .. Border(-Corner), .. Border(-1).Reverse()], Bricks with { Ink = 2.3f, Seed = seed });
            PaintTiles(paper, seed);
            paper.Stroke([.. edge.Select((at, i) => (at.X, at.Y - 2, 12 - 9f * i / edge.Length))], Mast with { Dry = .5f, Seed = seed });
            foreach (float corner in corners) PaintRidge(paper, corner, seed);
        }

        /// <summary>Paints some of the rows of tiles.</summary>
        void PaintTiles(WorldCanvas paper, int seed)
        {
            for (int i = 2; i < 9; i++)
            {
                if ((i + seed) % 3 == 0) continue;
                float along = float.Lerp(-Corner, 1, i / 9f);
                var (from, to) = (At(along, .9f), At(along, .2f + (i + seed) % 4 * .12f));
                paper.Stroke([(from.X, from.Y, 2), (to.X, to.Y, 5)], Line with { Ink = 1.3f, Rim = 0, Dry = .6f, Seed = i + seed });
            }
        }

        void PaintRidge(WorldCanvas paper, float corner, int seed)
        {
            var (top, middle, end) = (At(corner, 1), At(corner, .4f), At(corner, 0));
            float press = 1 - .3f * corner;
            paper.Stroke([(top.X, top.Y, 4 * press), (middle.X, middle.Y, 6 * press), (end.X, end.Y, 8 * press),
                (end.X + corner * 30, end.Y + 22, 1)], Mast with { DryStart = corner > 0 ? .5f : 0, Seed = corner + seed });
        }

        /// <summary>Returns points along the eaves, from left to right.</summary>
        (float X, float Y)[] Edge()
        {
            var edge = new (float X, float Y)[3 * Steps + 1];
            for (int i = 0; i < edge.Length; i++)
            {
                int side = Math.Min(i / Steps, 2);
                float part = i / (float)Steps - side, swing = MathF.Pow(MathF.Abs(2 * part - 1), 4);
                float x = float.Lerp(corners[side], corners[side + 1], part);
                edge[i] = (Half * x, Eaves + swing * Swing(x));
            }
            return edge;
        }

        /// <summary>Returns points along the border between two slopes, from the eaves up.</summary>
        (float, float)[] Border(float corner)
        {
            var border = new (float, float)[6];
            for (int i = 0; i < border.Length; i++) border[i] = At(corner, (i + 1) / 6f);
            return border;
        }

        /// <summary>
        /// Returns a point on the roof. <paramref name="across"/> goes from -1 to 1, <paramref name="up"/> from 0 at the eaves to 1 at
        /// the wall above.
        /// </summary>
        (float X, float Y) At(float across, float up) => (across * float.Lerp(Half, Above, MathF.Pow(up, .7f)),
            Eaves + Swing(across) * (1 - up) + High * MathF.Pow(up, 1.3f));

        static float Swing(float corner) => 12 + 28 * corner * corner;
    }
}
