namespace Vorlane;

/// <summary>
/// A robe that lies on the ground round a figure which rises out of it. The robe follows its wearer sideways, and unfolds as far as he has
/// risen.
/// </summary>
public sealed class HLSGRobe : Component
{
    const float Height = 7.5f; // how far the wearer rises

    [Authored(Main = true)] readonly SceneObject wearer = null!;

    Figure figure = null!;
    float aside, seated;

    /// <summary>Remembers how the robe lies relative to its wearer.</summary>
    protected override void Wake()
    {
        figure = Get<Figure>()!;
        var from = Object.Position2D;
        (aside, seated) = (from.X - wearer.Position2D.X, wearer.Position2D.Y);
    }

    /// <summary>Moves the robe along with its wearer, and unfolds it as far as he has risen.</summary>
    protected override void Animate()
    {
        var position = wearer.Position2D;
        Object.Position2D = new(position.X + aside, Object.Position2D.Y);
        figure.BeginPose();
        figure.AddMotion("rise", Math.Clamp((position.Y - seated) / Height, 0, 1), 1);
    }
}
