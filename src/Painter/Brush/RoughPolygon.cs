namespace Vorlane.Painter;

/// <summary>Breaks straight outlines into short, crooked pieces, as rock has them.</summary>
static class RoughPolygon
{
    /// <summary>
    /// Splits the sides of a polygon at random points, until all pieces are shorter than <paramref name="longest"/>, and moves
    /// these points sideways. <paramref name="earliest"/>: shortest distance from a split to the ends of the piece.
    /// <paramref name="maxOffset"/>: greatest distance that a point is moved. These two are fractions of the piece's length.
    /// </summary>
    public static Vector2[] Create(Vector2[] corners, float longest, float earliest, float maxOffset, RandomSource random)
    {
        var outline = new List<Vector2>();
        for (int i = 0; i < corners.Length; i++) Break(corners[i], corners[(i + 1) % corners.Length]);
        return [.. outline];

        void Break(Vector2 from, Vector2 to)
        {
            var along = to - from;
            if (along.Length() < longest)
            {
                outline.Add(from);
                return;
            }
            var middle = from + along * random.Range(earliest, 1 - earliest) + new Vector2(-along.Y, along.X) * random.Range(-maxOffset, maxOffset);
            Break(from, middle);
            Break(middle, to);
        }
    }
}
