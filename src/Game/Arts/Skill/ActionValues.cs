using Vorlane;

namespace Skill;

/// <summary>A value that an action has produced for later ones. An action can take one value of each type.</summary>
public interface IActionValue;

public readonly record struct ActionValue_BaseActors(BaseActor[]? baseActors) : IActionValue;
public readonly record struct ActionValue_Position(Vector3 position) : IActionValue;
public readonly record struct ActionValue_Weapon(BaseWeapon baseWeapon) : IActionValue;
public readonly record struct ActionValue_Object(SceneObject sceneObject) : IActionValue;

/// <summary>The input of a handler: the action's settings, the actor that runs it, and values of earlier actions.</summary>
public readonly record struct ActionHandlerVar(BaseActor actor, float playSpeed, string skillId)
{
    public BaseActionData data { get; init; } = null!;
    public Dictionary<Type, IActionValue> actionValues { get; init; } = [];

    /// <summary>Returns true if an earlier action has provided a value of this type.</summary>
    public bool GetActionValue<T>(out T value) where T : struct, IActionValue
    {
        bool isThere = actionValues.TryGetValue(typeof(T), out var found);
        value = isThere ? (T)found! : default;
        return isThere;
    }
}
