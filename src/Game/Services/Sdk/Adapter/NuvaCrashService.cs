using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Implements crash reports with the mobile SDK.</summary>
public sealed class NuvaCrashService : ICrashService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaCrashService Instance => App.Current.Shared<NuvaCrashService>();

    /// <summary>
    /// Raised while a crash is reported, when the native module requests more details. The handler returns them as text, which is
    /// added to the report. Never raised before SetCrashCallback. Handlers run on a thread of the native module and must be fast.
    /// </summary>
    public event OnStringRetEventHandler<PelloBaseResult>? CrashBaseRetEvents;

    public NuvaCrashService() => NuvaCrash.CrashBaseRetEvent += ret => answer(ConvertToPello(ret)!);

    // The SDK has one event for both of its requests, which are told apart here only for the log.
    string answer(PelloBaseResult ret)
    {
        string question = "OnPelloCrashCallback" + (ret.MethodId == (int)PelloMethodID.ANALYTICS_CRASH_EXTRA_DATA ? "Data" : "Message");
        return RequestText(question + "  json= ", ret, $"No callback for {question} !", CrashBaseRetEvents is { } call ? () => call(ret) : null);
    }

    public void LogInfo(int level, string tag, string log) => NuvaCrash.LogInfo(getLevel(level), tag, log);
    public void SetUserValue(string k, string v) => NuvaCrash.SetUserValue(k, v);
    public void SetUserId(string userId) => NuvaCrash.SetUserId(userId);
    public void SetCrashCallback() => NuvaCrash.SetCrashCallback();
    public void InitCrash() => NuvaCrash.InitCrash();
    public void SetAutoReportLogLevel(int level) => NuvaCrash.SetAutoReportLogLevel(level);

    public void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack, Dictionary<string, string> extInfo) =>
        NuvaCrash.ReportException(type, exceptionName, exceptionMsg, exceptionStack, extInfo);

    public void CloseCrashReport() => NuvaCrash.CloseCrashReport();
}
