namespace Skarn;

/// <summary>
/// Traces requests across several services. A trace consists of spans, each the time of one request. Each span belongs to a
/// context, which has an ID.
/// </summary>
public interface IOneTraceService
{
    /// <summary>Returns the ID of a new trace, or null if the cloud core gives none.</summary>
    string? GetTraceId();

    /// <summary>
    /// Returns the ID of a new context, to which spans can belong, below the context parentContext. Null if the cloud core gives
    /// none. privateType is a text that the cloud core defines.
    /// </summary>
    string? CreateContext(string parentContext, string privateType);

    /// <summary>Starts a span in a context (by its ID): the caller sends a request with this name to the callee.</summary>
    void SpanStart(string context, string name, string caller, string callee);

    /// <summary>Adds a value, under a key, to the span that was started last in a context (by its ID).</summary>
    void SpanFlush(string context, string key, string value);

    /// <summary>Ends the span that was started last in a context (by its ID), with the error code and message of the request.</summary>
    void SpanFinish(string context, string errCode, string errMsg);
}

/// <summary>Traces requests across several services, with the cloud core. On a desktop all is only written to a file in the data folder.</summary>
public sealed class OneTraceService : IOneTraceService
{
    const int LongestText = 128;

    static NativeModule module => SkarnCoreCommon.Module;

    public static OneTraceService Instance => App.Current.Shared<OneTraceService>();

    public string? GetTraceId() => SkarnCoreCommon.TextOut(LongestText, static value =>
        module.Call("skarncore_onetrace_GetTraceId", value, LongestText));

    public string? CreateContext(string parentContext, string privateType) => SkarnCoreCommon.TextOut(LongestText, value =>
        module.Call("skarncore_onetrace_CreateContext", parentContext, privateType, value, LongestText));

    public void SpanStart(string context, string name, string caller, string callee) =>
        module.Call("skarncore_onetrace_SpanStart", context, name, caller, callee);

    public void SpanFlush(string context, string key, string value) => module.Call("skarncore_onetrace_SpanFlush", context, key, value);
    public void SpanFinish(string context, string errCode, string errMsg) => module.Call("skarncore_onetrace_SpanFinish", context, errCode, errMsg);
}
