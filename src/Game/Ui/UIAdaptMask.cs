using static Vorlane.NumberConst.ResolutionConst;

namespace Vorlane;

/// Two bars, above and below what was made for 16:9, in windows that are narrower.
public sealed class UIAdaptMask : Component
{
    const float OFFSET = 10; // they lie over its edges

    [Authored] readonly Box _TransTop = null!, _TransBottom = null!;

    protected override void Wake() => fit();
    protected override void Update() => fit(); // a window may get another shape

    void fit()
    {
        var screen = App.Current.Platform.Renderer;
        float beyond = (float)screen.Height * DESIGNED_SCREEN_WIDTH / screen.Width - DESIGNED_SCREEN_HEIGHT;
        foreach (var bar in (ReadOnlySpan<Box>)[_TransTop, _TransBottom])
        {
            bar.Object.Active = beyond > 0;
            if (beyond > 0) bar.Size = bar.Size with { Y = beyond / 2 + OFFSET };
        }
    }
}
