using System.Globalization;

namespace Vorlane;

/// <summary>A log of faults in levels, for developers. Off unless the game is started with --log, and then contains only errors by default.</summary>
public static class ZLog
{
    /// <summary>Levels of log entries. Any combination of levels can be switched on.</summary>
    [Flags]
    public enum LogLevel { verbose = 1, info = 2, warning = 4, error = 8 }

    /// <summary>The settings of the log: whether it is on, and for which levels.</summary>
    public sealed class Switch
    {
        /// <summary>True while the log is on.</summary>
        public bool isLogOn;

        /// <summary>The levels that are logged while the log is on. By default only errors.</summary>
        public LogLevel logLevel = LogLevel.error;
    }

    /// <summary>The settings of the log: whether it is on, and which levels it contains. By default it is off, and contains only errors.</summary>
    public static Switch settings => App.Current.Shared<Switch>();

    /// <summary>Logs the texts, with spaces between them, as a message of the level info. Not logged by default: see settings.</summary>
    public static void log(params ReadOnlySpan<string> msg) => write(LogLevel.info, "orange", msg);

    /// <summary>
    /// Logs the texts, with spaces between them, as a message of the level verbose, for details. Not logged by default: see
    /// settings.
    /// </summary>
    public static void verbose(params ReadOnlySpan<string> msg) => write(LogLevel.verbose, "orange", msg);

    /// <summary>Logs the texts, with spaces between them, as a warning. Not logged by default: see settings.</summary>
    public static void warn(params ReadOnlySpan<string> msg) => write(LogLevel.warning, "magenta", msg);

    /// <summary>Logs the texts, with spaces between them, as an error, if the log is on.</summary>
    public static void error(params ReadOnlySpan<string> msg) => write(LogLevel.error, "red", msg);

    /// <summary>Does nothing, even if the condition is false.</summary>
    public static void assert(bool condition, string msg) { }

    /// <summary>Logs a message of the level info. The format contains {0}, {1}… for its arguments. Not logged by default: see settings.</summary>
    public static void LogFormat(string format, params object?[] msg) => writeFormat(LogLevel.info, "orange", format, msg);

    /// <summary>Logs a warning. The format contains {0}, {1}… for its arguments. Not logged by default: see settings.</summary>
    public static void WarnFormat(string format, params object?[] msg) => writeFormat(LogLevel.warning, "magenta", format, msg);

    /// <summary>Logs an error, if the log is on. The format contains {0}, {1}… for its arguments.</summary>
    public static void ErrorFormat(string format, params object?[] msg) => writeFormat(LogLevel.error, "red", format, msg);

    /// <summary>Joins texts, each followed by a space. A single text is returned unchanged.</summary>
    public static string str(params ReadOnlySpan<string> msg) => msg.Length == 1 ? msg[0] : string.Join(' ', msg!) + ' ';

    static void writeFormat(LogLevel level, string colour, string format, object?[] msg)
    {
        if (isOn(level)) write(level, colour, StringHelper.Format(format, msg));
    }

    static void write(LogLevel level, string colour, params ReadOnlySpan<string> msg)
    {
        if (!isOn(level)) return;
        string line = $"Z|{Time.Now.ToString("0.000", CultureInfo.InvariantCulture)}| <color={colour}>{str(msg)}</color>";
        if (level == LogLevel.error) App.Current.Journal.Error(line);
        else if (level == LogLevel.warning) App.Current.Journal.Warn(line);
        else App.Current.Journal.Info(line);
    }

    static bool isOn(LogLevel level) => settings.isLogOn && (level & ~settings.logLevel) == 0;
}
