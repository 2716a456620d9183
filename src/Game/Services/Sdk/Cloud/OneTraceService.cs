namespace Skarn;

/// <summary>Traces requests across several services. Each request is a span; spans that belong together share a context.</summary>
public interface IOneTraceService
{
    /// <summary>Returns the ID of a new trace, or null if that fails.</summary>
    string? GetTraceId();

    /// <summary>
    /// Creates a context, which groups related requests. Returns its ID, or null if that fails. parentContext: ID of the context
    /// to which the new one belongs. Not used by the game.
    /// </summary>
    string? CreateContext(string parentContext, string privateType);

    /// <summary>
    /// Starts a span, which measures one request. context: ID of the context to which the span belongs. name: name of the
    /// request. caller, callee: the services that send and receive the request.
    /// </summary>
    void SpanStart(string context, string name, string caller, string callee);

    /// <summary>Despite its name, adds a named value to the latest span (a traced request) of a context.</summary>
    void SpanFlush(string context, string key, string value);

    /// <summary>Ends the latest span (request) of a context. context: ID of the context. errCode, errMsg: result of the request.</summary>
    void SpanFinish(string context, string errCode, string errMsg);
}

/// <summary>
/// Traces requests across several services, with the cloud core. On a desktop, the spans (one for each request) are written to
/// Sdk/Traces.txt in the data folder.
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
