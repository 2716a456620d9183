using System.Collections;
using System.Reflection;

namespace Vorlane;

/// <summary>Content check that reports each enemy type that is named in a scene but can't be created there.</summary>
public sealed class EnemyRules : ISceneRule
{
    /// <summary>
    /// Reports the enemy types for which the scene has neither a prefab nor a placed enemy. Does nothing for scenes without an
    /// EnemyFactory.
    /// </summary>
    public void Check(ContentFile file, SceneObject scene, Problems problems)
    {
        if (scene.GetInChildren<EnemyFactory>(withInactive: true) is not { } factory) return;
        var placed = scene.GetAllInChildren<BaseEnemy>(withInactive: true); // after their death these can be spawned again
        foreach (var component in scene.GetAllInChildren<Component>(withInactive: true))
            foreach (var kind in NamedBy(component))
                if (kind != EnemyType.nothing && !factory.hasPrefabFor(kind) && !placed.Exists(enemy => enemy.getType() == kind))
                    problems.Add(file.Name, 1, $"{component.Object}: the scene's EnemyFactory has no prefab for the enemy type {kind}");
    }

    // Returns the types named in the authored fields of a component, and in the records that these contain.
    static IEnumerable<EnemyType> NamedBy(Component component) =>
        ClassInfo.Of(component.GetType()).Fields.Values.SelectMany(field => In(field.Info.GetValue(component)));

    static IEnumerable<EnemyType> In(object? value) => value switch
    {
        EnemyType kind => [kind],
        IDictionary table => table.Values.Cast<object?>().SelectMany(In),
        IList list => list.Cast<object?>().SelectMany(In),
        null or ValueType or Component or Asset or Delegate => [],
        _ when value.GetType().Assembly == typeof(EnemyRules).Assembly =>
            value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public).SelectMany(field => In(field.GetValue(value))),
        _ => [],
    };
}
