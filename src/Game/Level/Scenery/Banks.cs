namespace Vorlane;

/// <summary>
/// The kind of decoration behind a piece of ground: banks of earth (mound), ruined walls (ruin), rails with posts, heaps of
/// rubbish, rows of graves, rocks (crags), or what the wind has piled up (drift).
/// </summary>
public enum BankForm { mound, ruin, rail, heap, graves, crags, drift }

/// <summary>Creates low walls, banks and rails behind a piece of ground, as decoration. Nobody can stand on them.</summary>
static class Banks
{
    // How far below the ground line the ends of a bank are.
    const float Sunk = .4f;

    // Distance between two points of an outline, in world units.
    const float Step = .6f;

    // Distance between two posts of a rail, in world units.
    const float Panel = 3.3f;

    /// <summary>
    /// Returns the banks or rails behind a piece of ground, as pieces to paint. Empty if its look has none, or if the piece
    /// floats. The same seed always gives the same result.
    /// </summary>
    public static IEnumerable<GroundPiece> Behind(GroundPiece piece, int seed)
    {
        var (look, line) = (piece.Look, piece.Line);
        if (look.banks == default || piece.Floats) yield break;
        var random = new RandomSource((uint)(seed * 53 + (int)line.Left));
        const float brink = 3; // no bank sticks out behind a cliff
        bool isRail = look.bankForm == BankForm.rail;
        var (shortest, widestGap) = isRail ? (8, 11) : (17, 45); // a few long ones, because many small ones look like molehills
        for (float x = line.Left + brink + random.Range(0, 7); x < line.Right - brink - 4;)
        {
            float length = Math.Min(random.Range(shortest, shortest * 2.6f), line.Right - brink - x),
                height = random.Range(look.banks.X, look.banks.Y);
            float crest = random.Range(.25f, .7f);
            if (!isRail) yield return Bank(piece, x, length, height, crest);
            else if (line.IsStraight(x, x + length)) yield return Rail(piece, x, MathF.Floor(length / Panel) * Panel, look.banks.X);
            x += length + random.Range(widestGap * .1f, widestGap);
        }
    }

    /// <summary>
    /// Returns a rail for each flight of stairs on a piece of ground, as pieces to paint. Empty if its look has no balustrade, or
    /// if the piece floats.
    /// </summary>
    public static IEnumerable<GroundPiece> RailsBesideStairs(GroundPiece piece)
    {
        var (look, line) = (piece.Look, piece.Line);
        if (look.balustrade == 0 || piece.Floats) yield break;
        for (float x = line.Left, end; x < line.Right - Panel; x = end + Panel)
        {
            for (end = x; end < line.Right - Panel && Climbs(end);) end += Panel;
            if (end > x) yield return Rail(piece, x, end - x, look.balustrade);
        }

        bool Climbs(float from)
        {
            var climb = line.SlopeNear(from + Panel / 2);
            return climb.Length > 0 && climb[0].X < from + Panel && climb[^1].X > from;
        }
    }

    // A bank rises out of the ground up to its crest and sinks back into it.
    static GroundPiece Bank(GroundPiece piece, float x, float length, float height, float crest) => piece with
    {
        Line = Above(piece.Line, x, length,
            (at, part) => height * Outline(piece.Look.bankForm, at, part < crest ? part / crest : (1 - part) / (1 - crest)) - Sunk),
        Shader = "bank",
        FrontEdgeOffset = 0,
        Depth = height + Sunk,
    };

    // A rail has the same height everywhere. Air is visible between its posts, so that players don't take it for a ledge.
    static GroundPiece Rail(GroundPiece piece, float x, float length, float height) =>
        piece with { Line = Above(piece.Line, x, length, (_, _) => height), Shader = "rail", FrontEdgeOffset = 0, Depth = height };

    // height receives an x coordinate, and which part of the length lies before it, from 0 to 1.
    static GroundLine Above(GroundLine ground, float x, float length, Func<float, float, float> height)
    {
        var points = new Vector2[(int)(length / Step) + 2];
        for (int i = 0; i < points.Length; i++)
        {
            float part = i / (points.Length - 1f), at = x + length * part;
            points[i] = new(at, ground.HeightAt(at) + height(at, part));
        }
        return new(points);
    }

    // Returns the relative height of a bank at x, from 0 to 1. toCrest is 0 at the ends of the bank and 1 at its crest.
    static float Outline(BankForm form, float x, float toCrest)
    {
        float round = toCrest * toCrest * (3 - 2 * toCrest);
        return form switch
        {
            // some stones are missing
            BankForm.ruin => MathF.Min(1, toCrest * 1.6f) * (.45f + .55f * MathF.Abs(MathF.Sin(MathF.Floor(x / 1.8f) * 2.3f))),
            BankForm.graves => MathF.Min(1, toCrest * 3) * (.6f + .4f * MathF.Sin(MathF.Floor(x / 4.6f) * 2.1f))
                * MathF.Sqrt(MathF.Abs(MathF.Sin(x / 4.6f * MathF.PI))),
            BankForm.crags => toCrest * (.6f + .4f * MathF.Sin(MathF.Floor(x / 1.7f) * 4)),
            BankForm.drift => toCrest * toCrest * toCrest,
            BankForm.heap => round * (.5f + .5f * MathF.Abs(MathF.Sin(x * .8f))),
            _ => round * (1 + .12f * MathF.Sin(x * 1.3f)),
        };
    }
}
