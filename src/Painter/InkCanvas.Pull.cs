namespace Vorlane.Painter;

/// A pull of a large brush, which is full at the first place and spent at the second. What is narrower than Least stays black.
/// HasRoots: long strokes are black at their own beginning, too.
public sealed record Pulled(Vector2 Full, Vector2 Spent, float Hair, float Least = 0, bool HasRoots = true);

/// What a small figure needs so that he is no lump beside her, who alone is black: ink that thins out over the whole of him, and one grey plane
/// on what is pale.
public sealed partial class InkCanvas
{
    /// How black ink is where the brush was dipped, and the wash behind that, from its wet end to its thin one.
    const float Dipped = .93f, Wet = .74f, Thin = .36f;

    /// How dense a shadow on bone is.
    const float Shaded = .42f;

    public Pulled? Pull { get; init; }

    /// Thin ink is blue-grey, as on rocks far away, and not brown as the paper below it.
    public bool IsCool { get; init; }

    /// A wash with black streaks in it, where the brush is full. Towards its end single hairs leave the paper.
    float Spend(float density, Place place, Brush brush, float length, int x, int y)
    {
        if (Pull is not var (full, spent, hair, least, hasRoots) || 2 * place.HalfWidth < least) return density;
        var way = spent - full;
        bool isRound = brush.Round && least == 0; // over what is broad it is pulled straight
        float part = Math.Min(1, Vector2.Dot(new Vector2(x, y) - full, way) / way.LengthSquared()), own = 1.2f * place.Along / length;
        if (hasRoots && !isRound && own < part) part = float.Lerp(part, own, Noise.SmoothStep(4, 8, length / hair));
        var (along, across) = isRound ? (5 * place.Along, .6f * place.Distance * place.HalfWidth) : (place.Along, place.Across * place.HalfWidth);
        float broad = Noise.At(across / hair + brush.Seed * 5, .02f * along / hair) - .5f;
        float fine = Noise.At(3.2f * across / hair + brush.Seed, .04f * along / hair) - .5f;
        float grain = Noise.Cloud(4 * x / hair, 4 * y / hair) - .5f, pool = Noise.At(.3f * x / hair + brush.Seed, .3f * y / hair) - .5f;

        float streak = Noise.SmoothStep(-.16f, .16f, fine + .2f * grain) - .5f; // of one hair beside the next
        float wash = float.Lerp(Wet, Thin, Noise.SmoothStep(0, 1, part + .3f * (broad + pool) + .28f * streak)) + .2f * Gathered(place, hair);
        float dryness = part + .5f * broad + .8f * fine + .15f * grain;
        float black = float.Lerp(Dipped, wash, Noise.SmoothStep(.2f, .32f, dryness)) * (1 - .8f * Noise.SmoothStep(1.2f, 1.3f, dryness));
        return -MathF.Log(1 - black) / Opacity * Math.Min(1, density);
    }

    /// Wet ink runs to the border that lies away from the light.
    static float Gathered(Place place, float hair) =>
        Noise.SmoothStep(1.1f, .2f, (1 - place.Distance) * place.HalfWidth / hair) * Noise.SmoothStep(.3f, -.5f, place.Light);

    /// On a hand, a horn or a nose, on the side away from the light.
    static float Shadow(Place place, Brush brush)
    {
        if (!brush.Turns) return 0;
        float unsure = .18f * (Noise.At(place.Along * .02f, brush.Seed + 3) - .5f);
        return Shaded * Noise.SmoothStep(.3f, .42f, unsure - place.Light);
    }

    /// A mask is cut in planes: the one behind the cheekbone is grey, and a crease, so broad, leads down along it.
    public void Hollow(ReadOnlySpan<Vector2> mask, float crease)
    {
        var (columns, rows) = (Extent(mask, Vector2.UnitX), Extent(mask, Vector2.UnitY));
        Vector2 temple = At(.26f, 0), cheek = At(.2f, .5f), mouth = At(.5f, .74f), chin = At(.6f, 1);
        var shade = new Brush { Ink = Shaded, Falls = true, Rim = 0, Soft = .02f, Wobble = .03f };
        Fill([At(0, 0), temple, cheek, mouth, chin, At(0, 1)], Vector2.UnitY, shade);
        var below = Vector2.Lerp(cheek, mouth, .45f) + new Vector2(0, crease);
        Stroke([new(cheek, .2f * crease), new(below, crease), new(mouth, .2f * crease)], shade with { Ink = 2, Soft = .1f });

        Vector2 At(float across, float down) => new(float.Lerp(columns.Low, columns.High, across), float.Lerp(rows.Low, rows.High, down));
    }
}
