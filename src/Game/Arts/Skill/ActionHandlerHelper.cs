using Vorlane;

namespace Skill;

/// <summary>Runs all actions of one type. A handler is shared by all actors, so it holds no state.</summary>
public abstract class BaseActionHandler
{
    /// <summary>The type of actions that this handler runs, one of <see cref="ActionIdType"/>.</summary>
    public abstract string ActionId { get; }
}

/// <summary>A handler of actions that produce no values for later actions.</summary>
public interface IActionWithGetInputHandler
{
    void ActionHandle(ActionHandlerVar given);
}

/// <summary>A handler of actions that produce values for later actions.</summary>
public interface IActionWithSetOutputHandler
{
    /// <summary>Runs the action and returns its values. They replace those of its previous run; null means none.</summary>
    IActionValue[]? ActionHandle(ActionHandlerVar given);
}

/// <summary>Finds the handler for a type of action. All classes derived from BaseActionHandler are registered automatically.</summary>
public sealed class ActionHandlerHelper : SceneSingleton<ActionHandlerHelper>
{
    readonly Dictionary<string, BaseActionHandler> actionHandlerDic = [];

    protected override void Wake()
    {
        foreach (var handler in App.Current.Content.Classes.MakeAll<BaseActionHandler>()) actionHandlerDic.TryAdd(handler.ActionId, handler);
    }

    /// <summary>Returns the handler for a type of action, or null.</summary>
    public BaseActionHandler? GetHandler(string buffIdType) => actionHandlerDic.GetValueOrDefault(buffIdType);
}
