namespace Vorlane.Painter;

/// <summary>Brushes for bronze, and a method that paints chains.</summary>
static class Metal
{
    /// <summary>A brush for dark bronze.</summary>
    public static readonly Brush Bronze = new() { Ink = 2.8f, Cover = 1, Rim = .55f, Soft = .03f, Wobble = .03f, Bristle = 11, Dry = .08f };

    /// <summary>A brush for the shading of bronze.</summary>
    public static readonly Brush Shade = new() { Ink = 1.5f, Dry = .35f, Wobble = .2f };

    /// <summary>
    /// Paints a bronze chain between two points. <paramref name="links"/> is the number of its links. Links that are seen from
    /// the front alternate with links that are seen from their edge.
    /// </summary>
    public static void PaintChain(WorldCanvas paper, Vector2 from, Vector2 to, int links)
    {
        var step = (to - from) / links;
        var across = new Vector2(-step.Y, step.X) * .27f;
        for (int i = 0; i < links; i++)
        {
            var (a, b) = (from + step * (i - .14f), from + step * (i + 1.14f));
            if (i % 2 == 1) paper.Stroke([(a.X, a.Y, 9), ((a.X + b.X) / 2, (a.Y + b.Y) / 2, 11), (b.X, b.Y, 9)], Bronze);
            else
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    var (high, low) = (Vector2.Lerp(a, b, .22f) + across * side, Vector2.Lerp(a, b, .78f) + across * side);
                    paper.Stroke([(a.X, a.Y, 8), (high.X, high.Y, 9), (low.X, low.Y, 9), (b.X, b.Y, 8)], Bronze);
                }
        }
    }
}
