using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// The parts of a frame in which components are called, in this order.
public enum Phase { Step, Update, Animate, Late }

/// Yes or no for each phase.
[InlineArray(4)]
struct PhaseFlags
{
    bool first;
}

/// Moves a class to the front (below 0) or the back of a phase. Everything else comes in order of creation.
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute : Attribute
{
    public int Update { get; init; }
    public int Animate { get; init; }
    public int Late { get; init; }
}

/// Calls the components that take part in each phase.
sealed class Phases(App app)
{
    readonly List<Component>[] members = [[], [], [], []];
    readonly List<Component>[] added = [[], [], [], []];
    readonly List<Component> notStarted = [];
    readonly Comparison<Component>[] comparisons =
    [
        Compare(Phase.Step), Compare(Phase.Update), Compare(Phase.Animate), Compare(Phase.Late),
    ];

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

    /// One start may bring in the next one.
    public void StartNewComponents()
    {
        for (int i = 0; i < notStarted.Count; i++)
            if (notStarted[i].IsRunning) notStarted[i].StartOnce();
        notStarted.Clear();
    }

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
                app.Journal.Fault(fault);
            }
        }
    }

    /// Who was switched off has left, who was switched on comes to his place.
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

    /// Both are in order afterwards. Few come at a time, so the long list is not sorted anew.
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
