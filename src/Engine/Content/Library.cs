using System.Reflection;

namespace Vorlane.Engine;

/// All content: templates ready to be copied, tables ready to be read.
public sealed class Library
{
    readonly Dictionary<string, Blueprint?> blueprints = [];
    readonly Tables tables;

    /// Content may use the classes of these assemblies, and the engine's own.
    public Library(string folder, params IEnumerable<Assembly> assemblies) : this(problems => new(folder, problems), assemblies) { }

    public Library(Func<Problems, ContentFolder> open, params IEnumerable<Assembly> assemblies)
    {
        Folder = open(Problems);
        Classes = new Classes(assemblies);
        tables = new Tables(Folder, Classes, new Binder(this, Problems), Problems);
    }

    public ContentFolder Folder { get; }
    public Classes Classes { get; }
    public Problems Problems { get; } = new();
    internal SoundBook Sounds => field ??= new SoundBook(this);

    public bool Has(string key) => Folder.Has(key);

    public Blueprint? Template(string key)
    {
        if (blueprints.TryGetValue(key, out var known)) return known;
        var binder = new Binder(this, Problems, mayBeUnfinished: IsOnlyBase(key));
        return blueprints[key] = Plan(key) is { } plan ? new BlueprintMaker(binder, Problems).Make(plan) : null;
    }

    /// What a scene is made of is read again when it is entered again: nobody plays so many that all could be kept.
    public void Forget(string scene)
    {
        foreach (string key in blueprints.Keys)
            if (ContentFolder.IsOf(scene, key)) blueprints.Remove(key);
        Folder.Forget(scene);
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

    public Plan? Plan(string key) => new Composer(Folder, Classes, Problems).Compose(key);

    /// A file whose name begins with "_" is there to be based on, and may be unfinished.
    public static bool IsOnlyBase(string key) => key[(key.LastIndexOf('/') + 1)..].StartsWith('_');

    /// Null for a table that is missing or faulty.
    public DataAsset? Table(string key) => tables.Find(key);

    static string PlaceOf<T>() => $"tables/{typeof(T).Name}";

    /// Whether something was found wrong in a table of this kind.
    public bool IsFaulty<T>() where T : DataAsset => Problems.AreIn(PlaceOf<T>());

    /// All records of a kind, in the order of their files' names: those in the folder called like the class.
    public IEnumerable<T> Tables<T>() where T : DataAsset
    {
        string place = PlaceOf<T>();
        foreach (string key in Folder.Keys)
            if ((key == place || key.StartsWith(place + "/", StringComparison.Ordinal)) && !IsOnlyBase(key) && Table(key) is T record)
                yield return record;
    }
}
