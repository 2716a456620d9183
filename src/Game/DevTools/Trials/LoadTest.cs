namespace Vorlane;

/// Opens pages as the game does, and lets go of all that are not open.
public sealed class LoadTest : Trial
{
    static readonly (string Name, UIPanelType Type)[] pages =
        [("UI_ChapterSelect", UIPanelType.ChapterSelect), ("UI_BaseSettingPanel", UIPanelType.Setting), ("UI_MainPanel", UIPanelType.MainPanel)];

    public override string Says => "The first time takes longer than the next";

    public override void Buttons(Tools tools)
    {
        foreach (var (name, type) in pages)
            if (tools.Button("Load " + name, 340)) UIPanelManager.Instance.Push(type);
        if (tools.Button("Clear & GC", 340)) UI_GMTools.ClearAndCollect();
    }
}
