namespace Skarn;

/// <summary>Traces requests across several services. Each request is a span. Each span belongs to a context.</summary>
public interface IOneTraceService
{
    /// <summary>Returns the ID of a new trace, or null if that fails.</summary>
    string? GetTraceId();

    /// <summary>
    /// Returns the ID of a new context for spans, or null if that fails. parentContext: ID of the context to which it belongs.
    /// privateType: a text whose meaning the cloud core defines.
    /// </summary>
    string? CreateContext(string parentContext, string privateType);

    /// <summary>
    /// Starts a span, the time of one request, in a context. context: ID of the context. name: the request. caller, callee: the
    /// services that send and receive it.
    /// </summary>
    void SpanStart(string context, string name, string caller, string callee);

    /// <summary>Adds a value, under a key, to the latest span of a context. context: ID of the context.</summary>
    void SpanFlush(string context, string key, string value);

    /// <summary>Ends the latest span of a context. context: ID of the context. errCode, errMsg: result of the request.</summary>
    void SpanFinish(string context, string errCode, string errMsg);
}

/// <summary>
/// Traces requests across several services, with the cloud core. On a desktop, Sdk/Traces.txt in the data folder receives the
/// spans.
/// </summary>
public sealed class OneTraceService : IOneTraceService
{
    const int LongestText = 128;

    static NativeModule module => SkarnCoreCommon.Module;

    public static OneTraceService Instance => App.Current.Shared<OneTraceService>();

    public string? GetTraceId() => SkarnCoreCommon.ReadText(LongestText, static value =>
        module.Call("skarncore_onetrace_GetTraceId", value, LongestText));

    public string? CreateContext(string parentContext, string privateType) => SkarnCoreCommon.ReadText(LongestText, value =>
        module.Call("skarncore_onetrace_CreateContext", parentContext, privateType, value, LongestText));

    public void SpanStart(string context, string name, string caller, string callee) =>
        module.Call("skarncore_onetrace_SpanStart", context, name, caller, callee);

    public void SpanFlush(string context, string key, string value) => module.Call("skarncore_onetrace_SpanFlush", context, key, value);
    public void SpanFinish(string context, string errCode, string errMsg) => module.Call("skarncore_onetrace_SpanFinish", context, errCode, errMsg);
}
