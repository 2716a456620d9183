namespace Vorlane;

/// Low walls and banks behind a piece of ground. They come and go, so that ground and air don't meet in one ruled line.
/// Nobody can step on them.
static class Banks
{
    /// Their ends lie so far below the line.
    const float Sunk = .4f;

    public static IEnumerable<GroundPiece> Behind(GroundPiece piece, int seed)
    {
        var (look, line) = (piece.Look, piece.Line);
        if (look.banks == default || piece.Floats) yield break;
        var dice = new Dice((uint)(seed * 53 + (int)line.Left));
        for (float x = line.Left + dice.Range(0, 7); x < line.Right - 4;)
        {
            float length = Math.Min(dice.Range(8, 22), line.Right - x), height = dice.Range(look.banks.X, look.banks.Y);
            if (look.stairs > 0)
            {
                yield return Wall(piece, x, length, height, dice.Range(.6f, 3));
                if (dice.Chance(.6f)) yield return Wall(piece, x + length * dice.Range(.5f, .8f), length * .7f, height * dice.Range(.35f, .6f), .6f); // a step down
            }
            else yield return Bank(piece, x, length, height, dice.Range(.25f, .7f));
            x += length + dice.Range(1, 11);
        }
    }

    /// Level, as it was built, and broken down to the ground at both ends.
    static GroundPiece Wall(GroundPiece piece, float x, float length, float height, float broken)
    {
        float end = Math.Min(x + length, piece.Line.Right), foot = Math.Min(piece.Line.HeightAt(x), piece.Line.HeightAt(end)) - Sunk, top = foot + Sunk + height;
        return piece with { Line = new([new(x, foot), new(x + broken, top), new(end - height, top), new(end, foot)]) };
    }

    /// Rises out of the ground, steeper on one side, and goes back into it.
    static GroundPiece Bank(GroundPiece piece, float x, float length, float height, float crest)
    {
        var points = new Vector2[16];
        for (int i = 0; i < points.Length; i++)
        {
            float part = i / (points.Length - 1f), toCrest = part < crest ? part / crest : (1 - part) / (1 - crest);
            float at = x + length * part, above = toCrest * toCrest * (3 - 2 * toCrest) * (1 + .12f * MathF.Sin(at * 1.3f));
            points[i] = new(at, piece.Line.HeightAt(at) + height * above - Sunk);
        }
        return piece with { Line = new(points) };
    }
}
