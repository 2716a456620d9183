using System.Text;

namespace Vorlane.Engine;

/// Small files of the player's own: saves, settings, preferences. Without a folder they last as long as the game runs.
public sealed class Storage(string? folder = null)
{
    readonly Dictionary<string, string> inMemory = [];

    public string? Folder => folder;

    /// null where there is no such file. What cannot be read throws, so that nobody takes it for missing and writes over it.
    public string? Read(string name)
    {
        if (folder is null) return inMemory.GetValueOrDefault(name);
        string path = Path.Combine(folder, name);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// Either the old content or the new stands there, whenever the machine stops.
    public void Write(string name, string text, bool withMark = false)
    {
        if (folder is null)
        {
            inMemory[name] = text;
            return;
        }
        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        using (var file = File.Create(fresh))
        {
            if (withMark) file.Write(Encoding.UTF8.Preamble);
            file.Write(Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// Puts a file aside that nobody can read, under a name that nothing looks for and nothing had before.
    public void PutAside(string name)
    {
        inMemory.Remove(name);
        if (folder is null || !File.Exists(Path.Combine(folder, name))) return;
        string path = Path.Combine(folder, name), aside = path + ".damaged";
        for (int i = 2; File.Exists(aside); i++) aside = $"{path}.damaged{i}";
        File.Move(path, aside);
    }
}
