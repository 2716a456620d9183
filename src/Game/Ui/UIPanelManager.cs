namespace Vorlane;

/// The only way to open and close panels.
public sealed class UIPanelManager : SceneSingleton<UIPanelManager>
{
    public LinkedList<UI_Panel> PanelStack { get; } = [];

    public void Push(UIPanelType type, Action<UI_Panel>? callback = null) =>
        App.Current.Journal.Error($"Panel {type} does not exist yet.");

    public IEnumerator<Wait> CoPush(UIPanelType type, Action<UI_Panel>? callback = null)
    {
        Push(type, callback);
        yield break;
    }

    public UI_Panel? Back() => null;
}
