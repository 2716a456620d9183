namespace Vorlane;

/// A part of the window's size, from a half to all of it.
sealed class ResolutionScale
{
    const float Min = .5f, Step = .1f;

    public float Value { get; set; } = 1;

    public int Of(int pixels) => (int)MathF.Round(pixels * Value);

    /// For a camera; 0 is as high as the window.
    public int Lines => Value < 1 ? Of(App.Current.Platform.Renderer.Height) : 0;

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
