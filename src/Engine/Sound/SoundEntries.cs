namespace Vorlane.Engine;

/// <summary>
/// The entries of some sound files, such as all instruments, by name. An entry can inherit from another one: "is": "drum" adds
/// all values of "drum" that the entry itself doesn't set. Null removes an inherited value.
/// </summary>
sealed class SoundEntries
{
    const int Deepest = 20;

    readonly string description;
    readonly Problems problems;
    readonly Dictionary<string, Json> written = [];

    public SoundEntries(string what, Json? table, Problems problems)
    {
        (this.description, this.problems) = (what, problems);
        if (table is not null) Add(table);
    }

    /// <summary>Names of all entries.</summary>
    public IEnumerable<string> Names => written.Keys;

    /// <summary>Returns true if there is an entry of this name.</summary>
    public bool Has(string name) => written.ContainsKey(name);

    /// <summary>Adds the entries of a content file. Reports those whose names are taken already.</summary>
    public void Add(Json table)
    {
        foreach (var (name, value) in table.Members)
        {
            if (value.Kind != JsonKind.Object) problems.Add(value, $"'{name}' should be {{ … }}");
            else if (!written.TryAdd(name, value)) problems.Add(value, $"there is another '{name}' in {written[name].File}");
        }
    }

    /// <summary>Returns an entry with all that it inherits, or null if there is none.</summary>
    public Json? Find(string name) => written.TryGetValue(name, out var own) ? Complete(own, 0) : null;

    /// <summary>Returns the entry whose name stands in this JSON value. If there is none, reports a problem there and returns null.</summary>
    public Json? Find(Json name)
    {
        if (Find(name.Text) is { } found) return found;
        problems.Add(name, $"there is no {description} '{name.Text}'", name.Text, Names);
        return null;
    }

    Json Complete(Json own, int depth)
    {
        if (own.Get("is") is not { } parent) return own;
        var rest = own.Where(member => member.Key != "is");
        if (written.TryGetValue(parent.Text, out var below))
        {
            if (depth < Deepest) return Json.MergeDeep(Complete(below, depth + 1), rest);
            problems.Add(parent, $"'{parent.Text}' is based on itself");
        }
        else problems.Add(parent, $"there is no {description} '{parent.Text}'", parent.Text, Names);
        return rest;
    }
}
