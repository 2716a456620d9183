using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// The parts of a frame in which components are called, in this order.
public enum Phase { Step, Update, Animate, Late }

/// Yes or no for each phase.
[InlineArray(4)]
struct PhaseMarks
{
    bool first;
}

/// Moves a class to the front (below 0) or the back of a phase. Everything else comes in order of creation.
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute : Attribute
{
    public int Update { get; init; }
    public int Animate { get; init; }
    public int Late { get; init; }
}

/// Calls the components that take part in each phase.
sealed class Phases(App app)
{
    readonly List<Component>[] members = [[], [], [], []];
    readonly List<Component>[] arrivals = [[], [], [], []];
    readonly List<Component> newcomers = [];
    readonly Comparison<Component>[] orders =
    [
        Compare(Phase.Step), Compare(Phase.Update), Compare(Phase.Animate), Compare(Phase.Late),
    ];

    public void Join(Component component)
    {
        if (!component.HasStarted) newcomers.Add(component);
        for (int phase = 0; phase < members.Length; phase++)
        {
            if (!component.Traits.TakesPart((Phase)phase) || component.ListedIn[phase]) continue;
            component.ListedIn[phase] = true;
            arrivals[phase].Add(component);
        }
    }

    /// One start may bring in the next one.
    public void StartNewcomers()
    {
        for (int i = 0; i < newcomers.Count; i++)
            if (newcomers[i].IsRunning) newcomers[i].StartOnce();
        newcomers.Clear();
    }

    public void Run(Phase phase)
    {
        if (phase == Phase.Update) StartNewcomers();
        Settle((int)phase);
        foreach (var component in members[(int)phase])
        {
            if (!component.IsRunning) continue;
            try
            {
                component.Call(phase);
            }
            catch (Exception fault)
            {
                app.Journal.Fault(fault);
            }
        }
    }

    /// Who was switched off has left, who was switched on comes to his place.
    void Settle(int phase)
    {
        var list = members[phase];
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].IsRunning) list[kept++] = list[i];
            else list[i].ListedIn[phase] = false;
        }
        list.RemoveRange(kept, list.Count - kept);
        Merge(list, arrivals[phase], orders[phase]);
        arrivals[phase].Clear();
    }

    /// Both are in order afterwards. Few come at a time, so the long list is not sorted anew.
    static void Merge(List<Component> list, List<Component> coming, Comparison<Component> order)
    {
        coming.Sort(order);
        int old = list.Count - 1, next = coming.Count - 1;
        CollectionsMarshal.SetCount(list, list.Count + coming.Count);
        for (int place = list.Count - 1; next >= 0; place--)
            list[place] = old >= 0 && order(list[old], coming[next]) > 0 ? list[old--] : coming[next--];
    }

    static Comparison<Component> Compare(Phase phase) => (a, b) =>
    {
        int order = a.Traits.Order(phase).CompareTo(b.Traits.Order(phase));
        return order != 0 ? order : a.Serial.CompareTo(b.Serial);
    };
}
