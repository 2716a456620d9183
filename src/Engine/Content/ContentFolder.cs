namespace Vorlane.Engine;

/// Finds content by its key: the path below the folder, without ".json"; "templates/" may be left out.
public sealed class ContentFolder(string folder, Problems problems)
{
    readonly Dictionary<string, Json?> files = [];

    public string Path => folder;

    public IEnumerable<string> Keys => Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
        .Select(path => System.IO.Path.GetRelativePath(folder, path).Replace('\\', '/')[..^".json".Length])
        .Where(key => key != "schema").Order(StringComparer.Ordinal);

    public bool Has(string key) => PathOf(key) is not null;

    public Json? Find(string key)
    {
        if (files.TryGetValue(key, out var known)) return known;
        return files[key] = PathOf(key) is { } path
            ? JsonFile.Read(System.IO.Path.GetRelativePath(folder, path), File.ReadAllBytes(path), problems)
            : null;
    }

    string? PathOf(string key)
    {
        string template = System.IO.Path.Combine(folder, "templates", key + ".json");
        if (File.Exists(template)) return template;
        string other = System.IO.Path.Combine(folder, key + ".json");
        return File.Exists(other) ? other : null;
    }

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
