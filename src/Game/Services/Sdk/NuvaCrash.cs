using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Severities of breadcrumbs: lines that show after a crash what the game was doing.</summary>
public enum NuvaCrashLevel
{
    FizzetLogLevelSilent, FizzetLogLevelError, FizzetLogLevelWarn, FizzetLogLevelInfo, FizzetLogLevelDebug, FizzetLogLevelVerbose,
}

/// <summary>Reports errors, and writes breadcrumbs: lines that show after a crash what the game was doing.</summary>
public static class NuvaCrash
{
    sealed class DetailRequests
    {
        /// <summary>
        /// Raised while a crash is reported. Handlers return further details for the report; only the text of the last handler
        /// counts.
        /// </summary>
        public event OnNuvaStringRetEventHandler<NuvaBaseRet>? Requested;

        /// <summary>The handlers that return details for a crash report, or null if there are none.</summary>
        public OnNuvaStringRetEventHandler<NuvaBaseRet>? Handlers => Requested;
    }

    static DetailRequests detailRequests => App.Current.Shared<DetailRequests>();

    /// <summary>
    /// Raised up to twice while a crash is reported: the text that the handler returns is added to the report. Never raised
    /// before SetCrashCallback. Handlers run on a thread of the native module and must be fast.
    /// </summary>
    public static event OnNuvaStringRetEventHandler<NuvaBaseRet> CrashBaseRetEvent
    {
        add => detailRequests.Requested += value;
        remove => detailRequests.Requested -= value;
    }

    /// <summary>Writes a breadcrumb: a line that shows after a crash what the game was doing. log: the line. tag: its subject.</summary>
    public static void LogInfo(NuvaCrashLevel level, string tag, string log) =>
        CallOperation("LogInfo", $"LogInfo  level={(int)level} tag={tag} log={log}", (int)level, tag, log);

    /// <summary>
    /// Adds a value (v), under a key (k), to all later crash reports. On a desktop the value is written only once, to the file of
    /// the reports.
    /// </summary>
    public static void SetUserValue(string k, string v) => CallOperation("SetUserValue", $"SetUserValue  key={k} value={v}", k, v);

    /// <summary>Sets the player's ID for all later crash reports. Does nothing on a desktop.</summary>
    public static void SetUserId(string userId) => CallOperation("SetUserId", "SetUserId userId = ", userId);

    /// <summary>
    /// Stops crash reports until the game ends. On a desktop, stops only those of ReportException: errors in the game's log are
    /// still reported.
    /// </summary>
    public static void CloseCrashReport() => Call("Close Crash Report", "Close Crash Report = ", "closeCrashReportAdapter");

    /// <summary>
    /// Reports an error that the game has caught, unless CloseCrashReport was called before. On a desktop the report is written
    /// to a file in the data folder. type: kind of the error, as a number of the SDK. extInfo: further values for the report. Not
    /// used by the game.
    /// </summary>
    public static void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack,
        Dictionary<string, string> extInfo) =>
        Call("ReportException", null, "reportExceptionAdapter", type, exceptionName, exceptionMsg, exceptionStack, NuvaJson.Write(extInfo));

    /// <summary>Lets the native module raise CrashBaseRetEvent while it reports a crash. Without this call, the event is never raised.</summary>
    public static void SetCrashCallback() => Module.Call("engineCrashCallback");

    // ---- crash channels: classes with names like NuvaFizzetCrash

    /// <summary>
    /// Starts the crash reporters that the SDK's configuration names. The start of the SDK does this already. Does nothing unless
    /// the configuration turns crash reports on.
    /// </summary>
    public static void InitCrash() => callChannels("Init Crash, channel= ", "cannot get this method, methodName=", "InitCrash failed ", "Init");

    /// <summary>
    /// Sets which entries of the game's log are sent as crash reports: 0 exceptions only, 1 errors as well, 2 or 3 warnings as
    /// well, 4 or 5 all. Other numbers change nothing. Does nothing unless the SDK's configuration turns crash reports on.
    /// </summary>
    public static void SetAutoReportLogLevel(int level)
    {
        NuvaLog.Log("SetAutoReportLogLevel, level= " + level);
        callChannels("Set report level, channel= ", "cannot get this method, methodName= ", "SetAutoReportLogLevel failed ",
            nameof(SetAutoReportLogLevel), level);
    }

    static void callChannels(string line, string complaint, string failure, string operation, params object[] arguments)
    {
        if (!NuvaTools.GetConfig("CRASH_REPORT_ENABLE", false)) return;
        foreach (string channel in NuvaTools.GetConfig("CRASH_REPORT_CHANNEL", "Fizzet").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            try
            {
                string name = $"Skarn.Nuva.Nuva{channel}Crash";
                App.Current.Journal.Info(line + name);
                var type = typeof(NuvaCrash).Assembly.GetType(name, throwOnError: true, ignoreCase: true)!;
                var method = type.GetMethod(operation, [.. arguments.Select(argument => argument.GetType())]);
                if (method is { IsStatic: true }) method.Invoke(null, arguments);
                else NuvaLog.LogError(complaint + operation);
            }
            catch (Exception fault)
            {
                NuvaLog.LogError(failure + fault.StackTrace);
            }
        }
    }

    // ---- requests of the native module, which waits for the text

    /// <summary>
    /// Called by the native module while it reports a crash. Returns data for the report: the text of the handlers of
    /// CrashBaseRetEvent, or an empty text without handlers. json: the native module's request, which is passed to the handlers.
    /// </summary>
    public static string OnCrashCallbackData(string? json) => answer(nameof(OnCrashCallbackData), json);

    /// <summary>
    /// Called by the native module while it reports a crash. Returns a message for the report: the text of the handlers of
    /// CrashBaseRetEvent, or an empty text without handlers.
    /// </summary>
    public static string OnCrashCallbackMessage(string? json) => answer(nameof(OnCrashCallbackMessage), json);

    static string answer(string question, string? json)
    {
        NuvaLog.LogResponse(question + "  json= ", json);
        if (detailRequests.Handlers is not { } answerers)
        {
            NuvaLog.LogError($"No callback for {question} !");
            return "";
        }
        var ret = new NuvaBaseRet(json);
        return NuvaLog.Guard(() => answerers(ret));
    }
}
