using System.Globalization;

namespace Skarn.Nuva.Local;

/// A text file in the data folder to which lines are added, each with its time. It holds them even when the process is killed
/// right after. Once it has grown long it begins anew, and the one before is kept.
static class LocalLog
{
    const long LongestFile = 1 << 20;

    static readonly Lock writing = new();

    public static void Write(string name, string line)
    {
        if (App.Current.Platform.Storage.Folder is not { } folder) return;
        string path = Path.Combine(folder, "Sdk", name + ".txt");
        string time = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss.fff ", CultureInfo.InvariantCulture);
        lock (writing)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path) && new FileInfo(path).Length > LongestFile)
                File.Move(path, Path.ChangeExtension(path, ".before.txt"), overwrite: true);
            File.AppendAllText(path, time + line.ReplaceLineEndings("\n    ") + "\n");
        }
    }
}
