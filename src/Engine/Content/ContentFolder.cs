namespace Vorlane.Engine;

/// <summary>
/// A file in content/. Key: its path there without the extension, such as "scenes/1_Guide". Extension: with its dot, such as
/// ".json".
/// </summary>
public readonly record struct ContentFile(string Key, string Extension)
{
    /// <summary>Path of the file within content/, with its extension.</summary>
    public string Name => Key + Extension;

    /// <summary>
    /// Name of the top folder that contains the file, such as "scenes", which says what kind of content it is. Empty for files
    /// outside of all folders.
    /// </summary>
    public string Kind => Key[..Math.Max(Key.IndexOf('/'), 0)];
}

/// <summary>
/// Finds and reads the files of content by their keys. A key may leave out "templates/". JSON files stay in memory, except for
/// those of scenes that the player has left. To read changed files, create a new instance.
/// </summary>
public sealed class ContentFolder
{
    readonly Problems problems;
    readonly Dictionary<ContentFile, string> files = [];
    readonly Dictionary<string, Json?> read = [];

    /// <summary>Opens a folder. If files of the given kinds are missing there, they are taken from the folder <c>fallbackFolder</c>.</summary>
    public ContentFolder(string folder, Problems problems, string fallbackFolder = "", params ReadOnlySpan<string> kinds)
    {
        (Path, this.problems) = (folder, problems);
        foreach (string kind in kinds) Take(fallbackFolder, kind);
        Take(folder);
        Files = [.. files.Keys.OrderBy(file => file.Name, StringComparer.Ordinal)];
    }

    void Take(string folder, string kind = "")
    {
        foreach (string path in Directory.EnumerateFiles(System.IO.Path.Combine(folder, kind), "*", SearchOption.AllDirectories))
        {
            string name = System.IO.Path.GetRelativePath(folder, path).Replace('\\', '/');
            string ending = System.IO.Path.GetExtension(name);
            files[new(name[..^ending.Length], ending)] = path;
        }
    }

    /// <summary>Path of the folder on the disk.</summary>
    public string Path { get; }

    /// <summary>All files of all kinds, sorted by their names.</summary>
    public IReadOnlyList<ContentFile> Files { get; }

    /// <summary>Keys of all JSON files, except for those that lie directly in content/.</summary>
    public IEnumerable<string> Keys => Files.Where(file => file.Extension == ".json" && file.Kind != "").Select(file => file.Key);

    /// <summary>Names of all scenes, such as "1_Guide". Files that hold only a part of a scene aren't counted.</summary>
    public IEnumerable<string> Scenes => Keys.Where(key => key.StartsWith("scenes/", StringComparison.Ordinal) && key.Count(c => c == '/') == 1)
        .Select(key => key["scenes/".Length..]);

    /// <summary>All keys that <see cref="Find"/> was called with, even if there is no such file. Those of unloaded scenes are left out.</summary>
    public IEnumerable<string> RequestedKeys => read.Keys;

    /// <summary>Returns true if there is a JSON file with this key. The key may leave out "templates/".</summary>
    public bool Has(string key) => files.ContainsKey(new("templates/" + key, ".json")) || files.ContainsKey(new(key, ".json"));

    /// <summary>Returns true if this file exists.</summary>
    public bool Has(ContentFile file) => files.ContainsKey(file);

    /// <summary>Returns the content of a JSON file, or null if it is missing or can't be read. Each file is read only once.</summary>
    public Json? Find(string key)
    {
        if (read.TryGetValue(key, out var cached)) return cached;
        var file = new ContentFile("templates/" + key, ".json");
        if (!files.ContainsKey(file)) file = new(key, ".json");
        return read[key] = files.ContainsKey(file) ? Read(file) : null;
    }

    /// <summary>
    /// Returns true if the key belongs to a file of the scene: its own file, or one in the folder with its parts. scene: key of
    /// the scene's own file, such as "scenes/1_Guide".
    /// </summary>
    internal static bool IsPartOfScene(string scene, string key) =>
        key.StartsWith(scene, StringComparison.Ordinal) && (key.Length == scene.Length || key[scene.Length] == '/');

    /// <summary>Removes the files of a scene from memory. scene: key of the scene's own file, such as "scenes/1_Guide".</summary>
    internal void Unload(string scene)
    {
        foreach (string key in read.Keys)
            if (IsPartOfScene(scene, key)) read.Remove(key);
    }

    Json? Read(ContentFile file)
    {
        try
        {
            return JsonParser.Read(file.Name, ReadBytes(file), problems);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            problems.Add(file.Name, 1, fault.Message);
            return null;
        }
    }

    /// <summary>Reads a whole file. Throws if it is missing or can't be read. Unlike <see cref="Find"/>, doesn't keep the content.</summary>
    public byte[] ReadBytes(ContentFile file) => File.ReadAllBytes(files[file]);

    /// <summary>
    /// Returns the path of the folder "content" beside the program, or during development in a folder above it. Throws if there
    /// is none.
    /// </summary>
    public static string Locate()
    {
        for (var directory = new DirectoryInfo(AppContext.BaseDirectory); directory is not null; directory = directory.Parent)
        {
            string content = System.IO.Path.Combine(directory.FullName, "content");
            if (Directory.Exists(System.IO.Path.Combine(content, "scenes"))) return content;
        }
        throw new DirectoryNotFoundException("The folder 'content' is missing beside the program.");
    }
}
