using Vorlane;

namespace Skill;

/// Does the actions of one type, for everybody: it remembers nothing of them.
public abstract class BaseActionHandler
{
    public abstract string ActionId { get; }
}

public interface IActionWithGetInputHandler
{
    void ActionHandle(ActionHandlerVar given);
}

/// Its values go to later actions; null takes back those of the last time.
public interface IActionWithSetOutputHandler
{
    IActionValue[]? ActionHandle(ActionHandlerVar given);
}

/// Knows who does which actions. A class that handles a new type is found by itself.
public sealed class ActionHandlerHelper : SceneSingleton<ActionHandlerHelper>
{
    readonly Dictionary<string, BaseActionHandler> actionHandlerDic = [];

    protected override void Wake()
    {
        foreach (var handler in App.Current.Content.Classes.MakeAll<BaseActionHandler>()) actionHandlerDic.TryAdd(handler.ActionId, handler);
    }

    public BaseActionHandler? GetHandler(string buffIdType) => actionHandlerDic.GetValueOrDefault(buffIdType);
}
