using System.Globalization;
using System.Text;

namespace Vorlane;

/// <summary>
/// Collects entries for the daily log file. Save writes them to the file, for example when the player leaves the game for another
/// window.
/// </summary>
public static class YelvikDebug
{
    /// <summary>Levels of log entries, from the least to the most important.</summary>
    public enum TLogLevel { Debug, Info, Warn, Error }

    /// <summary>Size in bytes from which on the file is emptied before new entries are added.</summary>
    const long LargestFile = 10485760;

    /// <summary>The settings of the daily log, and its entries since the file was written last.</summary>
    public sealed class Buffer
    {
        /// <summary>Entries below this level are dropped.</summary>
        public TLogLevel LogLevel;

        /// <summary>
        /// Enable: entries are collected for the file. IsUseEngineDebug: they are also written to the game's normal log.
        /// IsSaveToFile: Save writes the file.
        /// </summary>
        public bool Enable = true, IsUseEngineDebug = true, IsSaveToFile = true;

        /// <summary>Path of the log file. Empty until the file is written for the first time.</summary>
        public string LogFilePath = "";

        /// <summary>Entries that aren't in the file yet, as UTF-16 text.</summary>
        public readonly MemoryStream Entries = new();
    }

    /// <summary>The settings of the daily log and its latest entries.</summary>
    public static Buffer settings => App.Current.Shared<Buffer>();

    /// <summary>Sets the level below which entries are dropped.</summary>
    public static TLogLevel LogLevel { set => settings.LogLevel = value; }

    /// <summary>Path of the log file. Empty until the file is written for the first time.</summary>
    public static string LogFilePath => settings.LogFilePath;

    /// <summary>Adds an entry with the lowest level, Debug. By default also writes it to the game's normal log.</summary>
    public static void Log(string content) => write(TLogLevel.Debug, content);

    /// <summary>Adds an entry with the level Info. By default also writes it to the game's normal log.</summary>
    public static void LogInfo(string content) => write(TLogLevel.Info, content);

    /// <summary>Adds an entry with the level Error. Also writes it to the game's normal log, unless settings.IsUseEngineDebug is false.</summary>
    public static void LogError(string content) => write(TLogLevel.Error, content);

    static void write(TLogLevel level, string content)
    {
        var buffer = settings;
        if (level < buffer.LogLevel) return;
        if (buffer.IsUseEngineDebug && level == TLogLevel.Error) App.Current.Journal.Error(content);
        else if (buffer.IsUseEngineDebug) App.Current.Journal.Info(content);
        if (buffer.Enable) buffer.Entries.Write(Encoding.Unicode.GetBytes(content + "\n"));
    }

    /// <summary>
    /// Adds the collected entries to the log file, which is emptied first if it has more than 10 MB. If that fails, throws an
    /// exception and keeps the entries for the next attempt.
    /// </summary>
    public static void Save()
    {
        var buffer = settings;
        if (!buffer.Enable || !buffer.IsSaveToFile || App.Current.Platform.Storage.Folder is not { } folder) return;
        if (buffer.LogFilePath.Length == 0)
            buffer.LogFilePath = Path.Combine(folder, DateTime.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture) + "_log.log");
        Directory.CreateDirectory(folder);
        using (var file = new FileStream(buffer.LogFilePath, FileMode.OpenOrCreate)) // FileMode.Append doesn't allow the file to be emptied
        {
            if (file.Length > LargestFile) file.SetLength(0);
            file.Seek(0, SeekOrigin.End);
            buffer.Entries.WriteTo(file);
        }
        buffer.Entries.SetLength(0);
        App.Current.Journal.Info("YelvikDebug save log file.");
    }
}
