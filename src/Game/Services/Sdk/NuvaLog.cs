namespace Skarn.Nuva;

/// <summary>Log of the mobile SDK, written to the game's journal. Can be used on any thread.</summary>
public static class NuvaLog
{
    /// <summary>Severities of log entries. None is the lowest: as a limit it lets everything through.</summary>
    public enum Level { None, Log, Warning, Error }

    const string header = "Nuva : ";
    const int PieceLength = 512;

    /// <summary>Lowest severity that is written.</summary>
    sealed class Threshold { public volatile Level level = Level.Log; }

    static Threshold threshold => App.Current.Shared<Threshold>();
    static Journal journal => App.Current.Journal;

    /// <summary>Sets the lowest severity that is written. None writes everything.</summary>
    public static void SetLevel(Level level) => threshold.level = level;

    /// <summary>True if entries of all severities are written.</summary>
    internal static bool WritesAllLevels => threshold.level <= Level.Log;

    /// <summary>Writes an entry of the lowest severity.</summary>
    public static void Log(string text)
    {
        if (WritesAllLevels) journal.Info(header + text);
    }

    /// <summary>
    /// Logs a response after the prefix, without its secrets. Doesn't even parse the response if only warnings or errors are
    /// written.
    /// </summary>
    internal static void LogResponse(string prefix, string? json)
    {
        if (WritesAllLevels) Log(prefix + NuvaJson.WithoutSecrets(json));
    }

    public static void LogWarning(string text)
    {
        if (threshold.level <= Level.Warning) journal.Warn(header + text);
    }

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

    /// <summary>Writes a long text in pieces of 512 characters, whatever severity SetLevel has set.</summary>
    public static void FullLog(string text)
    {
        for (int i = 0; i < text.Length; i += PieceLength) journal.Info(header + text[i..Math.Min(i + PieceLength, text.Length)]);
    }
}
