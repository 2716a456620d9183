namespace Vorlane.Engine;

/// What is about to strike turns red, from its far end on.
public sealed partial class Figure
{
    /// Seconds until a part is red, and until it has cooled.
    const float HeatTime = .3f;

    float[] heat = [], heatAimed = []; // one for each part
    readonly Values heated = new();

    /// The part turns vermilion, up to this amount, while this is told in every frame, and cools when it is not.
    public void Heat(string part, float amount = 1) => Set(heatAimed, part, amount);

    void TakeHeat()
    {
        float warmer = Time.Delta / HeatTime;
        for (int i = 0; i < heat.Length; i++) heat[i] = Math.Clamp(heatAimed[i], heat[i] - warmer, heat[i] + warmer);
        Array.Clear(heatAimed);
    }

    /// Red runs out before the joint that holds the part, or a hand would wear a glove. Each has an end of its own, so each is drawn by itself.
    Look Heated(Batch batch, Part part, Matrix3x2 toWorld)
    {
        batch.Flush();
        heated.Set("held", part is PaintedPart painted ? HeldEnd(painted, frames[painted.Joint] * toWorld) : default);
        return new(App.Current.Stage.Pictures.Texture, IsLarge ? "heated-giant" : "heated", Own: heated);
    }

    /// The far end of the part, and what tells how much of the way to the held end a place lies from there. If neither end is held it is the middle,
    /// and a way along it that leads far beyond it.
    static Vector4 HeldEnd(PaintedPart part, Matrix3x2 frame)
    {
        const float beyond = 8;
        var (low, high) = (part.Picture!.Low, part.Picture.High);
        var (middle, half) = ((low + high) / 2, (high - low) / 2);
        var away = middle == Vector2.Zero ? default : Vector2.Normalize(middle);
        float reach = Vector2.Dot(Vector2.Abs(away), half);
        Vector2 far = middle, way = beyond * (half.X > half.Y ? half * Vector2.UnitX : half * Vector2.UnitY);
        if (away != default && middle.Length() >= reach / 2) (far, way) = (middle + away * reach, -2 * reach * away); // it is held by an end
        (far, way) = (Vector2.Transform(far, frame), Vector2.TransformNormal(way, frame));
        way /= way.LengthSquared();
        return new(far, way.X, way.Y);
    }
}
