namespace Skarn.Nuva;

/// <summary>Log of the mobile SDK. Its entries are written to the journal, the game's log. Can be used on any thread.</summary>
public static class NuvaLog
{
    /// <summary>
    /// Severities of log entries, from the lowest to the highest. None isn't a severity: SetLevel(None) sets no limit, so that
    /// all entries are written.
    /// </summary>
    public enum Level { None, Log, Warning, Error }

    const string header = "Nuva : ";
    const int PieceLength = 512;

    /// <summary>Limit for log entries.</summary>
    sealed class Threshold
    {
        /// <summary>Lowest severity of entries that are written.</summary>
        public volatile Level level = Level.Log;
    }

    static Threshold threshold => App.Current.Shared<Threshold>();
    static Journal journal => App.Current.Journal;

    /// <summary>
    /// Sets the lowest severity of entries that are written. The start of the SDK replaces this setting: by Log if Nuva.isDebug
    /// is true, otherwise by Error.
    /// </summary>
    public static void SetLevel(Level level) => threshold.level = level;

    /// <summary>True if entries of all severities are written.</summary>
    internal static bool WritesAllLevels => threshold.level <= Level.Log;

    /// <summary>Writes an entry, unless SetLevel allows only warnings or errors.</summary>
    public static void Log(string text)
    {
        if (WritesAllLevels) journal.Info(header + text);
    }

    /// <summary>Logs a response (json) after the prefix, without its secrets. Does nothing if only warnings or errors are written.</summary>
    internal static void LogResponse(string prefix, string? json)
    {
        if (WritesAllLevels) Log(prefix + NuvaJson.WithoutSecrets(json));
    }

    /// <summary>Writes a warning, unless SetLevel allows only errors.</summary>
    public static void LogWarning(string text)
    {
        if (threshold.level <= Level.Warning) journal.Warn(header + text);
    }

    /// <summary>Writes an error, whatever severity SetLevel has set.</summary>
    public static void LogError(string text)
    {
        if (threshold.level <= Level.Error) journal.Error(header + text);
    }

    /// <summary>Calls a handler and returns its text. If the handler throws, logs that and returns an empty text.</summary>
    public static string Guard(Func<string> handler)
    {
        try
        {
            return handler();
        }
        catch (Exception fault)
        {
            LogError(fault.StackTrace ?? "");
            return "";
        }
    }

    /// <summary>Writes a long text as several entries of 512 characters, whatever severity SetLevel has set.</summary>
    public static void FullLog(string text)
    {
        for (int i = 0; i < text.Length; i += PieceLength) journal.Info(header + text[i..Math.Min(i + PieceLength, text.Length)]);
    }
}
