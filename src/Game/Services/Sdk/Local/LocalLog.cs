using System.Globalization;

namespace Skarn.Nuva.Local;

/// <summary>
/// Adds lines with the current time to text files in the folder Sdk of the data folder. They are written at once, so none is lost
/// if the game is killed. A file of more than 1 MB is renamed to .before.txt, and a new one begins.
/// </summary>
static class LocalLog
{
    const long LongestFile = 1 << 20;

    static readonly Lock writing = new();

    /// <summary>Remembers whether writing has failed.</summary>
    sealed class Failure
    {
        /// <summary>True after a failure, until a line is written again. Only the first failure in a row is logged.</summary>
        public bool LastWriteFailed;
    }

    /// <summary>
    /// Adds a line, with the current time, to a text file in the folder Sdk of the data folder. fileName: its name without folder
    /// and .txt. If that fails, only the first failure in a row is logged.
    /// </summary>
    public static void Write(string fileName, string line)
    {
        if (App.Current.Platform.Storage.Folder is not { } folder) return;
        var failure = App.Current.Shared<Failure>();
        string time = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss.fff ", CultureInfo.InvariantCulture);
        try
        {
            Add(Path.Combine(folder, "Sdk", fileName + ".txt"), time + line.ReplaceLineEndings("\n    ") + "\n");
            failure.LastWriteFailed = false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            (bool isTold, failure.LastWriteFailed) = (failure.LastWriteFailed, true);
            if (!isTold) App.Current.Journal.Exception(fault);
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
