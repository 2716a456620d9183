using Vorlane;

namespace Skill;

/// <summary>
/// Base class of the code that runs one type of action in skills defined by content. All actors share one handler of each class,
/// so it must not store anything about an actor.
/// </summary>
public abstract class BaseActionHandler
{
    /// <summary>The type of actions that this handler runs, one of <see cref="ActionIdType"/>.</summary>
    public abstract string ActionId { get; }
}

/// <summary>
/// Runs a type of action of a skill that content defines. The action can use values of the skill's earlier actions, but produces
/// none.
/// </summary>
public interface IActionWithGetInputHandler
{
    /// <summary>Runs the action. input holds the acting actor, the settings of the action, and values of earlier actions.</summary>
    void ActionHandle(ActionHandlerVar input);
}

/// <summary>
/// Runs a type of action of a skill that content defines. The action produces values for the skill's later actions, such as found
/// actors or a position.
/// </summary>
public interface IActionWithSetOutputHandler
{
    /// <summary>
    /// Runs the action and returns the values that it produces for later actions. They replace those of its previous run; null
    /// means none. input holds the acting actor, the settings of the action, and values of earlier actions.
    /// </summary>
    IActionValue[]? ActionHandle(ActionHandlerVar input);
}

/// <summary>Finds the code that runs a type of action. All classes derived from BaseActionHandler are registered automatically.</summary>
public sealed class ActionHandlerHelper : SceneSingleton<ActionHandlerHelper>
{
    readonly Dictionary<string, BaseActionHandler> actionHandlerDic = [];

    /// <summary>Creates and registers one handler of each class derived from BaseActionHandler.</summary>
    protected override void Wake()
    {
        foreach (var handler in App.Current.Content.Classes.CreateAll<BaseActionHandler>()) actionHandlerDic.TryAdd(handler.ActionId, handler);
    }

    /// <summary>
    /// Returns the handler for a type of action, one of <see cref="ActionIdType"/>, or null if there is none. (The parameter has
    /// nothing to do with buffs.)
    /// </summary>
    public BaseActionHandler? GetHandler(string buffIdType) => actionHandlerDic.GetValueOrDefault(buffIdType);
}
