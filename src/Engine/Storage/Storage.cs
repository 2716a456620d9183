using System.Collections.Concurrent;
using System.Text;

namespace Vorlane.Engine;

/// <summary>
/// Reads and writes the player's files, such as saves and settings. folder: where the files lie; null keeps them only in memory.
/// Files are named by their path within the folder.
/// </summary>
public sealed class Storage(string? folder = null)
{
    const long Largest = 64 << 20; // larger files are damaged, and might not even fit into memory

    readonly string? folder = folder is null ? null : Path.GetFullPath(folder); // absolute, so that names may also be full paths within it
    readonly SortedDictionary<string, byte[]> inMemory = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, Task> writes = []; // the last write to each path

    /// <summary>Full path of the folder, or null if files are only kept in memory.</summary>
    public string? Folder => folder;

    // Returns the path of a file after waiting for writes to it. Their errors are reported to those who started them, not here.
    string PathOf(string name)
    {
        string path = Path.Combine(folder!, name);
        if (writes.TryGetValue(path, out var writing)) Task.WaitAny(writing);
        return path;
    }

    /// <summary>Waits until all files are written.</summary>
    public void WaitForWrites()
    {
        foreach (var writing in writes.Values) Task.WaitAny(writing);
    }

    /// <summary>
    /// Returns the content of a file, or null if there is none. Throws if the file can't be read, so that it isn't taken for
    /// missing and overwritten.
    /// </summary>
    public byte[]? ReadBytes(string name)
    {
        if (folder is null) return inMemory.GetValueOrDefault(name);
        var file = new FileInfo(PathOf(name));
        if (!file.Exists) return null;
        return file.Length <= Largest ? File.ReadAllBytes(file.FullName) : throw new IOException($"{name} is too large.");
    }

    /// <summary>Returns the text of a file, or null if there is none. Throws if the file can't be read.</summary>
    public string? Read(string name)
    {
        if (ReadBytes(name) is not { } bytes) return null;
        using var reader = new StreamReader(new MemoryStream(bytes));
        return reader.ReadToEnd();
    }

    /// <summary>Writes a file. Even if the computer stops meanwhile, either the old or the new content is complete.</summary>
    public void Write(string name, params ReadOnlySpan<byte> bytes)
    {
        if (folder is null)
        {
            inMemory[name] = bytes.ToArray();
            return;
        }
        Replace(PathOf(name), bytes);
    }

    /// <summary>
    /// Writes a text file in the background. Whatever uses the file next waits until it is written. The task reports errors. If
    /// <c>withByteOrderMark</c> is true, the file starts with a byte order mark.
    /// </summary>
    public Task WriteLater(string name, string text, bool withByteOrderMark = false)
    {
        if (folder is null)
        {
            Write(name, text, withByteOrderMark);
            return Task.CompletedTask;
        }
        var (path, bytes) = (Path.Combine(folder, name), BytesOf(text, withByteOrderMark));
        return writes[path] = writes.GetValueOrDefault(path, Task.CompletedTask)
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

    /// <summary>
    /// Writes a text file in UTF-8, and replaces an existing one. If <c>withByteOrderMark</c> is true, the file starts with a
    /// byte order mark.
    /// </summary>
    public void Write(string name, string text, bool withByteOrderMark = false) => Write(name, BytesOf(text, withByteOrderMark));

    static byte[] BytesOf(string text, bool withMark) => [.. withMark ? Encoding.UTF8.Preamble : [], .. Encoding.UTF8.GetBytes(text)];

    /// <summary>Returns the names of the files in a subfolder, in alphabetical order. Those in folders below it are left out.</summary>
    public IEnumerable<string> FileNames(string subfolder)
    {
        WaitForWrites();
        if (folder is null) return inMemory.Keys.Where(name => Path.GetDirectoryName(name) == subfolder).Select(Path.GetFileName)!;
        string path = Path.Combine(folder, subfolder);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path).Select(Path.GetFileName).Order(StringComparer.Ordinal)! : [];
    }

    /// <summary>Deletes a file, if it exists.</summary>
    public void Delete(string name)
    {
        inMemory.Remove(name);
        if (folder is not null && File.Exists(PathOf(name))) File.Delete(PathOf(name));
    }

    /// <summary>Deletes a folder with everything in it, if it exists.</summary>
    public void DeleteFolder(string subfolder)
    {
        foreach (string name in FileNames(subfolder).ToArray()) inMemory.Remove(Path.Combine(subfolder, name));
        if (folder is not null && Directory.Exists(Path.Combine(folder, subfolder))) Directory.Delete(Path.Combine(folder, subfolder), true);
    }

    /// <summary>
    /// Renames a damaged file to NAME.damaged, so that nothing reads it but nothing is lost. If <c>keepsOriginal</c> is true, the
    /// file stays and a copy is made instead.
    /// </summary>
    public void Quarantine(string name, bool keepsOriginal = false)
    {
        if (!keepsOriginal) inMemory.Remove(name);
        if (folder is null || !File.Exists(PathOf(name))) return;
        string path = PathOf(name), quarantinePath = path + ".damaged";
        for (int i = 2; File.Exists(quarantinePath) && !AreAlike(path, quarantinePath); i++) quarantinePath = $"{path}.damaged{i}";
        if (keepsOriginal) File.Copy(path, quarantinePath, overwrite: true);
        else File.Move(path, quarantinePath, overwrite: true);
    }

    bool AreAlike(string one, string other)
    {
        try
        {
            return ReadBytes(one).AsSpan().SequenceEqual(ReadBytes(other));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false; // unreadable, so assume that they differ
        }
    }
}
