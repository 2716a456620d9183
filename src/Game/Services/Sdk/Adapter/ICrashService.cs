namespace Pello;

/// <summary>Writes breadcrumbs, which show after a crash what the game was doing, and reports errors.</summary>
public interface ICrashService
{
    /// <summary>
    /// Raised while a crash is reported, to get more details from the game. Handlers run on a thread
    /// of the native module and must be fast.
    /// </summary>
    event OnStringRetEventHandler<PelloBaseResult> CrashBaseRetEvents;

    /// <summary>Writes a breadcrumb: a line that shows after a crash what the game was doing.</summary>
    void LogInfo(int level, string tag, string log);

    void SetUserValue(string k, string v);
    void SetUserId(string userId);

    /// <summary>Allows the native module to raise CrashBaseRetEvents.</summary>
    void SetCrashCallback();

    void InitCrash();
    void SetAutoReportLogLevel(int level);
    void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo);

    /// <summary>Turns crash reports off.</summary>
    void CloseCrashReport();
}
