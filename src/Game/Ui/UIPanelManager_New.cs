using static Vorlane.UIPanelType;

namespace Vorlane;

/// <summary>A panel manager for scenes that contain their own panels. Hides these panels at the start, and then opens the default panel.</summary>
public sealed class UIPanelManager_New : UIPanelManager
{
    /// <summary>Returns false for types of panels that scenes with this manager never open.</summary>
    protected override bool Supports(UIPanelType type) =>
        type is >= MainPanel and <= SetTouchViewScale or GameFailPanel or >= StartPanel and <= GuideButton;

    /// <summary>Hides the panels that are part of the scene, then pushes the default panel.</summary>
    protected override void Start()
    {
        foreach (var panel in Object.GetAllInChildren<UI_Panel>())
        {
            panelDic[panel.Object.Name] = panel;
            panel.DisableDraw();
        }
        if (_DefaultPanelType != None) Push(_DefaultPanelType);
    }

    /// <summary>Hides a panel that was shown with Open, and returns it. If it was never loaded, logs an error and returns null.</summary>
    public override UI_Panel? Close(UIPanelType type)
    {
        if (Get(type) is not null) return base.Close(type);
        App.Current.Journal.Error(StringHelper.Format("UIPanel {0} have not be load!", GetName(type)));
        return null;
    }
}
