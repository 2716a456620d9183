using System.Globalization;
using System.Text;

namespace Vorlane;

/// <summary>Collects entries for the daily log file, which is written when the game goes to the background.</summary>
public static class YelvikDebug
{
    public enum TLogLevel { Debug, Info, Warn, Error }

    /// <summary>Size in bytes from which on the file is emptied before new entries are added.</summary>
    const long LargestFile = 10485760;

    /// <summary>
    /// The settings of the log and its entries since the last save. Enable: entries are collected.
    /// IsUseEngineDebug: they are written to the game's journal, too.
    /// </summary>
    public sealed class Buffer
    {
        public TLogLevel LogLevel;
        public bool Enable = true, IsUseEngineDebug = true, IsSaveToFile = true;
        public string LogFilePath = "";
        public readonly MemoryStream Entries = new();
    }

    public static Buffer settings => App.Current.Shared<Buffer>();

    public static TLogLevel LogLevel { set => settings.LogLevel = value; }

    /// <summary>Path of the log file. Empty until the file is written for the first time.</summary>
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

    /// <summary>Adds the collected entries to the log file. If that fails, it throws an exception and keeps the entries.</summary>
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
