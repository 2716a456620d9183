namespace Vorlane.Painter;

/// What a small dark figure needs so that it is no lump: black that runs dry over the whole of it, and one shadow on what is pale.
public sealed partial class InkCanvas
{
    /// How dense ink is on hairs that are nearly spent, and where they have left the paper.
    const float Grey = .62f, Bare = .06f;

    /// Black is wet at the first place and spent at the second. On the way one hair of the brush after the other turns grey; each is so broad.
    public (Vector2 Full, Vector2 Spent, float Hair)? Pull { get; init; }

    float Spend(float density, Place place, Brush brush, int x, int y)
    {
        if (Pull is not var (full, spent, hair)) return density;
        const float driest = 1.1f; // beyond its end it stays as it is there
        var way = spent - full;
        float part = Math.Min(driest, Vector2.Dot(new Vector2(x, y) - full, way) / way.LengthSquared());
        float along = place.Along / hair, across = place.Across * place.HalfWidth / hair;
        if (brush.Round) (along, across) = (5 * along, .6f * place.Distance * place.HalfWidth / hair);
        float broad = Noise.At(across + brush.Seed * 5, along * .02f) - .5f, fine = Noise.At(across * 3.2f + brush.Seed, along * .04f) - .5f;
        float spending = part + .5f * broad + .8f * fine;
        float grey = Noise.SmoothStep(.46f, .5f, spending), bare = Noise.SmoothStep(1.3f, 1.36f, spending);
        return float.Lerp(density, float.Lerp(Grey, Bare, bare) * Math.Min(1, density), grey); // one even grey: shades of it would be stripes
    }

    /// The one grey shadow on a mask or a hand, on the side away from the light: nothing else is as pale and has so broad a contour.
    static float Shadow(Place place, Brush brush)
    {
        if (brush is not { Press: > 0, Ink: < .1f, Contour: > 0, Edge: >= 5 }) return 0;
        float unsure = .18f * (Noise.At(place.Along * .02f, brush.Seed + 3) - .5f);
        return .42f * Noise.SmoothStep(.3f, .42f, unsure - place.Light);
    }
}
