using Vorlane;

namespace Skill;

/// <summary>
/// A value that an action of a skill has produced for later ones. If an action gets several of the same type, it can only read
/// the last one.
/// </summary>
public interface IActionValue;

/// <summary>Actors that an action has found or spawned. Null if the search has failed.</summary>
public readonly record struct ActionValue_BaseActors(BaseActor[]? baseActors) : IActionValue;

/// <summary>A world position that an action has found.</summary>
public readonly record struct ActionValue_Position(Vector3 position) : IActionValue;

/// <summary>Never produced: a weapon for later actions.</summary>
public readonly record struct ActionValue_Weapon(BaseWeapon baseWeapon) : IActionValue;

/// <summary>Never produced: an object for later actions.</summary>
public readonly record struct ActionValue_Object(SceneObject sceneObject) : IActionValue;

/// <summary>
/// What a handler gets to run an action. actor: the acting actor. playSpeed: speed of its animations as a factor, 0 for initial
/// actions. skillId: the id of the skill.
/// </summary>
public readonly record struct ActionHandlerVar(BaseActor actor, float playSpeed, string skillId)
{
    /// <summary>The action's settings.</summary>
    public BaseActionData data { get; init; } = null!;

    /// <summary>The values of earlier actions that this action may use, by their type.</summary>
    public Dictionary<Type, IActionValue> actionValues { get; init; } = [];

    /// <summary>Gets the value of this type that an earlier action has produced. Returns false if there is none.</summary>
    public bool GetActionValue<T>(out T value) where T : struct, IActionValue
    {
        bool isThere = actionValues.TryGetValue(typeof(T), out var found);
        value = isThere ? (T)found! : default;
        return isThere;
    }
}
