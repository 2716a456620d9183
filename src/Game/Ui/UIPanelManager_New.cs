using static Vorlane.UIPanelType;

namespace Vorlane;

/// May stand in a scene in place of the other manager. What lies there waits unseen until it is asked for, and nothing is laid out beforehand.
public sealed class UIPanelManager_New : UIPanelManager
{
    protected override bool Knows(UIPanelType type) =>
        type is >= MainPanel and <= SetTouchViewScale or GameFailPanel or >= StartPanel and <= GuideButton;

    protected override void Start()
    {
        foreach (var panel in Object.GetAllInChildren<UI_Panel>())
        {
            panelDic[panel.Object.Name] = panel;
            panel.DisableDraw();
        }
        if (_DefaultPanelType != None) Push(_DefaultPanelType);
    }

    public override UI_Panel? Close(UIPanelType type)
    {
        if (Get(type) is not null) return base.Close(type);
        App.Current.Journal.Error(StringHelper.Format("UIPanel {0} have not be load!", GetName(type)));
        return null;
    }
}
