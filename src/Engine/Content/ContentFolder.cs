namespace Vorlane.Engine;

/// A file below content/. Its key is its path without the ending.
public readonly record struct ContentFile(string Key, string Ending)
{
    public string Name => Key + Ending;

    /// The kind of content: the folder that it lies in, directly or further down.
    public string Kind => Key[..Math.Max(Key.IndexOf('/'), 0)];
}

/// Finds content by its key; "templates/" may be left out. What it has read it keeps, but for scenes that were left: to see changes, make a new one.
public sealed class ContentFolder
{
    readonly Problems problems;
    readonly Dictionary<ContentFile, string> files = [];
    readonly Dictionary<string, Json?> read = [];

    /// It may lie over another one: what it lacks of these kinds is taken from there.
    public ContentFolder(string folder, Problems problems, string below = "", params ReadOnlySpan<string> kinds)
    {
        (Path, this.problems) = (folder, problems);
        foreach (string kind in kinds) Take(below, kind);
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

    public string Path { get; }
    public IReadOnlyList<ContentFile> Files { get; }

    /// Of all that is written as text.
    public IEnumerable<string> Keys => Files.Where(file => file.Ending == ".json" && file.Kind != "").Select(file => file.Key);

    /// By name, without the parts of scenes.
    public IEnumerable<string> Scenes => Keys.Where(key => key.StartsWith("scenes/", StringComparison.Ordinal) && key.Count(c => c == '/') == 1)
        .Select(key => key["scenes/".Length..]);

    /// All that has been asked for so far.
    public IEnumerable<string> KeysRead => read.Keys;

    public bool Has(string key) => files.ContainsKey(new("templates/" + key, ".json")) || files.ContainsKey(new(key, ".json"));
    public bool Has(ContentFile file) => files.ContainsKey(file);

    /// Null for a file that is missing or cannot be read; the latter is reported.
    public Json? Find(string key)
    {
        if (read.TryGetValue(key, out var known)) return known;
        var file = new ContentFile("templates/" + key, ".json");
        if (!files.ContainsKey(file)) file = new(key, ".json");
        return read[key] = files.ContainsKey(file) ? Read(file) : null;
    }

    /// The scene's own file, and those of its parts.
    internal static bool IsOf(string scene, string key) =>
        key.StartsWith(scene, StringComparison.Ordinal) && (key.Length == scene.Length || key[scene.Length] == '/');

    internal void Forget(string scene)
    {
        foreach (string key in read.Keys)
            if (IsOf(scene, key)) read.Remove(key);
    }

    Json? Read(ContentFile file)
    {
        try
        {
            return JsonFile.Read(file.Name, Bytes(file), problems);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            problems.Add(file.Name, 1, fault.Message);
            return null;
        }
    }

    public byte[] Bytes(ContentFile file) => File.ReadAllBytes(files[file]);

    /// The folder "content" beside the program, or in a folder above it while it is being worked on.
    public static string Locate()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            string content = System.IO.Path.Combine(at.FullName, "content");
            if (Directory.Exists(System.IO.Path.Combine(content, "scenes"))) return content;
        }
        throw new DirectoryNotFoundException("The folder 'content' is missing beside the program.");
    }
}
