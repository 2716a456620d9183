namespace Vorlane;

/// <summary>Opens panels of the interface as the game does, to see how long that takes, and releases all that aren't open.</summary>
public sealed class LoadTest : Trial
{
    static readonly (string Name, UIPanelType Type)[] pages =
        [("UI_ChapterSelect", UIPanelType.ChapterSelect), ("UI_BaseSettingPanel", UIPanelType.Setting), ("UI_MainPanel", UIPanelType.MainPanel)];

    /// <summary>Says that a panel takes longest the first time.</summary>
    public override string StatusText => "A panel takes longest the first time";

    /// <summary>Draws a button for each panel, and one that releases them.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        foreach (var (name, type) in pages)
            if (gui.Button("Load " + name, 340)) UIPanelManager.Instance.Push(type);
        if (gui.Button("Clear & GC", 340)) UI_GMTools.ClearAndCollect();
    }
}
