namespace Vorlane.Painter;

/// A sleeping face in a cliff. Forehead, nose, mouth and chin are the ridge on which light and shade meet: what is turned away is one shadow with the
/// rock. On the other side lies bare paper, and on that are five strokes. From its chin to its hair it measures a hundred.
/// chin: where that is. leans: to the right, in degrees.
sealed class StoneFace(PropCanvas paper, (float X, float Y) chin, float size, float leans)
{
    static readonly Brush Bare = new() { Ink = .03f, Cover = 1, Soft = .04f, Rim = 0, Wobble = .05f };
    static readonly Brush Hollow = new() { Ink = .45f, Falls = true, Rim = 0, Soft = .2f, Wobble = .1f, Dry = .95f, Bristle = 7 };
    static readonly Brush Line = new() { Ink = 2.2f, InkEnd = 1, Rim = 0, Soft = .08f, Wobble = .1f, Dry = .95f, Bristle = 4, Part = .35f };

    static readonly (float X, float Y)[] middle = [(0, 106), (3, 94), (5, 86), (3, 79), (-2, 72), (0, 64), (4, 55), (9, 47), (11, 43), (9, 39.5f),
        (2, 38), (1, 35), (5, 32), (1, 29.5f), (5, 26), (3, 22), (-2, 19), (2, 14), (4, 8), (0, 1), (-8, -6)];
    static readonly (float X, float Y)[] side = [(10, 0), (22, 7), (34, 25), (39, 52), (39, 78), (33, 96), (18, 105)];

    static readonly (float X, float Y)[] profile = [(2, 112), (16, 106), (24, 97), (27.5f, 88), (27.5f, 81), (29, 77), (26, 71), (28, 65), (32, 57),
        (37, 50), (40, 45), (39, 41), (33, 38), (32, 35), (35, 31.5f), (34.5f, 29.5f), (31, 28), (34, 25), (33, 21.5f), (29, 19), (32.5f, 14),
        (32.5f, 7), (28, 1), (16, -3), (2, -7)];
    static readonly (float X, float Y)[] back = [(-4, 104), (-9, 92), (-13, 80), (-17, 70), (-18, 58), (-16, 46), (-13, 34), (-10, 22), (-6, 12),
        (-2, 2), (-6, -8)];

    readonly Matrix3x2 place = Matrix3x2.CreateScale(size / 100) * Matrix3x2.CreateRotation(-leans * MathF.PI / 180)
        * Matrix3x2.CreateTranslation(chin.X, chin.Y);

    /// See Cliff: its ridge comes down to the forehead, and goes on below the chin.
    public void Paint((float X, float Y)[] corners, (float X, float Y)[] above, (float X, float Y)[] below, float broad, float seed)
    {
        Carve(corners, [.. above, .. At(middle), .. below], broad, seed);
        paper.Fill(At([.. middle.Select(static at => (at.X + 3, at.Y)), .. side]), Bare);
        Stroke(Hollow, (2, 68, 3), (12, 69, 5), (24, 69, 5), (38, 63, 2)); // below the brow
        Stroke(Line, (-4, 68, .6f), (2, 73, 2.4f), (11, 77, 3.2f), (23, 78, 2.4f), (33, 74, 1.2f), (41, 67, .3f));
        Stroke(Line, (9, 60, .4f), (15, 57.5f, 1.6f), (24, 56.5f, 2.4f), (33, 56.5f, 1.8f), (40, 58, .3f)); // lashes
        Stroke(Line, (12, 46, .3f), (15, 42.5f, 1.5f), (11, 39.5f, 1.8f), (3, 38, .4f)); // nostril
        Stroke(Line, (-6, 30, .4f), (1, 29.6f, 1.4f), (6, 31, 1.6f), (12, 29.5f, 1.5f), (20, 29, .3f));
        Stroke(Line, (-6, -5, 1), (4, -2, 2.4f), (17, 3, 2), (29, 16, 1.2f), (37, 36, .7f), (40, 56, .2f)); // jaw
    }

    /// From the side, looking into the light. The outline of the rock begins below the chin, and ends above the forehead.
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
        new Cliff(paper.Canvas, paper.ToPixels(corners), paper.ToPixels(ridge), broad, seed) { IsCarved = true, Full = .8f }.Paint();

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
