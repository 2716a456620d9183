namespace Vorlane;

/// <summary>A factor, from 0.5 to 1, by which developers lower the resolution of cameras in a trial. Has two buttons to change it.</summary>
sealed class ResolutionScale
{
    const float Min = .5f, Step = .1f;

    /// <summary>The scale, from 0.5 to 1.</summary>
    public float Value { get; set; } = 1;

    /// <summary>Returns a number of pixels multiplied by the scale, rounded.</summary>
    public int Apply(int pixels) => (int)MathF.Round(pixels * Value);

    /// <summary>
    /// Returns the vertical resolution in pixels that a camera should have with this scale. lines: the camera's vertical
    /// resolution without the scale, or 0 if that is the window's.
    /// </summary>
    public int LinesFor(int lines) => Value < 1 ? Apply(lines > 0 ? lines : App.Current.Platform.Renderer.Height) : lines;

    /// <summary>Draws the buttons for the scale and handles clicks. Returns true if the scale was changed.</summary>
    public bool DrawButtons(ImmediateGui gui)
    {
        float before = Value;
        using (gui.Row())
        {
            if (gui.Button("--", 80)) Value = Math.Max(Min, Value - Step);
            if (gui.Button("++", 80)) Value = Math.Min(1, Value + Step);
        }
        return Value != before;
    }
}
