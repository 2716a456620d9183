using Vorlane;

namespace Skill;

/// What one action has found or made for others. Of each kind an action holds one.
public interface IActionValue;

public readonly record struct ActionValue_BaseActors(BaseActor[]? baseActors) : IActionValue;
public readonly record struct ActionValue_Position(Vector3 position) : IActionValue;
public readonly record struct ActionValue_Weapon(BaseWeapon baseWeapon) : IActionValue;
public readonly record struct ActionValue_Object(SceneObject sceneObject) : IActionValue;

/// What a handler is given: an action, who does it, and the values that it takes.
public readonly record struct ActionHandlerVar(BaseActor actor, float playSpeed, string skillId)
{
    public BaseActionData data { get; init; } = null!;
    public Dictionary<Type, IActionValue> actionValues { get; init; } = [];

    public bool GetActionValue<T>(out T value) where T : struct, IActionValue
    {
        bool isThere = actionValues.TryGetValue(typeof(T), out var found);
        value = isThere ? (T)found! : default;
        return isThere;
    }
}
