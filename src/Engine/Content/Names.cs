namespace Vorlane.Engine;

/// <summary>
/// Finds objects by the names that content refers to them by. The nearest object of that name is used, as a reader of the file would
/// expect.
/// </summary>
public static class Names
{
    /// <summary>
    /// Finds "Gate" or "Gate/Switch". The first name is searched for below the object that contains the reference, then below its
    /// parent, and so on up to the root of the prefab. Objects within other prefabs are found only by their path. Returns null and a
    /// message if there is no such object, or more than one.
    /// </summary>
    public static Plan? Find(string path, Plan from, Plan? frame, out string? fault)
    {
        var steps = path.Split('/');
        Plan? searched = null;
        for (var scope = from; scope is not null; searched = scope, scope = scope.Parent)
        {
            var found = Nearest(steps[0], scope, searched, from);
            if (found.Count > 1)
            {
                fault = $"'{steps[0]}' may be {found[0].Path} or {found[1].Path}: write more of the path";
                return null;
            }
            if (found.Count == 1) return Descend(found[0], steps, out fault);
            if (scope == frame) break;
        }
        fault = $"there is no object '{steps[0]}' in sight" + Problems.Hint(steps[0], InSight(from, frame));
        return null;
    }

    // Returns the objects of that name below <c>top</c> that are the fewest levels down.
    static List<Plan> Nearest(string name, Plan top, Plan? searched, Plan from)
    {
        List<Plan> layer = [top], found = [];
        while (layer.Count > 0 && found.Count == 0)
        {
            found = layer.FindAll(plan => plan.Name == name);
            var next = new List<Plan>();
            foreach (var plan in layer)
                foreach (var child in plan.Children)
                    if (child != searched && from.IsInside(child.Frame)) next.Add(child);
            layer = next;
        }
        return found;
    }

    static Plan? Descend(Plan plan, string[] steps, out string? fault)
    {
        fault = null;
        foreach (string step in steps.Skip(1))
        {
            if (plan.Children.Find(child => child.Name == step) is not { } child)
            {
                fault = $"'{plan.Name}' has no child '{step}'" + Problems.Hint(step, plan.Children.Select(c => c.Name));
                return null;
            }
            plan = child;
        }
        return plan;
    }

    /// <summary>Returns the child that a field refers to if content doesn't set it: "beatVFX" means the child "BeatVFX".</summary>
    public static Plan? Own(string field, Plan plan)
    {
        var found = Nearest(char.ToUpperInvariant(field[0]) + field[1..], plan, null, plan);
        return found.Count == 1 && found[0] != plan ? found[0] : null;
    }

    static IEnumerable<string> InSight(Plan from, Plan? frame)
    {
        var top = from;
        while (top != frame && top.Parent is not null) top = top.Parent;
        return Below(top, from).Select(plan => plan.Name).Distinct();
    }

    static IEnumerable<Plan> Below(Plan plan, Plan from) =>
        plan.Children.Where(child => from.IsInside(child.Frame)).SelectMany(child => Below(child, from).Prepend(child));
}
