namespace Skarn.Nuva;

/// The SDK layer's own log, a part of the journal. Any thread may write.
public static class NuvaLog
{
    public enum Level { None, Log, Warning, Error }

    const string header = "Nuva : ";
    const int PieceLength = 512;

    sealed class Threshold { public volatile Level level = Level.Log; }

    static Threshold threshold => App.Current.Shared<Threshold>();
    static Journal journal => App.Current.Journal;

    /// What is less grave stays unwritten; None lets everything through.
    public static void SetLevel(Level level) => threshold.level = level;

    internal static bool TellsAll => threshold.level <= Level.Log;

    public static void Log(string text)
    {
        if (TellsAll) journal.Info(header + text);
    }

    /// An answer from outside, without its secrets. It may be long, and is read only for a log that wants it.
    internal static void LogAnswer(string line, string? json)
    {
        if (TellsAll) Log(line + NuvaJson.WithoutSecrets(json));
    }

    public static void LogWarning(string text)
    {
        if (threshold.level <= Level.Warning) journal.Warn(header + text);
    }

    public static void LogError(string text)
    {
        if (threshold.level <= Level.Error) journal.Error(header + text);
    }

    /// A listener that fails is logged, and has answered nothing.
    public static string Guard(Func<string> listener)
    {
        try
        {
            return listener();
        }
        catch (Exception fault)
        {
            LogError(fault.StackTrace ?? "");
            return "";
        }
    }

    /// A long text in pieces, whatever the level.
    public static void FullLog(string text)
    {
        for (int i = 0; i < text.Length; i += PieceLength) journal.Info(header + text[i..Math.Min(i + PieceLength, text.Length)]);
    }
}
