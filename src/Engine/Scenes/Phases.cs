using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>The parts of a frame in which components are updated, in this order: PhysicsStep, Update, Animate, LateUpdate.</summary>
public enum Phase { PhysicsStep, Update, Animate, LateUpdate }

/// <summary>One flag for each <see cref="Phase"/> of a frame: PhysicsStep, Update, Animate and LateUpdate.</summary>
[InlineArray(4)]
struct PhaseFlags
{
    bool first;
}

/// <summary>
/// Sets whether components of this class are updated before (below 0) or after (above 0) others. Components of equal order are
/// updated in the order of their creation.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute : Attribute
{
    /// <summary>Order in which Update is called. Lower numbers come first, 0 is the default.</summary>
    public int Update { get; init; }

    /// <summary>Order in which Animate is called. Lower numbers come first, 0 is the default.</summary>
    public int Animate { get; init; }

    /// <summary>Order in which LateUpdate is called. Lower numbers come first, 0 is the default.</summary>
    public int LateUpdate { get; init; }
}

/// <summary>Updates all running components, phase by phase.</summary>
sealed class Phases(App app)
{
    readonly List<Component>[] members = [[], [], [], []];
    readonly List<Component>[] added = [[], [], [], []];
    readonly List<Component> notStarted = [];
    readonly Comparison<Component>[] comparisons =
    [
        Compare(Phase.PhysicsStep), Compare(Phase.Update), Compare(Phase.Animate), Compare(Phase.LateUpdate),
    ];

    /// <summary>Registers a running component, so that it is started and its overridden update methods are called.</summary>
    public void Add(Component component)
    {
        if (!component.HasStarted) notStarted.Add(component);
        for (int phase = 0; phase < members.Length; phase++)
        {
            if (!component.Traits.RunsIn((Phase)phase) || component.RegisteredPhases[phase]) continue;
            component.RegisteredPhases[phase] = true;
            added[phase].Add(component);
        }
    }

    /// <summary>Calls Start on all running components that have not been started yet.</summary>
    public void StartNewComponents()
    {
        // The list may grow in this loop, because Start can create other components.
        for (int i = 0; i < notStarted.Count; i++)
            if (notStarted[i].IsRunning) notStarted[i].StartOnce();
        notStarted.Clear();
    }

    /// <summary>Calls the method of this phase on all running components, in order. Exceptions are logged.</summary>
    public void Run(Phase phase)
    {
        if (phase == Phase.Update) StartNewComponents();
        UpdateMembers((int)phase);
        foreach (var component in members[(int)phase])
        {
            if (!component.IsRunning) continue;
            try
            {
                component.RunPhase(phase);
            }
            catch (Exception fault)
            {
                app.Journal.Exception(fault);
            }
        }
    }

    /// <summary>Removes components that no longer run and merges new ones in order.</summary>
    void UpdateMembers(int phase)
    {
        var list = members[phase];
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].IsRunning) list[kept++] = list[i];
            else list[i].RegisteredPhases[phase] = false;
        }
        list.RemoveRange(kept, list.Count - kept);
        Merge(list, added[phase], comparisons[phase]);
        added[phase].Clear();
    }

    // Few components are added at a time, so only these are sorted, then merged into the sorted list.
    static void Merge(List<Component> list, List<Component> added, Comparison<Component> order)
    {
        added.Sort(order);
        int old = list.Count - 1, next = added.Count - 1;
        CollectionsMarshal.SetCount(list, list.Count + added.Count);
        for (int index = list.Count - 1; next >= 0; index--)
            list[index] = old >= 0 && order(list[old], added[next]) > 0 ? list[old--] : added[next--];
    }

    static Comparison<Component> Compare(Phase phase) => (a, b) =>
    {
        int order = a.Traits.Order(phase).CompareTo(b.Traits.Order(phase));
        return order != 0 ? order : a.CreationIndex.CompareTo(b.CreationIndex);
    };
}
