namespace Vorlane;

/// A robe that lies on the ground round somebody who rises out of it: it goes along with him, and how it falls depends on how high he stands.
public sealed class HLSGRobe : Component
{
    const float Height = 7.5f; // to which he rises

    [Authored(Main = true)] readonly SceneObject wearer = null!;

    Figure figure = null!;
    float aside, seated;

    protected override void Wake()
    {
        figure = Get<Figure>()!;
        var from = Object.Place;
        (aside, seated) = (from.X - wearer.Place.X, wearer.Place.Y);
    }

    protected override void Animate()
    {
        var place = wearer.Place;
        Object.Place = new(place.X + aside, Object.Place.Y);
        figure.BeginPose();
        figure.Lay("rise", Math.Clamp((place.Y - seated) / Height, 0, 1), 1);
    }
}
