namespace Wenro;

/// <summary>Priorities of log entries, from the lowest to the highest. None is only for the limit: nothing is written then.</summary>
public enum TLogPriority { Debug, Info, Warning, Error, None }

/// <summary>Logs messages of the data service's client, in the game's normal log.</summary>
public static class TLog
{
    /// <summary>Limit for log entries.</summary>
    sealed class Threshold
    {
        /// <summary>Lowest priority of entries that are written.</summary>
        public volatile TLogPriority Level;
    }

    /// <summary>Lowest priority of entries that are written. With None, nothing is written.</summary>
    public static TLogPriority Level
    {
        get => App.Current.Shared<Threshold>().Level;
        set => App.Current.Shared<Threshold>().Level = value;
    }

    static Journal journal => App.Current.Journal;

    /// <summary>Logs a message with the priority Debug.</summary>
    public static void YelvikDebug(object message) => write(TLogPriority.Debug, message, journal.Info);

    /// <summary>Logs a message with the priority Info.</summary>
    public static void TInfo(object message) => write(TLogPriority.Info, message, journal.Info);

    /// <summary>Logs a message with the priority Warning.</summary>
    public static void TWarning(object message) => write(TLogPriority.Warning, message, journal.Warn);

    /// <summary>Logs a message with the priority Error.</summary>
    public static void TError(object message) => write(TLogPriority.Error, message, journal.Error);

    /// <summary>Logs an exception with its stack trace, unless Level is None.</summary>
    public static void TException(Exception exception)
    {
        if (Level <= TLogPriority.Error) journal.Exception(exception);
    }

    static void write(TLogPriority priority, object message, Action<string> journal)
    {
        if (Level <= priority) journal($"{message}");
    }
}
