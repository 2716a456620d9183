namespace Pello;

/// <summary>Writes breadcrumbs, which show after a crash what the game was doing, and reports errors.</summary>
public interface ICrashService
{
    /// <summary>
    /// Raised up to twice while a crash is reported: the text that the handler returns is added to the report. Never raised
    /// before SetCrashCallback. Handlers run on a thread of the native module and must be fast.
    /// </summary>
    event OnStringRetEventHandler<PelloBaseResult> CrashBaseRetEvents;

    /// <summary>
    /// Writes a breadcrumb: a line (log) about a subject (tag), which shows after a crash what the game was doing. level: 1
    /// error, 2 warning, 3 information, 4 debug, 5 verbose.
    /// </summary>
    void LogInfo(int level, string tag, string log);

    /// <summary>Adds a value (v), under a key (k), to all later crash reports.</summary>
    void SetUserValue(string k, string v);

    /// <summary>Sets the player's ID for crash reports. Does nothing on a desktop.</summary>
    void SetUserId(string userId);

    /// <summary>Lets the native module raise CrashBaseRetEvents while it reports a crash. Without this call, the event is never raised.</summary>
    void SetCrashCallback();

    /// <summary>
    /// Starts the crash reporters that the SDK's configuration names. The start of the SDK does this already. Does nothing if the
    /// configuration turns crash reports off.
    /// </summary>
    void InitCrash();

    /// <summary>
    /// Sets which entries of the game's log are sent as crash reports: 0 exceptions only, 1 errors as well, 2 or 3 warnings as
    /// well, 4 or 5 all. Other numbers change nothing.
    /// </summary>
    void SetAutoReportLogLevel(int level);

    /// <summary>
    /// Reports an error that the game has caught, unless CloseCrashReport was called before. type: a number that the SDK defines.
    /// extInfo: further values for the report. On a desktop the report is written to a file in the data folder.
    /// </summary>
    void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo);

    /// <summary>
    /// Turns crash reports off until the game ends. On a desktop this affects only ReportException: errors in the game's log are
    /// still reported.
    /// </summary>
    void CloseCrashReport();
}
