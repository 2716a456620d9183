namespace Vorlane.Engine;

/// <summary>
/// Finds the object that a name in a content file refers to. If several objects have the name, finds the one that is nearest, in
/// the hierarchy, to the object that contains the reference.
/// </summary>
public static class NameResolver
{
    /// <summary>
    /// Returns the object that a path refers to, such as "Gate" or "Gate/Switch". If there is none, or more than one, returns
    /// null and an error message. owner: the object that contains the reference. scope: only this object and those below it are
    /// searched; null for the whole scene.
    /// </summary>
    public static ObjectDefinition? Find(string path, ObjectDefinition owner, ObjectDefinition? scope, out string? error)
    {
        var steps = path.Split('/');
        ObjectDefinition? searched = null;
        for (var searchRoot = owner; searchRoot is not null; searched = searchRoot, searchRoot = searchRoot.Parent)
        {
            var found = Nearest(steps[0], searchRoot, searched, owner);
            if (found.Count > 1)
            {
                error = $"'{steps[0]}' is ambiguous, {found[0].Path} or {found[1].Path}: write more of the path";
                return null;
            }
            if (found.Count == 1) return Descend(found[0], steps, out error);
            if (searchRoot == scope) break;
        }
        error = $"there is no object '{steps[0]}' that this can refer to" + Problems.SuggestionFor(steps[0], InSight(owner, scope));
        return null;
    }

    // Returns the objects of that name below <c>top</c> that are the fewest levels down.
    static List<ObjectDefinition> Nearest(string name, ObjectDefinition top, ObjectDefinition? searched, ObjectDefinition owner)
    {
        List<ObjectDefinition> layer = [top], found = [];
        while (layer.Count > 0 && found.Count == 0)
        {
            found = layer.FindAll(definition => definition.Name == name);
            var next = new List<ObjectDefinition>();
            foreach (var definition in layer)
                foreach (var child in definition.Children)
                    if (child != searched && owner.IsInside(child.Scope)) next.Add(child);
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
    /// Returns the object that a field refers to if content doesn't set the field: the nearest descendant with the field's name
    /// and a capital first letter, such as "BeatVFX" for "beatVFX". Returns null if there is none, or if several are equally
    /// near.
    /// </summary>
    public static ObjectDefinition? FindImplied(string field, ObjectDefinition definition)
    {
        var found = Nearest(char.ToUpperInvariant(field[0]) + field[1..], definition, null, definition);
        return found.Count == 1 && found[0] != definition ? found[0] : null;
    }

    static IEnumerable<string> InSight(ObjectDefinition owner, ObjectDefinition? scope)
    {
        var top = owner;
        while (top != scope && top.Parent is not null) top = top.Parent;
        return Below(top, owner).Select(definition => definition.Name).Distinct();
    }

    static IEnumerable<ObjectDefinition> Below(ObjectDefinition definition, ObjectDefinition owner) =>
        definition.Children.Where(child => owner.IsInside(child.Scope)).SelectMany(child => Below(child, owner).Prepend(child));
}
