namespace Vorlane.Engine;

/// <summary>Finds the object that a name in a content file refers to: the nearest one of that name, as a reader of the file would expect.</summary>
public static class NameResolver
{
    /// <summary>
    /// Returns the object that "Gate" or "Gate/Switch" refers to. <paramref name="from"/>: the object that contains the
    /// reference. The first name is searched for below it, then below its parent, and so on up to the <paramref name="scope"/>,
    /// the root of a prefab, or up to the scene if that is null. Objects within other prefabs are found only by their path.
    /// Returns null and an error message if there is no such object, or more than one.
    /// </summary>
    public static ObjectDefinition? Find(string path, ObjectDefinition from, ObjectDefinition? scope, out string? error)
    {
        var steps = path.Split('/');
        ObjectDefinition? searched = null;
        for (var searchRoot = from; searchRoot is not null; searched = searchRoot, searchRoot = searchRoot.Parent)
        {
            var found = Nearest(steps[0], searchRoot, searched, from);
            if (found.Count > 1)
            {
                error = $"'{steps[0]}' is ambiguous, {found[0].Path} or {found[1].Path}: write more of the path";
                return null;
            }
            if (found.Count == 1) return Descend(found[0], steps, out error);
            if (searchRoot == scope) break;
        }
        error = $"there is no object '{steps[0]}' that this can refer to" + Problems.SuggestionFor(steps[0], InSight(from, scope));
        return null;
    }

    // Returns the objects of that name below <c>top</c> that are the fewest levels down.
    static List<ObjectDefinition> Nearest(string name, ObjectDefinition top, ObjectDefinition? searched, ObjectDefinition from)
    {
        List<ObjectDefinition> layer = [top], found = [];
        while (layer.Count > 0 && found.Count == 0)
        {
            found = layer.FindAll(definition => definition.Name == name);
            var next = new List<ObjectDefinition>();
            foreach (var definition in layer)
                foreach (var child in definition.Children)
                    if (child != searched && from.IsInside(child.Scope)) next.Add(child);
            layer = next;
        }
        return found;
    }

    static ObjectDefinition? Descend(ObjectDefinition definition, string[] steps, out string? error)
    {
        error = null;
        foreach (string step in steps.Skip(1))
        {
            if (definition.Children.Find(child => child.Name == step) is not { } child)
            {
                error = $"'{definition.Name}' has no child '{step}'" + Problems.SuggestionFor(step, definition.Children.Select(c => c.Name));
                return null;
            }
            definition = child;
        }
        return definition;
    }

    /// <summary>
    /// Returns the child that a field refers to if content doesn't set the field: "beatVFX" refers to the child "BeatVFX". Null
    /// if there isn't exactly one.
    /// </summary>
    public static ObjectDefinition? FindImplied(string field, ObjectDefinition definition)
    {
        var found = Nearest(char.ToUpperInvariant(field[0]) + field[1..], definition, null, definition);
        return found.Count == 1 && found[0] != definition ? found[0] : null;
    }

    static IEnumerable<string> InSight(ObjectDefinition from, ObjectDefinition? scope)
    {
        var top = from;
        while (top != scope && top.Parent is not null) top = top.Parent;
        return Below(top, from).Select(definition => definition.Name).Distinct();
    }

    static IEnumerable<ObjectDefinition> Below(ObjectDefinition definition, ObjectDefinition from) =>
        definition.Children.Where(child => from.IsInside(child.Scope)).SelectMany(child => Below(child, from).Prepend(child));
}
