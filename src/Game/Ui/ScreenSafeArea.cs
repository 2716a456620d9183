namespace Vorlane;

/// <summary>
/// Keeps the component's box clear of the covered parts at the upper and lower edge of the screen, for example of a camera.
/// Adapts only once, at the start. The box has to fill its parent.
/// </summary>
public sealed class ScreenSafeArea : Component
{
    /// <summary>Sets the upper and lower margin of the box. Later changes of the screen have no effect.</summary>
    protected override void Start()
    {
        var (screen, safeArea, box) = (App.Current.Platform.Renderer, App.Current.Platform.SafeArea, Get<Box>()!);
        float height = Object.Parent!.Get<Box>()!.Size.Y;
        box.Anchor = box.Anchor with { Margin = new(0, safeArea.Min.Y * height), FarMargin = new(0, (1 - safeArea.Max.Y) * height) };
        App.Current.Journal.Info(StringHelper.Format("Screen Width : {0} , Height : {1}", screen.Width, screen.Height));
        App.Current.Journal.Info(StringHelper.Format("SaveArea : {0}", safeArea));
    }
}
