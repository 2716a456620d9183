using System.Collections.Concurrent;
using System.Text;

namespace Vorlane.Engine;

/// Small files of the player's own: saves, settings, preferences. Without a folder they last as long as the game runs.
public sealed class Storage(string? home = null)
{
    const long Largest = 64 << 20; // whatever is larger is damaged, and might not even fit into memory

    readonly string? folder = home is null ? null : Path.GetFullPath(home); // names that begin with it stay what they are
    readonly SortedDictionary<string, byte[]> inMemory = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, Task> underWay = []; // the last that is written to each path

    public string? Folder => folder;

    /// Where nothing is being written any more. What went wrong with that is told to whoever wrote it, not to who waits.
    string PathOf(string name)
    {
        string path = Path.Combine(folder!, name);
        if (underWay.TryGetValue(path, out var writing)) Task.WaitAny(writing);
        return path;
    }

    /// Waits until all is written.
    public void Finish()
    {
        foreach (var writing in underWay.Values) Task.WaitAny(writing);
    }

    /// null where there is no such file. What cannot be read throws, so that nobody takes it for missing and writes over it.
    public byte[]? ReadBytes(string name)
    {
        if (folder is null) return inMemory.GetValueOrDefault(name);
        var file = new FileInfo(PathOf(name));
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
        Replace(PathOf(name), bytes);
    }

    /// The same, but only who uses the file next waits for the disk. The task tells what has become of it.
    public Task WriteLater(string name, string text, bool withMark = false)
    {
        if (folder is null)
        {
            Write(name, text, withMark);
            return Task.CompletedTask;
        }
        var (path, bytes) = (Path.Combine(folder, name), BytesOf(text, withMark));
        return underWay[path] = underWay.GetValueOrDefault(path, Task.CompletedTask)
            .ContinueWith(_ => Replace(path, bytes), default, TaskContinuationOptions.None, TaskScheduler.Default);
    }

    static void Replace(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        using (var file = File.Create(fresh))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    public void Write(string name, string text, bool withMark = false) => Write(name, BytesOf(text, withMark));

    static byte[] BytesOf(string text, bool withMark) => [.. withMark ? Encoding.UTF8.Preamble : [], .. Encoding.UTF8.GetBytes(text)];

    /// What lies in a folder, by name.
    public IEnumerable<string> Names(string within)
    {
        Finish();
        if (folder is null) return inMemory.Keys.Where(name => Path.GetDirectoryName(name) == within).Select(Path.GetFileName)!;
        string path = Path.Combine(folder, within);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path).Select(Path.GetFileName).Order(StringComparer.Ordinal)! : [];
    }

    public void Delete(string name)
    {
        inMemory.Remove(name);
        if (folder is not null && File.Exists(PathOf(name))) File.Delete(PathOf(name));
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
        if (folder is null || !File.Exists(PathOf(name))) return;
        string path = PathOf(name), aside = path + ".damaged";
        for (int i = 2; File.Exists(aside) && !AreAlike(path, aside); i++) aside = $"{path}.damaged{i}";
        if (keeps) File.Copy(path, aside, overwrite: true);
        else File.Move(path, aside, overwrite: true);
    }

    bool AreAlike(string one, string other)
    {
        try
        {
            return ReadBytes(one).AsSpan().SequenceEqual(ReadBytes(other));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false; // nobody knows
        }
    }
}
