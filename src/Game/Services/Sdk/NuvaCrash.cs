using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Severities of breadcrumbs: lines that show after a crash what the game was doing.</summary>
public enum NuvaCrashLevel
{
    FizzetLogLevelSilent, FizzetLogLevelError, FizzetLogLevelWarn, FizzetLogLevelInfo, FizzetLogLevelDebug, FizzetLogLevelVerbose,
}

/// <summary>Writes breadcrumbs, which are lines that show after a crash what the game was doing, and reports errors.</summary>
public static class NuvaCrash
{
    sealed class DetailRequests
    {
        /// <summary>Raised while a crash is reported. Each handler returns more details, as text.</summary>
        public event OnNuvaStringRetEventHandler<NuvaBaseRet>? Requested;

        /// <summary>The handlers of Requested, or null if there are none.</summary>
        public OnNuvaStringRetEventHandler<NuvaBaseRet>? Handlers => Requested;
    }

    static DetailRequests detailRequests => App.Current.Shared<DetailRequests>();

    /// <summary>
    /// Raised while a crash is reported, to get more details from the game. Handlers run on a thread
    /// of the native module and must be fast.
    /// </summary>
    public static event OnNuvaStringRetEventHandler<NuvaBaseRet> CrashBaseRetEvent
    {
        add => detailRequests.Requested += value;
        remove => detailRequests.Requested -= value;
    }

    /// <summary>Writes a breadcrumb: a line (log) about a subject (tag) that shows after a crash what the game was doing.</summary>
    public static void LogInfo(NuvaCrashLevel level, string tag, string log) =>
        CallOperation("LogInfo", $"LogInfo  level={(int)level} tag={tag} log={log}", (int)level, tag, log);

    /// <summary>Adds a value (v), under a key (k), to all later crash reports.</summary>
    public static void SetUserValue(string k, string v) => CallOperation("SetUserValue", $"SetUserValue  key={k} value={v}", k, v);

    /// <summary>Sets the id of the user for all later crash reports. Does nothing on a desktop.</summary>
    public static void SetUserId(string userId) => CallOperation("SetUserId", "SetUserId userId = ", userId);

    /// <summary>Turns crash reports off until the game ends.</summary>
    public static void CloseCrashReport() => Call("Close Crash Report", "Close Crash Report = ", "closeCrashReportAdapter");

    /// <summary>
    /// Reports an error that the game has caught, unless crash reports are turned off. type is a number that the SDK defines;
    /// extInfo contains further values for the report.
    /// </summary>
    public static void ReportException(int type, string exceptionName, string exceptionMsg, string exceptionStack,
        Dictionary<string, string> extInfo) =>
        Call("ReportException", null, "reportExceptionAdapter", type, exceptionName, exceptionMsg, exceptionStack, NuvaJson.Write(extInfo));

    /// <summary>Lets the native module raise CrashBaseRetEvent while it reports a crash, to get details from the game.</summary>
    public static void SetCrashCallback() => Module.Call("engineCrashCallback");

    // ---- crash channels: classes with names like NuvaFizzetCrash

    /// <summary>
    /// Starts the crash reporters (channels) that the SDK's configuration names. Does nothing if the configuration turns crash
    /// reports off.
    /// </summary>
    public static void InitCrash() => callChannels("Init Crash, channel= ", "cannot get this method, methodName=", "InitCrash failed ", "Init");

    /// <summary>
    /// Sets which entries of the journal, the game's log, are reported like crashes: 0 exceptions only, 1 errors as well, 2
    /// warnings as well, up to 5 for all.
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
    /// Called by the native module while it reports a crash, for data to add. Returns the text of the handlers of
    /// CrashBaseRetEvent, or an empty text without handlers.
    /// </summary>
    public static string OnCrashCallbackData(string? json) => answer(nameof(OnCrashCallbackData), json);

    /// <summary>
    /// Called by the native module while it reports a crash, for a message to add. Returns the text of the handlers of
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
