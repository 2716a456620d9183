namespace Pello;

/// What is known after a crash: breadcrumbs of what the game was doing, and reports of its faults.
public interface ICrashService
{
    /// What the game adds to a report while it crashes. Whoever answers is on a foreign thread and must be quick.
    event OnStringRetEventHandler<PelloBaseResult> CrashBaseRetEvents;

    void LogInfo(int level, string tag, string log);
    void SetUserValue(string k, string v);
    void SetUserId(string userId);
    void SetCrashCallback();
    void InitCrash();
    void SetAutoReportLogLevel(int level);
    void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo);
    void CloseCrashReport();
}
