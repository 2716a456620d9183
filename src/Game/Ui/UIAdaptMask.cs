using static Vorlane.NumberConst.ResolutionConst;

namespace Vorlane;

/// <summary>Covers what is above and below the 16:9 picture with two bars, in windows that are narrower than 16:9.</summary>
public sealed class UIAdaptMask : Component
{
    const float OFFSET = 10; // how far the bars overlap the picture, in units

    [Authored] readonly Box _TransTop = null!, _TransBottom = null!;

    /// <summary>Sets the height of the bars.</summary>
    protected override void Wake() => fit();

    /// <summary>Adjusts the height of the bars, since the window may have been resized.</summary>
    protected override void Update() => fit();

    void fit()
    {
        var screen = App.Current.Platform.Renderer;
        float excess = (float)screen.Height * DESIGNED_SCREEN_WIDTH / screen.Width - DESIGNED_SCREEN_HEIGHT;
        foreach (var bar in (ReadOnlySpan<Box>)[_TransTop, _TransBottom])
        {
            bar.Object.Active = excess > 0;
            if (excess > 0) bar.Size = bar.Size with { Y = excess / 2 + OFFSET };
        }
    }
}
