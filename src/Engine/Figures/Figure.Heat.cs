namespace Vorlane.Engine;

// The part of Figure that announces attacks: the limb or weapon that is about to attack turns red, from its far end on.
public sealed partial class Figure
{
    // Seconds in which a part turns fully red or cools down.
    const float HeatTime = .3f;

    float[] heat = [], heatAimed = []; // present and requested amount for each part
    readonly ShaderValues heated = new();

    /// <summary>
    /// Turns a part red, as before an attack. Must be called in every frame: without a call the part cools down. amount: how red
    /// it gets, from 0 to 1.
    /// </summary>
    public void Heat(string part, float amount = 1) => Set(heatAimed, part, amount);

    // Moves each part's red towards the requested amount, and clears the requests.
    void UpdateHeat()
    {
        float warmer = Time.Delta / HeatTime;
        for (int i = 0; i < heat.Length; i++) heat[i] = Math.Clamp(heatAimed[i], heat[i] - warmer, heat[i] + warmer);
        Array.Clear(heatAimed);
    }

    // Returns the material of a red part. The red ends before the joint that holds the part, or a hand would seem to wear a red glove. The end
    // differs for each part, so each is a draw call of its own.
    RenderState Heated(Batch batch, Part part, Matrix3x2 toWorld)
    {
        batch.Flush();
        heated.Set("held", part is PaintedPart painted ? HeldEnd(painted, frames[painted.Joint] * toWorld) : default);
        return new(App.Current.Graphics.Atlas.Texture, IsLarge ? "heated-giant" : "heated", OwnValues: heated);
    }

    // Returns the far end of the part (X, Y), and a vector (Z, W) whose dot product with the offset from there is 0 at the far end and 1 at the held
    // end. If the joint holds the part by its middle, the far end is that middle, and the vector is so short that all of the part turns red.
    static Vector4 HeldEnd(PaintedPart part, Matrix3x2 frame)
    {
        const float beyond = 8;
        var (low, high) = (part.Image!.Low, part.Image.High);
        var (middle, half) = ((low + high) / 2, (high - low) / 2);
        var away = middle == Vector2.Zero ? default : Vector2.Normalize(middle);
        float reach = Vector2.Dot(Vector2.Abs(away), half);
        Vector2 far = middle, axis = beyond * (half.X > half.Y ? half * Vector2.UnitX : half * Vector2.UnitY);
        if (away != default && middle.Length() >= reach / 2) (far, axis) = (middle + away * reach, -2 * reach * away); // held by an end
        (far, axis) = (Vector2.Transform(far, frame), Vector2.TransformNormal(axis, frame));
        axis /= axis.LengthSquared();
        return new(far, axis.X, axis.Y);
    }
}
