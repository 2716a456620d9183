namespace Vorlane.Painter;

/// No edge of a rock is straight, and none is round.
static class Chipped
{
    /// longest: of its straight pieces. earliest: where a longer one may break, as a part of it from either end. aside: how far, as another.
    public static Vector2[] Outline(Vector2[] corners, float longest, float earliest, float aside, RandomSource dice)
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
            var middle = from + along * dice.Range(earliest, 1 - earliest) + new Vector2(-along.Y, along.X) * dice.Range(-aside, aside);
            Break(from, middle);
            Break(middle, to);
        }
    }
}
