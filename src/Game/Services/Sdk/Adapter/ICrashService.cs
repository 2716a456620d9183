namespace Pello;

/// <summary>Writes breadcrumbs, which show after a crash what the game was doing, and reports errors.</summary>
public interface ICrashService
{
    /// <summary>
    /// Raised while a crash is reported, so that the game can add details: the text that a handler returns is written into the
    /// report. Handlers run on a thread of the native module and must be fast.
    /// </summary>
    event OnStringRetEventHandler<PelloBaseResult> CrashBaseRetEvents;

    /// <summary>
    /// Writes a breadcrumb: a line (log) about a subject (tag) that shows after a crash what the game was doing. The level is 1
    /// for an error up to 5 for details.
    /// </summary>
    void LogInfo(int level, string tag, string log);

    /// <summary>Sets a value that is written into crash reports, under the key k.</summary>
    void SetUserValue(string k, string v);

    /// <summary>Sets the player's ID for crash reports. Does nothing on a desktop.</summary>
    void SetUserId(string userId);

    /// <summary>Lets the native module raise CrashBaseRetEvents while it reports a crash. Without this call, the event is never raised.</summary>
    void SetCrashCallback();

    /// <summary>Starts the crash reporters that the SDK's configuration names. Does nothing if the configuration turns crash reports off.</summary>
    void InitCrash();

    /// <summary>
    /// Sets which entries of the game's log are reported like crashes: 0 exceptions only, 1 errors as well, 2 warnings as well,
    /// up to 5 for all.
    /// </summary>
    void SetAutoReportLogLevel(int level);

    /// <summary>
    /// Reports an exception that the game has caught. type is a number that the SDK defines; extInfo contains further values for
    /// the report. On a desktop the report is written to a file.
    /// </summary>
    void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo);

    /// <summary>Turns crash reports off until the game is started again.</summary>
    void CloseCrashReport();
}
