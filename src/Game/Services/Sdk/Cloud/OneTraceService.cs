namespace Skarn;

/// <summary>Traces requests across several services. A trace consists of spans, which belong to a context.</summary>
public interface IOneTraceService
{
    string? GetTraceId();
    string? CreateContext(string parentContext, string privateType);
    void SpanStart(string context, string name, string caller, string callee);
    void SpanFlush(string context, string key, string value);
    void SpanFinish(string context, string errCode, string errMsg);
}

/// <summary>Traces requests across several services, with the cloud core.</summary>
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
