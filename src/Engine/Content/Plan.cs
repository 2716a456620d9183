namespace Vorlane.Engine;

/// An object as content describes it, after everything it inherits has been laid over each other.
public sealed class Plan(string name, Plan? parent, Plan? frame)
{
    public string Name = name;
    public readonly Plan? Parent = parent;
    public readonly List<Plan> Children = [];
    public readonly List<ComponentPlan> Components = [];
    public readonly List<ComponentPlan> Presets = []; // fields set through a base class, before the component itself is known
    public readonly Dictionary<string, Written> Settings = [];

    /// The root of the template that this object belongs to; null for the objects of a scene.
    public readonly Plan? Frame = frame;

    public int Index; // its place in the blueprint
    public int Inherited; // how many of its children come from what it is based on

    /// What has an anchor or a size lies in the interface.
    public bool HasBox => Settings.ContainsKey("anchor") || Settings.ContainsKey("size");

    public bool IsInside(Plan? ancestor)
    {
        if (ancestor is null) return true;
        for (var plan = this; plan is not null; plan = plan.Parent)
            if (plan == ancestor) return true;
        return false;
    }

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
}

/// A component's fields as written. The key is its class, with a label behind it where an object has two of them.
public sealed class ComponentPlan(string key, ClassInfo info, Json where)
{
    public readonly string Key = key;
    public readonly ClassInfo Class = info;
    public readonly Json Where = where;
    public readonly Dictionary<string, Written> Fields = [];
    public int Index;

    public string Label => Key.Contains(' ') ? Key[(Key.IndexOf(' ') + 1)..] : "";
}

/// A written value, and how far out the names in it may reach: to the root of the template it stands in.
public readonly record struct Written(Json Value, Plan? Frame);
