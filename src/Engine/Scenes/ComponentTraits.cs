using System.Collections.Concurrent;
using System.Reflection;

namespace Vorlane.Engine;

/// What the frame needs to know of a class of components: only those that override a phase are called in it.
sealed class ComponentTraits
{
    static readonly ConcurrentDictionary<Type, ComponentTraits> known = new();
    static readonly string[] methods = ["PhysicsStep", "Update", "Animate", "LateUpdate"];

    readonly bool[] takesPart;
    readonly FrameOrderAttribute? order;

    ComponentTraits(Type type)
    {
        takesPart = [.. methods.Select(name => Overrides(type, name))];
        order = type.GetCustomAttribute<FrameOrderAttribute>();
    }

    public static ComponentTraits Of(Type type) => known.GetOrAdd(type, static t => new ComponentTraits(t));

    public bool TakesPart(Phase phase) => takesPart[(int)phase];

    public int Order(Phase phase) => phase switch
    {
        Phase.Update => order?.Update ?? 0,
        Phase.Animate => order?.Animate ?? 0,
        Phase.Late => order?.Late ?? 0,
        _ => 0,
    };

    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
