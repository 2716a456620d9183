using System.Reflection;

namespace Vorlane.Engine;

/// <summary>The content of the game: prefabs and tables. Each is read when it is first needed, and then kept.</summary>
public sealed class ContentLibrary
{
    readonly Dictionary<string, CompiledPrefab?> blueprints = [];
    readonly DataAssetReader dataAssets;

    /// <summary>Opens a folder. Content may use the classes of these assemblies and those of the engine.</summary>
    public ContentLibrary(string folder, params IEnumerable<Assembly> assemblies) : this(problems => new(folder, problems), assemblies) { }

    public ContentLibrary(Func<Problems, ContentFolder> openFolder, params IEnumerable<Assembly> assemblies)
    {
        Folder = openFolder(Problems);
        Classes = new ClassRegistry(assemblies);
        dataAssets = new DataAssetReader(Folder, Classes, new Binder(this, Problems), Problems);
    }

    /// <summary>The files that the content is read from.</summary>
    public ContentFolder Folder { get; }

    /// <summary>The classes that content may use.</summary>
    public ClassRegistry Classes { get; }

    /// <summary>All errors that were found in content so far.</summary>
    public Problems Problems { get; } = new();

    /// <summary>All sounds of the game.</summary>
    internal SoundLibrary Sounds => field ??= new SoundLibrary(this);

    /// <summary>Returns true if there is a JSON file with this key, such as "scenes/1_Guide". The key may leave out "templates/".</summary>
    public bool Has(string key) => Folder.Has(key);

    /// <summary>
    /// Returns a prefab, ready to be copied, or null if it is missing or can't be read. Scenes and panels are prefabs, too: their
    /// keys begin with "scenes/" and "panels/".
    /// </summary>
    public CompiledPrefab? FindPrefab(string key)
    {
        if (blueprints.TryGetValue(key, out var cached)) return cached;
        var binder = new Binder(this, Problems, mayBeUnfinished: IsBaseFile(key));
        return blueprints[key] = BuildDefinition(key) is { } definition ? new PrefabCompiler(binder, Problems).Compile(definition) : null;
    }

    /// <summary>
    /// Removes a scene from memory when the player leaves it, because keeping all scenes would take too much. It is read again if
    /// the player returns. scene: key of its file, such as "scenes/1_Guide".
    /// </summary>
    public void Unload(string scene)
    {
        foreach (string key in blueprints.Keys)
            if (ContentFolder.IsPartOfScene(scene, key)) blueprints.Remove(key);
        Folder.Unload(scene);
    }

    /// <summary>
    /// Creates a copy of a prefab. Returns null if there is no such prefab. parent: the object to which the copy is added, or
    /// null for the active scene. position: how far the copy is moved from where the prefab itself places it.
    /// <see cref="Component.Wake"/> runs on the copy before this returns. Under an inactive parent, it runs when the parent is
    /// activated.
    /// </summary>
    public SceneObject? Spawn(string key, SceneObject? parent = null, Vector3 position = default)
    {
        if (FindPrefab(key)?.Copy() is not { } created) return null;
        created.LocalPosition += position;
        if (parent is not null) parent.Add(created);
        else App.Current.Scenes.Active.Add(created);
        return created;
    }

    /// <summary>
    /// Reads the definition of an object from its file and from the prefabs that it is based on. Returns null if the file is
    /// missing or can't be read.
    /// </summary>
    public ObjectDefinition? BuildDefinition(string key) => new DefinitionBuilder(Folder, Classes, Problems).Build(key);

    /// <summary>Returns true for a base file: its name begins with "_". Other files are based on it, and it may be incomplete itself.</summary>
    public static bool IsBaseFile(string key) => key[(key.LastIndexOf('/') + 1)..].StartsWith('_');

    /// <summary>
    /// Returns the data asset of a file, such as "tables/LayerTable", or null if it is missing or can't be read. Single invalid
    /// values are reported and keep their defaults. All callers share one instance.
    /// </summary>
    public DataAsset? FindTable(string key) => dataAssets.Find(key);

    static string PlaceOf<T>() => $"tables/{typeof(T).Name}";

    /// <summary>Returns true if errors have been found so far in the files of data assets of this type.</summary>
    public bool IsFaulty<T>() where T : DataAsset => Problems.HasErrorsIn(PlaceOf<T>());

    /// <summary>
    /// Returns all data assets of this type in the order of their file names. Each is read from tables/TYPE.json or from a file
    /// in tables/TYPE/, where TYPE is the name of the class.
    /// </summary>
    public IEnumerable<T> Tables<T>() where T : DataAsset
    {
        string folder = PlaceOf<T>();
        foreach (string key in Folder.Keys)
            if ((key == folder || key.StartsWith(folder + "/", StringComparison.Ordinal)) && !IsBaseFile(key) && FindTable(key) is T record)
                yield return record;
    }
}
