using System.Text;

namespace Vorlane.Engine;

/// Small files of the player's own: saves, settings, preferences. Without a folder they last as long as the game runs.
public sealed class Storage(string? home = null)
{
    const long Largest = 64 << 20; // whatever is larger is damaged, and might not even fit into memory

    readonly string? folder = home is null ? null : Path.GetFullPath(home); // names that begin with it stay what they are
    readonly SortedDictionary<string, byte[]> inMemory = new(StringComparer.Ordinal);

    public string? Folder => folder;

    /// null where there is no such file. What cannot be read throws, so that nobody takes it for missing and writes over it.
    public byte[]? ReadBytes(string name)
    {
        if (folder is null) return inMemory.GetValueOrDefault(name);
        var file = new FileInfo(Path.Combine(folder, name));
        if (!file.Exists) return null;
        return file.Length <= Largest ? File.ReadAllBytes(file.FullName) : throw new IOException($"{name} is too large.");
    }

    public string? Read(string name)
    {
        if (ReadBytes(name) is not { } bytes) return null;
        using var reader = new StreamReader(new MemoryStream(bytes));
        return reader.ReadToEnd();
    }

    /// Either the old content or the new stands there, whenever the machine stops.
    public void Write(string name, params ReadOnlySpan<byte> bytes)
    {
        if (folder is null)
        {
            inMemory[name] = bytes.ToArray();
            return;
        }
        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        using (var file = File.Create(fresh))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    public void Write(string name, string text, bool withMark = false) =>
        Write(name, [.. withMark ? Encoding.UTF8.Preamble : [], .. Encoding.UTF8.GetBytes(text)]);

    /// What lies in a folder, by name.
    public IEnumerable<string> Names(string within)
    {
        if (folder is null) return inMemory.Keys.Where(name => Path.GetDirectoryName(name) == within).Select(Path.GetFileName)!;
        string path = Path.Combine(folder, within);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path).Select(Path.GetFileName).Order(StringComparer.Ordinal)! : [];
    }

    public void Delete(string name)
    {
        inMemory.Remove(name);
        if (folder is not null && File.Exists(Path.Combine(folder, name))) File.Delete(Path.Combine(folder, name));
    }

    public void DeleteFolder(string within)
    {
        foreach (string name in Names(within).ToArray()) inMemory.Remove(Path.Combine(within, name));
        if (folder is not null && Directory.Exists(Path.Combine(folder, within))) Directory.Delete(Path.Combine(folder, within), true);
    }

    /// Puts a file aside that nobody can read, or a copy of it, under a name that nothing looks for and nothing else had before.
    public void PutAside(string name, bool keeps = false)
    {
        if (!keeps) inMemory.Remove(name);
        if (folder is null || !File.Exists(Path.Combine(folder, name))) return;
        string path = Path.Combine(folder, name), aside = path + ".damaged";
        for (int i = 2; File.Exists(aside) && !AreAlike(path, aside); i++) aside = $"{path}.damaged{i}";
        if (keeps) File.Copy(path, aside, overwrite: true);
        else File.Move(path, aside, overwrite: true);
    }

    static bool AreAlike(string one, string other)
    {
        try
        {
            return File.ReadAllBytes(one).AsSpan().SequenceEqual(File.ReadAllBytes(other));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false; // nobody knows
        }
    }
}
