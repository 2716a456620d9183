using Vorlane;

namespace Skill;

/// <summary>
/// A result of an action in a skill, such as a position, for later actions of the skill. These read it with GetActionValue, which
/// returns the last value of a type.
/// </summary>
public interface IActionValue;

/// <summary>Actors that an action has found or spawned. Null if the search has failed.</summary>
public readonly record struct ActionValue_BaseActors(BaseActor[]? baseActors) : IActionValue;

/// <summary>A world position that an action has found.</summary>
public readonly record struct ActionValue_Position(Vector3 position) : IActionValue;

/// <summary>Unused. Meant to pass a weapon on to later actions.</summary>
public readonly record struct ActionValue_Weapon(BaseWeapon baseWeapon) : IActionValue;

/// <summary>Unused. Meant to pass an object on to later actions.</summary>
public readonly record struct ActionValue_Object(SceneObject sceneObject) : IActionValue;

/// <summary>
/// What a handler gets to run an action. actor: the acting actor. playSpeed: factor for the speed of the animations that the
/// action plays. skillId: the id of the skill.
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
