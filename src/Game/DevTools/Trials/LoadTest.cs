namespace Vorlane;

/// <summary>
/// Opens panels of the interface as the game does, so that developers see how long each takes. Can also release the panels that
/// aren't open.
/// </summary>
public sealed class LoadTest : Trial
{
    static readonly (string Name, UIPanelType Type)[] pages =
        [("UI_ChapterSelect", UIPanelType.ChapterSelect), ("UI_BaseSettingPanel", UIPanelType.Setting), ("UI_MainPanel", UIPanelType.MainPanel)];

    /// <summary>Says that a panel takes longest the first time.</summary>
    public override string StatusText => "A panel takes longest the first time";

    /// <summary>Draws a button for each panel, which opens it, and a button that releases the panels that aren't open.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        foreach (var (name, type) in pages)
            if (gui.Button("Load " + name, 340)) UIPanelManager.Instance.Push(type);
        if (gui.Button("Clear & GC", 340)) UI_GMTools.ClearAndCollect();
    }
}
