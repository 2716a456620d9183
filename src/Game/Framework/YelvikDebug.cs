using System.Globalization;
using System.Text;

namespace Vorlane;

/// Collects entries for the daily log file, which is written when the game goes to the background.
public static class YelvikDebug
{
    public enum TLogLevel { Debug, Info, Warn, Error }

    const long LargestFile = 10485760;

    /// Enable: entries are kept at all. IsUseEngineDebug: they stand in the game's journal too.
    public sealed class Buffer
    {
        public TLogLevel LogLevel;
        public bool Enable = true, IsUseEngineDebug = true, IsSaveToFile = true;
        public string LogFilePath = "";
        public readonly MemoryStream Entries = new();
    }

    public static Buffer settings => App.Current.Shared<Buffer>();

    public static TLogLevel LogLevel { set => settings.LogLevel = value; }

    /// Known once it has been written for the first time.
    public static string LogFilePath => settings.LogFilePath;

    public static void Log(string content) => write(TLogLevel.Debug, content);
    public static void LogInfo(string content) => write(TLogLevel.Info, content);
    public static void LogError(string content) => write(TLogLevel.Error, content);

    static void write(TLogLevel level, string content)
    {
        var buffer = settings;
        if (level < buffer.LogLevel) return;
        if (buffer.IsUseEngineDebug && level == TLogLevel.Error) App.Current.Journal.Error(content);
        else if (buffer.IsUseEngineDebug) App.Current.Journal.Info(content);
        if (buffer.Enable) buffer.Entries.Write(Encoding.Unicode.GetBytes(content + "\n"));
    }

    /// Appends what has come since the last save. A fault of the file reaches the caller, and nothing is lost then.
    public static void Save()
    {
        var buffer = settings;
        if (!buffer.Enable || !buffer.IsSaveToFile || App.Current.Platform.Storage.Folder is not { } folder) return;
        if (buffer.LogFilePath.Length == 0)
            buffer.LogFilePath = Path.Combine(folder, DateTime.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture) + "_log.log");
        Directory.CreateDirectory(folder);
        using (var file = new FileStream(buffer.LogFilePath, FileMode.OpenOrCreate)) // one that only appends can't be emptied
        {
            if (file.Length > LargestFile) file.SetLength(0);
            file.Seek(0, SeekOrigin.End);
            buffer.Entries.WriteTo(file);
        }
        buffer.Entries.SetLength(0);
        App.Current.Journal.Info("YelvikDebug save log file.");
    }
}
