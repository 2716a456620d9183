namespace Vorlane;

/// A part of the window's size, from a half to all of it.
sealed class ResolutionScale
{
    const float Min = .5f, Step = .1f;

    public float Value { get; set; } = 1;

    public int Of(int pixels) => (int)MathF.Round(pixels * Value);

    /// How many lines a camera gets. before: those that it has by itself; 0: as many as the window.
    public int Lines(int before) => Value < 1 ? Of(before > 0 ? before : App.Current.Platform.Renderer.Height) : before;

    /// With its buttons.
    public bool Changes(Tools tools)
    {
        float before = Value;
        using (tools.Row())
        {
            if (tools.Button("--", 80)) Value = Math.Max(Min, Value - Step);
            if (tools.Button("++", 80)) Value = Math.Min(1, Value + Step);
        }
        return Value != before;
    }
}
