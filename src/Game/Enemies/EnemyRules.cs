using System.Collections;
using System.Reflection;

namespace Vorlane;

/// Whatever a scene calls by its kind must be an enemy that it can make, for the check: in play nobody would come.
public sealed class EnemyRules : ISceneRule
{
    public void Check(ContentFile file, SceneObject scene, Problems problems)
    {
        if (scene.GetInChildren<EnemyFactory>(withInactive: true) is not { } factory) return;
        var placed = scene.GetAllInChildren<BaseEnemy>(withInactive: true); // once they have fallen they can be called again
        foreach (var component in scene.GetAllInChildren<Component>(withInactive: true))
            foreach (var kind in NamedBy(component))
                if (kind != EnemyType.nothing && !factory.knows(kind) && !placed.Exists(enemy => enemy.getType() == kind))
                    problems.Add(file.Name, 1, $"{component.Object}: the scene's EnemyFactory has no template of the type {kind}");
    }

    /// In its authored fields, and in the records there.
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
