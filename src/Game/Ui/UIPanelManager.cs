namespace Vorlane;

/// The only way to open and close panels.
public sealed class UIPanelManager : SceneSingleton<UIPanelManager>
{
    public LinkedList<UI_Panel> PanelStack { get; } = [];

    /// Until a panel is painted, play goes on as if the player had answered it.
    public void Push(UIPanelType type, Action<UI_Panel>? callback = null)
    {
        if (type == UIPanelType.GameFailPanel) StartRoutine(startAgain());
        else if (type == UIPanelType.ChapterEnd)
        {
            var panel = new UI_ChapterEnd();
            callback?.Invoke(panel);
            panel.OnShowEnd?.Invoke();
        }
        else App.Current.Journal.Error($"Panel {type} does not exist yet.");
    }

    static IEnumerator<Wait> startAgain()
    {
        yield return Wait.Seconds(1.5f);
        new EventHelper().fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.ReloadScene);
    }

    public IEnumerator<Wait> CoPush(UIPanelType type, Action<UI_Panel>? callback = null)
    {
        Push(type, callback);
        yield break;
    }

    public UI_Panel? Back() => null;
}
