namespace Vorlane;

/// <summary>Shows and hides fog, plants, background and interface, so that developers can measure what they cost.</summary>
public sealed class TurnWu : Trial
{
    bool isBg = true, isUICanvas = true;

    static SceneryParts parts => App.Current.Shared<SceneryParts>();

    /// <summary>Says what the buttons do.</summary>
    public override string StatusText => "Hide fog, plants, background or interface";

    /// <summary>Draws the buttons that show and hide fog, plants, background and interface.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("Fogs", 180)) parts.Fog = !parts.Fog;
        if (gui.Button("Plant", 180)) UI_GMTools.SetAllEnabled<Reed>(parts.Plants = !parts.Plants);
        if (gui.Button("Bg", 180)) UI_GMTools.ShowLandscape(isBg = !isBg);
        if (gui.Button("UICanvas", 180)) UI_GMTools.SetAllEnabled<Canvas>(isUICanvas = !isUICanvas);
    }

    /// <summary>Shows everything again.</summary>
    protected override void OnDisabled()
    {
        parts.Fog = true;
        if (!parts.Plants) UI_GMTools.SetAllEnabled<Reed>(parts.Plants = true);
        if (!isBg) UI_GMTools.ShowLandscape(isBg = true);
        if (!isUICanvas) UI_GMTools.SetAllEnabled<Canvas>(isUICanvas = true);
    }
}
