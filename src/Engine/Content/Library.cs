namespace Vorlane.Engine;

/// All content: templates ready to be copied, tables ready to be read.
public sealed class Library(ContentFolder folder, Classes classes, Problems problems)
{
    readonly Dictionary<string, Blueprint?> blueprints = [];
    readonly Dictionary<string, object?> tables = [];

    public Classes Classes => classes;
    public ContentFolder Folder => folder;
    public Problems Problems => problems;

    public Blueprint? Template(string key)
    {
        if (blueprints.TryGetValue(key, out var known)) return known;
        var maker = new BlueprintMaker(new Binder(this, problems), problems, mayBeUnfinished: IsOnlyBase(key));
        return blueprints[key] = Plan(key) is { } plan ? maker.Make(plan) : null;
    }

    /// A copy of a template, awake once this returns. The place counts from the parent; without one it stands in the active scene.
    public SceneObject? Spawn(string key, SceneObject? parent = null, Vector3 at = default)
    {
        if (Template(key)?.Copy() is not { } made) return null;
        made.LocalPosition += at;
        if (parent is not null) parent.Add(made);
        else App.Current.Scenes.Active.Add(made);
        return made;
    }

    public Plan? Plan(string key) => new Composer(folder, classes, problems).Compose(key);

    public bool Has(string key) => folder.Has(key);

    /// A template whose file name begins with "_" is there to be based on, and may be unfinished.
    static bool IsOnlyBase(string key) => key.Split('/')[^1].StartsWith('_');

    public object? Table(Json name, Type type)
    {
        if (tables.TryGetValue(name.Text, out var known)) return known;
        tables[name.Text] = null; // a table that contains itself ends here
        if (TableText(name.Text) is { } json) return tables[name.Text] = Record(json, type);
        problems.Add(name, $"there is no table '{name.Text}'", name.Text, folder.Keys);
        return null;
    }

    object? Record(Json json, Type type) =>
        (new Binder(this, problems).Record(new(json, null), type, null) as Shared)?.Value;

    /// The file's single record, laid over the one it is based on.
    Json? TableText(string key)
    {
        if (folder.Find(key) is not { } file) return null;
        var own = file.Members.FirstOrDefault(m => m.Key != "is").Value;
        return file.Get("is") is { } parent && TableText(parent.Text) is { } below ? Json.Merge(below, own) : own;
    }

    /// All records of a kind, in the order of their files' names: those in the folder called like the class.
    public IEnumerable<T> Tables<T>() where T : DataAsset
    {
        string folderOfKind = $"tables/{typeof(T).Name}";
        foreach (string key in folder.Keys)
            if (key == folderOfKind || key.StartsWith(folderOfKind + "/", StringComparison.Ordinal))
                if (Table(new Json(key, 1, JsonKind.Text) { Text = key }, typeof(T)) is T record) yield return record;
    }

    // ---- check

    public void CheckAll()
    {
        foreach (string key in folder.Keys)
            if (key.StartsWith("tables/")) CheckTable(key);
            else if (IsWhole(key)) Template(key)?.Copy();
    }

    /// Parts of a scene lie in a folder of its name and are checked with it; pictures and figures have readers of their own.
    static bool IsWhole(string key) =>
        key.StartsWith("templates/") || key.StartsWith("panels/") || (key.StartsWith("scenes/") && key.Count(c => c == '/') == 1);

    void CheckTable(string key)
    {
        if (folder.Find(key) is not { Kind: JsonKind.Object } file) return;
        var (name, value) = file.Members.FirstOrDefault(m => m.Key != "is");
        var type = name is null ? null : classes.Find(name, typeof(DataAsset));
        if (type is null) problems.Add(file, $"there is no record '{name}'");
        else Table(new Json(value.File, value.Line, JsonKind.Text) { Text = key }, type);
    }
}
