using System.Globalization;

namespace Skarn.Nuva.Local;

/// A text file in the data folder to which lines are added, each with its time. It holds them even when the process is killed
/// right after. Once it has grown long it begins anew, and the one before is kept.
static class LocalLog
{
    const long LongestFile = 1 << 20;

    static readonly Lock writing = new();

    sealed class Failure { public bool IsTold; }

    /// That nothing can be written is told once, not for every line.
    public static void Write(string name, string line)
    {
        if (App.Current.Platform.Storage.Folder is not { } folder) return;
        var failure = App.Current.Shared<Failure>();
        string time = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss.fff ", CultureInfo.InvariantCulture);
        try
        {
            Add(Path.Combine(folder, "Sdk", name + ".txt"), time + line.ReplaceLineEndings("\n    ") + "\n");
            failure.IsTold = false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            (bool isTold, failure.IsTold) = (failure.IsTold, true);
            if (!isTold) App.Current.Journal.Fault(fault);
        }
    }

    static void Add(string path, string lines)
    {
        lock (writing)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path) && new FileInfo(path).Length > LongestFile)
                File.Move(path, Path.ChangeExtension(path, ".before.txt"), overwrite: true);
            File.AppendAllText(path, lines);
        }
    }
}
