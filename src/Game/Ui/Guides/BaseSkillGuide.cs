using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Base class for lessons: a demonstration in the guide window, with a text. Players who have switched lessons off in the settings never
/// see them.
/// </summary>
public abstract class BaseSkillGuide : Component
{
    /// <summary>Seconds that the guide window takes to close.</summary>
    protected const float CloseTime = .5f;

    /// <summary>The demonstration of the lesson. Null for a lesson with only a text.</summary>
    [Authored] protected Prefab<KeyframePlayer>? guideVedio;

    /// <summary>
    /// guideVideoText: the text below the demonstration. guideDoText: an instruction that is shown in the same place when the
    /// demonstration is over. Only used if keepsInstruction is true.
    /// </summary>
    [Authored] protected string guideVideoText = "", guideDoText = "";

    /// <summary>Fires the events that disable and enable the player's input.</summary>
    protected readonly EventHelper eventHelper = new();

    /// <summary>The guide window, or null if it hasn't been loaded.</summary>
    protected static StreamGuideUI? window => UIPanelManager.Instance.Get(UIPanelType.StreamGuide) as StreamGuideUI;

    /// <summary>True unless the player has switched lessons off.</summary>
    protected static bool areLessonsOn => UserDataManager.Instance.SettingConfig.IsOpenTutorial;

    /// <summary>True while the demonstration is visible: from showGuide until the player has closed it.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>If true, guideDoText stays on the screen after the demonstration, until the guide window is closed.</summary>
    protected abstract bool keepsInstruction { get; }

    /// <summary>Called after the player has closed the demonstration, when his input is enabled again. Does nothing unless overridden.</summary>
    protected virtual void onClosed() { }

    /// <summary>
    /// Shows the lesson, and disables the player's input until he has closed it. Returns true if lessons are switched off, so
    /// that there is nothing to wait for.
    /// </summary>
    public virtual bool showGuide()
    {
        if (!areLessonsOn) return true;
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
        onClosed();
    }
}
