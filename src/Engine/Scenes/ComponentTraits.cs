using System.Collections.Concurrent;
using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// Tells which update methods a class of components overrides, and in which order they are called. Only overridden methods are
/// called.
/// </summary>
sealed class ComponentTraits
{
    static readonly ConcurrentDictionary<Type, ComponentTraits> cache = new();
    static readonly string[] phaseMethods = ["PhysicsStep", "Update", "Animate", "LateUpdate"];

    readonly bool[] overridden;
    readonly ExecutionOrderAttribute? order;

    ComponentTraits(Type type)
    {
        overridden = [.. phaseMethods.Select(name => Overrides(type, name))];
        order = type.GetCustomAttribute<ExecutionOrderAttribute>();
    }

    /// <summary>Returns the traits of a class of components. They are determined once and then cached.</summary>
    public static ComponentTraits Of(Type type) => cache.GetOrAdd(type, static t => new ComponentTraits(t));

    /// <summary>Returns true if the class overrides the method of this phase.</summary>
    public bool RunsIn(Phase phase) => overridden[(int)phase];

    /// <summary>
    /// Returns the order of this class in a phase, as <see cref="ExecutionOrderAttribute"/> sets it: components with a lower
    /// order are updated first. 0 by default, and always in physics steps.
    /// </summary>
    public int Order(Phase phase) => phase switch
    {
        Phase.Update => order?.Update ?? 0,
        Phase.Animate => order?.Animate ?? 0,
        Phase.LateUpdate => order?.LateUpdate ?? 0,
        _ => 0,
    };

    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
