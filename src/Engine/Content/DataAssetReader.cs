namespace Vorlane.Engine;

/// <summary>Reads the data assets that have files of their own. All users of a file share one instance.</summary>
sealed class DataAssetReader(ContentFolder folder, ClassRegistry classes, Binder binder, Problems problems)
{
    readonly Dictionary<string, DataAsset?> known = [];
    readonly HashSet<string> open = [];

    /// <summary>
    /// Returns the data asset of the file with this key, or null if the file is missing or can't be read. Single invalid values
    /// are reported and keep their defaults.
    /// </summary>
    public DataAsset? Find(string key)
    {
        if (known.TryGetValue(key, out var table)) return table;
        if (!open.Add(key))
        {
            problems.Add(folder.Find(key)!, $"'{key}' refers to itself");
            return null;
        }
        table = Compose(key, []) is var (name, fields) ? Read(name, fields) : null;
        open.Remove(key);
        return known[key] = table;
    }

    DataAsset? Read(string name, Json fields)
    {
        if (classes.Find(name, typeof(DataAsset)) is { } type)
            return (binder.ReadRecord(new(fields, null), type, null) as SharedValue)?.Value as DataAsset;
        problems.Add(fields, $"there is no record type '{name}'", name, classes.ConcreteTypes(typeof(DataAsset)).Select(t => t.Name));
        return null;
    }

    // Returns the record of a file, merged with the one that it is based on.
    (string Name, Json Fields)? Compose(string key, List<string> above)
    {
        if (folder.Find(key) is not { } file) return null;
        var records = file.Members.Where(member => member.Key != "is").ToArray();
        if (records.Length > 1 || (records.Length == 0 && file.Get("is") is null)) problems.Add(file, "a table must contain exactly one record");
        var own = records.Length > 0 ? (records[0].Key, records[0].Value) : default((string, Json)?);
        if (file.Get("is") is not { } parent) return own;

        above.Add(key);
        if (above.Contains(parent.Text)) problems.Add(parent, $"'{parent.Text}' is based on itself");
        else if (!folder.Has(parent.Text)) problems.Add(parent, $"there is no table '{parent.Text}'", parent.Text, folder.Keys);
        else if (Compose(parent.Text, above) is var (name, fields))
            return own is var (_, changes) ? (name, Json.Merge(fields, changes)) : (name, fields);
        return own;
    }
}
