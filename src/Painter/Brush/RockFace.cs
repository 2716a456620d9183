namespace Vorlane.Painter;

/// <summary>
/// One flat surface of a painted rock. <paramref name="Corners"/>: its outline, in world units from the upper left corner of the
/// canvas. <paramref name="Ink"/>: ink density. <paramref name="Reach"/>: width of the shade along its borders, in world units; 0
/// for none. <paramref name="Turn"/>: direction of the brush, in radians counterclockwise from straight down.
/// <paramref name="Rough"/>: how crooked the outline is; 0 is straight. <paramref name="Grain"/>: how visible the brush's hairs
/// are; 1 is normal.
/// </summary>
readonly record struct RockFace((float X, float Y)[] Corners, float Ink, float Reach, float Turn, float Rough, float Grain = 1)
{
    // The scale of the brush's hairs, and of the hairs in washes, as pixels per world unit.
    const float Pixels = 32, Broad = 15;

    /// <summary>Paints the surface over what was there. <paramref name="random"/> decides how its border breaks.</summary>
    public void Paint(InkCanvas canvas, float pixelsPerUnit, RandomSource random)
    {
        var outline = RoughPolygon.Create([.. Corners.Select(static corner => new Vector2(corner.X, corner.Y))], 1.1f, .25f, Rough, random);
        var (low, high) = (outline.Aggregate(Vector2.Min), outline.Aggregate(Vector2.Max));
        float seed = random.Range(0f, 50);
        for (int y = 0; y < canvas.Height; y++)
            for (int x = 0; x < canvas.Width; x++)
            {
                var point = new Vector2(x + .5f, y + .5f) / pixelsPerUnit;
                if (Vector2.Clamp(point, low, high) != point) continue;
                var hairs = new Vector2(AxeCut.HairThreshold(point * Pixels, 1.2f), AxeCut.HairThreshold(point * Pixels, 0));
                point += .07f * (hairs - new Vector2(.5f)); // hairs cross the border
                float part = Math.Min(InkCanvas.DepthInside(outline, point).Depth * pixelsPerUnit + .5f, 1);
                if (part > 0) canvas.CoverPixel(y * canvas.Width + x, InkAt(point, outline, seed) * part, part);
            }
    }

    float InkAt(Vector2 point, Vector2[] outline, float seed)
    {
        var pulled = point * Broad + new Vector2(90 * seed, 0);
        float hair = AxeCut.HairThreshold(pulled, Turn), wash = Ink * (1 + Grain * (1.1f * hair - .55f));
        if (Reach == 0) return wash;
        float lit = ToBorder(outline, point, -AxeCut.AwayFromLight), low = ToBorder(outline, point, AxeCut.AwayFromLight),
            load = .85f - .9f * low / Reach;
        float press = Noise.At(.5f * point.X + seed, .5f * point.Y);
        float line = 1.2f * Within(lit, .3f * (press - .42f)), bare = Within(lit, Chip(.3f * (point.X + point.Y) + seed));
        float dry = Grain * Noise.SmoothStep(.66f, .7f, hair + .12f * Noise.SmoothStep(1.5f, 0, lit) - .1f * Ink);
        return wash * (1 - Math.Max(.7f * bare, .4f * dry)) + Math.Max(line, AxeCut.Ink(pulled, Turn, load));
    }

    /// <summary>
    /// Returns the depth of a chip that has broken off the border here, for about one in three pieces of it, and less than 0 elsewhere.
    /// Each chip is deepest near its upper end.
    /// </summary>
    static float Chip(float along)
    {
        float number = MathF.Floor(along), part = along - number;
        return (1.4f * Noise.At(number, 3) - .8f) * Math.Min(part / .2f, (.8f - part) / .6f);
    }

    static float Within(float away, float thick) => thick > 0 ? Noise.SmoothStep(.02f, -.02f, away - thick) : 0;

    /// <summary>Returns the distance to the nearest part of the border that faces this direction.</summary>
    static float ToBorder(Vector2[] outline, Vector2 point, Vector2 turned)
    {
        float min = float.MaxValue;
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var along = to - from;
            if (Vector2.Dot(new Vector2(along.Y, -along.X), turned) < .3f * along.Length()) continue;
            float part = Math.Clamp(Vector2.Dot(point - from, along) / along.LengthSquared(), 0, 1);
            min = Math.Min(min, Vector2.Distance(point, from + along * part));
        }
        return min;
    }
}
