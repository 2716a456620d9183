using System.Runtime.CompilerServices;

namespace Pello;

/// <summary>Handler for a response of the publisher's services.</summary>
public delegate void OnResultHandler<T>(T ret);

/// <summary>
/// Handler that returns a text to the publisher's SDK. If an event has several handlers, the SDK receives only the text of the
/// one that was added last.
/// </summary>
public delegate string OnStringRetEventHandler<T>(T ret);

/// <summary>
/// Helpers for the classes that implement the publisher's services: pass responses to handlers, and report operations that the
/// SDK doesn't support.
/// </summary>
static class AdapterResponses
{
    /// <summary>
    /// Logs a response (logLine followed by ret) and calls the handlers with it. Exceptions of handlers are logged. Without
    /// handlers, also logs errorIfUnhandled as an error.
    /// </summary>
    public static void Deliver<T>(string logLine, T ret, string errorIfUnhandled, OnResultHandler<T>? handlers) where T : PelloBaseResult =>
        RequestText(logLine, ret, errorIfUnhandled, handlers is null ? null : () =>
        {
            handlers(ret);
            return "";
        });

    /// <summary>
    /// Calls the handlers and returns their text, for example details for a crash report. logLine, ret: written to the log.
    /// errorIfUnhandled: logged as an error if handlers is null.
    /// </summary>
    public static string RequestText(string logLine, PelloBaseResult ret, string errorIfUnhandled, Func<string>? handlers)
    {
        if (NuvaLog.WritesAllLevels) NuvaLog.Log(logLine + ret);
        if (handlers is not null) return NuvaLog.Guard(handlers);
        NuvaLog.LogError(errorIfUnhandled);
        return "";
    }

    /// <summary>
    /// Logs that the SDK doesn't support a request, and calls the handlers at once with a response whose RetCode is NOT_SUPPORT.
    /// id: the request. service, operation: names for the response's message; operation is the caller's name unless given.
    /// </summary>
    public static void ReportUnsupported<T>(PelloMethodID id, OnResultHandler<T>? handlers, string service, [CallerMemberName] string operation = "")
        where T : PelloBaseResult, new()
    {
        ReportUnsupported();
        handlers?.Invoke(new T { MethodId = (int)id, RetCode = PelloErrorCode.NOT_SUPPORT, RetMsg = $"{service}.{operation} is not support" });
    }

    /// <summary>Logs that the SDK doesn't support a function, without the function's name.</summary>
    public static void ReportUnsupported() => NuvaLog.Log("Waring : function not support");

    /// <summary>Logs that the SDK doesn't support a function, without the function's name. Returns 0, false or null.</summary>
    public static T? ReportUnsupported<T>()
    {
        ReportUnsupported();
        return default;
    }

    /// <summary>Logs that the SDK doesn't support a function, without the function's name. Returns an empty text.</summary>
    public static string ReportUnsupportedText() => ReportUnsupported<string>() ?? "";
}
