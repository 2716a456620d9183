namespace Vorlane.Painter;

/// <summary>
/// Paints a large, sleeping face in a cliff. <paramref name="chin"/>: the position of its chin, in hundredths of a world unit.
/// <paramref name="size"/>: the distance from there to its hair, in the same unit. <paramref name="leans"/>: how far the face
/// leans to the right, in degrees.
/// </summary>
sealed class StoneFace(WorldCanvas paper, (float X, float Y) chin, float size, float leans)
{
    static readonly Brush Bare = new() { Ink = .03f, Cover = 1, Soft = .04f, Rim = 0, Wobble = .05f };
    static readonly Brush Hollow = new() { Ink = .45f, IsShadow = true, Rim = 0, Soft = .02f, Wobble = .06f, DryStart = .25f, Dry = .9f,
        Bristle = 7 };
    static readonly Brush Line = new() { Ink = 2.2f, InkEnd = 1, Rim = 0, Soft = .08f, Wobble = .1f, Dry = .95f, Bristle = 4, FrayedPart = .35f };
    static readonly Brush Jaw = Line with { Ink = .7f, InkEnd = .3f, DryStart = .5f }; // a firm line would be a second mouth

    static readonly (float X, float Y)[] middle = [(2, 106), (-4, 96), (-7, 87), (-7, 80), (-2, 73), (-5, 66), (-10, 57), (-11.5f, 55.5f),
        (-9, 53.5f), (-18, 45), (-17, 42), (-8, 40), (-9, 36), (-12, 33), (-8, 30.5f), (-11, 27), (-7, 22.5f), (-10, 16), (-9, 8), (-2, 1), (8, -6)];
    static readonly (float X, float Y)[] side = [(8, 1), (14, 12), (14, 28), (22, 44), (36, 52), (41, 60), (33, 72), (22, 90), (12, 104)];

    static readonly (float X, float Y)[] profile = [(2, 112), (16, 106), (24, 97), (27.5f, 88), (27.5f, 81), (29, 77), (26, 71), (28, 65), (32, 57),
        (37, 50), (40, 45), (39, 41), (33, 38), (32, 35), (35, 31.5f), (34.5f, 29.5f), (31, 28), (34, 25), (33, 21.5f), (29, 19), (32.5f, 14),
        (32.5f, 7), (28, 1), (16, -3), (2, -7)];
    static readonly (float X, float Y)[] back = [(-4, 104), (-9, 92), (-13, 80), (-17, 70), (-18, 58), (-16, 46), (-13, 34), (-10, 22), (-6, 12),
        (-2, 2), (-6, -8)];

    readonly Matrix3x2 place = Matrix3x2.CreateScale(size / 100) * Matrix3x2.CreateRotation(-leans * MathF.PI / 180)
        * Matrix3x2.CreateTranslation(chin.X, chin.Y);

    /// <summary>
    /// Paints a cliff with the face in it, which looks to the left. <paramref name="corners"/>: the cliff's outline.
    /// <paramref name="above"/> and <paramref name="below"/>: the line between light and shade, above the face and below it, each
    /// from top to bottom. All points are in hundredths of a world unit. <paramref name="broad"/>: the distance between folds of
    /// the cliff, in pixels.
    /// </summary>
    public void Paint((float X, float Y)[] corners, (float X, float Y)[] above, (float X, float Y)[] below, float broad, float seed)
    {
        Carve(corners, [.. above, .. At(middle), .. below], broad, seed);
        paper.Fill(At([.. middle.Select(static at => (at.X + 3, at.Y)), .. side]), Bare);
        Plane(.4f, (-6, 75), (7, 78), (21, 77), (33, 70), (42, 57), (30, 62), (18, 61.5f), (7, 60), (2, 63), (-5, 67)); // below the brow
        Plane(.2f, (43, 51), (27, 46), (19, 33), (13, 12), (21, 19), (33, 31), (41, 41)); // below the cheekbone
        Stroke(Line, (-4, 73, 1.2f), (2, 76.5f, 2.6f), (11, 78.5f, 3), (22, 77, 2.2f), (33, 70.5f, 1.1f), (41, 61, .3f));
        Plane(.3f, (-9, -3), (2, 0), (14, 1), (24, 9), (30, 20), (31, 6), (22, -8), (6, -13), (-10, -12)); // below the jaw
        Stroke(Jaw, (39, 46, .3f), (36, 32, 1), (29, 16, 1.4f), (18, 4, .9f), (10, 0, .2f));
        Stroke(Line, (6, 57.5f, .3f), (14, 56.5f, 1.5f), (22, 57.5f, 1.5f), (31, 60.5f, .3f)); // an eye that is closed
        Stroke(Line, (-2, 45, .3f), (-1.5f, 42, .9f), (-6, 39.8f, 1.4f), (-13, 40.5f, .4f)); // nostril
        Stroke(Line, (-10, 30.5f, .6f), (-4, 30.4f, 1.5f), (3, 30.6f, 1.1f), (9, 29, .3f));
    }

    /// <summary>
    /// Paints a cliff whose right border is the face in profile, which looks to the right. <paramref name="corners"/>: the
    /// outline of the rest of the cliff, from below the chin to above the forehead. <paramref name="above"/> and
    /// <paramref name="below"/>: the line between light and shade, above the head and below it, each from top to bottom. All
    /// points are in hundredths of a world unit. <paramref name="broad"/>: the distance between folds of the cliff, in pixels.
    /// </summary>
    public void PaintProfile((float X, float Y)[] corners, (float X, float Y)[] above, (float X, float Y)[] below, float broad, float seed)
    {
        Carve([.. corners, .. At(profile)], [.. above, .. At(back), .. below], broad, seed);
        Stroke(Hollow, (27, 69, 2), (20, 67, 5), (9, 65, 5), (-2, 64, 2));
        Stroke(Line, (29, 74, .8f), (23, 74.5f, 3.2f), (14, 74.5f, 2.6f), (3, 70, 1.2f), (-5, 64, .3f));
        Stroke(Line, (26, 60, .4f), (20, 57.5f, 1.8f), (11, 56.5f, 2.4f), (0, 59, .3f));
        Stroke(Line, (38, 40, .4f), (32, 38.5f, 1.8f), (27.5f, 40, 1.7f), (27.5f, 45, .3f));
        Stroke(Line, (34, 29.5f, .4f), (29, 28.5f, 1.7f), (24, 28.5f, 1.4f), (18, 27, .3f));
        Stroke(Line, (30, 3, .4f), (22, -1, 2.2f), (10, 0, 2.8f), (-3, 9, 2.2f), (-10, 24, 1.2f), (-12, 38, .3f));
        Stroke(Line, (-6, 62, .3f), (-11, 66, 1.6f), (-15, 60, 2), (-14, 48, 1.4f), (-10, 38, .4f)); // ear
    }

    void Carve((float X, float Y)[] corners, (float X, float Y)[] ridge, float broad, float seed) =>
        new Cliff(paper.Canvas, paper.ToPixels(corners), paper.ToPixels(ridge), broad, seed) { IsCarved = true, Full = .8f, Mist = .6f }.Paint();

    /// <summary>Paints a plane of the face that is turned from the light.</summary>
    void Plane(float ink, params (float X, float Y)[] corners) =>
        paper.Fill(At(corners), Hollow with { Ink = ink, Seed = corners[0].X + 10 }, Vector2.Normalize(new(-.35f, 1)));

    void Stroke(Brush brush, params ReadOnlySpan<Dab> line)
    {
        var placed = new Dab[line.Length];
        for (int i = 0; i < placed.Length; i++)
        {
            var at = Vector2.Transform(new(line[i].X, line[i].Y), place);
            placed[i] = (at.X, at.Y, line[i].Half * size / 100);
        }
        paper.Stroke(placed, brush with { Seed = line[0].X + 10 });
    }

    (float X, float Y)[] At((float X, float Y)[] points) => [.. points.Select(point =>
    {
        var at = Vector2.Transform(new(point.X, point.Y), place);
        return (at.X, at.Y);
    })];
}
