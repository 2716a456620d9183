namespace Pello;

/// <summary>Reports errors, and writes breadcrumbs: lines that show after a crash what the game was doing.</summary>
public interface ICrashService
{
    /// <summary>Raised while a crash is reported: the handler returns a text for the report. Call SetCrashCallback first.</summary>
    event OnStringRetEventHandler<PelloBaseResult> CrashBaseRetEvents;

    /// <summary>
    /// Writes a breadcrumb: a line that shows after a crash what the game was doing. log: the line. tag: its subject. level: 1
    /// error, 2 warning, 3 information, 4 debug, 5 verbose.
    /// </summary>
    void LogInfo(int level, string tag, string log);

    /// <summary>
    /// Adds a value (v), under a key (k), to all later crash reports. On a desktop the value is written only once, to the file of
    /// the reports.
    /// </summary>
    void SetUserValue(string k, string v);

    /// <summary>Sets the player's ID for crash reports. Does nothing on a desktop.</summary>
    void SetUserId(string userId);

    /// <summary>Lets the native module raise CrashBaseRetEvents while it reports a crash. Without this call, the event is never raised.</summary>
    void SetCrashCallback();

    /// <summary>
    /// Starts the crash reporters that the SDK's configuration names. The start of the SDK does this already. Does nothing unless
    /// the configuration turns crash reports on.
    /// </summary>
    void InitCrash();

    /// <summary>
    /// Sets which entries of the game's log are sent as crash reports: 0 exceptions only, 1 errors as well, 2 or 3 warnings as
    /// well, 4 or 5 all. Other numbers change nothing. Does nothing unless the SDK's configuration turns crash reports on.
    /// </summary>
    void SetAutoReportLogLevel(int level);

    /// <summary>
    /// Reports an error that the game has caught, unless CloseCrashReport was called before. On a desktop the report is written
    /// to a file in the data folder. type: kind of the error, as a number of the SDK. extInfo: further values for the report. Not
    /// used by the game.
    /// </summary>
    void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo);

    /// <summary>
    /// Turns crash reports off until the game ends. On a desktop this affects only ReportException: errors in the game's log are
    /// still reported.
    /// </summary>
    void CloseCrashReport();
}
