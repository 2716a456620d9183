using static Vorlane.CommonEvent;

namespace Vorlane;

/// A lesson in the guide window. Players who have switched lessons off never see one.
public abstract class BaseSkillGuide : Component
{
    protected const float CloseTime = .5f;

    [Authored] protected Template<KeyframePlayer>? guideVedio;

    /// With the film, and what to do then.
    [Authored] protected string guideVideoText = "", guideDoText = "";

    protected readonly EventHelper eventHelper = new();

    protected static StreamGuideUI? window => UIPanelManager.Instance.Get(UIPanelType.StreamGuide) as StreamGuideUI;
    protected static bool isTeaching => UserDataManager.Instance.SettingConfig.IsOpenTutorial;

    public bool IsShowing { get; private set; }

    /// Whether the instruction stays when the film is over.
    protected abstract bool keepsInstruction { get; }

    /// The window is closed, but for the instruction.
    protected virtual void closed() { }

    /// True when there is nothing to wait for.
    public virtual bool showGuide()
    {
        if (!isTeaching) return true;
        IsShowing = true;
        if (window is { IsShowing: true } open) show(open);
        else UIPanelManager.Instance.Open(UIPanelType.StreamGuide, show);
        eventHelper.fireEvent(ID.onInputEnable, false);
        return false;
    }

    void show(UI_Panel panel) => ((StreamGuideUI)panel).showVideo(guideVedio, guideVideoText, close);

    void close()
    {
        window?.hideVideo(keepsInstruction ? guideDoText : "");
        StartRoutine(CoClose());
    }

    IEnumerator<Wait> CoClose()
    {
        yield return Wait.Seconds(CloseTime);
        eventHelper.fireEvent(ID.onInputEnable, true);
        IsShowing = false;
        closed();
    }
}
