using static Pello.AdapterResponses;

namespace Pello.Nuva;

/// <summary>Sends analytics events with the mobile SDK, which supports only InitReport, ReportEvent, SetPushToken and GetInstanceID.</summary>
public sealed class NuvaReportService : IReportService
{
    public static NuvaReportService Instance => App.Current.Shared<NuvaReportService>();

    /// <summary>Raised at once by QueryDeviceLevel, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    public event OnResultHandler<PelloDeviceLevelResult>? DeviceLevelResultEvents;

    public bool InitReport(string channel) => NuvaReport.Init(channel);

    public void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime) =>
        NuvaReport.ReportEvent(eventName, paramsDic, spChannels, isRealTime);

    public void SetPushToken(string pushToken) => NuvaReport.SetPushToken(pushToken);
    public string GetInstanceID(string channel) => NuvaReport.GetInstanceID(channel);

    // ---- operations that this SDK doesn't support

    public void ReportBinary(string eventName, string data, int length, string specificChannel) => ReportUnsupported();
    public void FlushOverseasEvents() => ReportUnsupported();
    public void StartTraceRoute(string id) => ReportUnsupported();
    public string StopTraceRoute() => ReportUnsupportedText();
    public void MarkSessionLoad(string sessionName, string extra_json) => ReportUnsupported();
    public void SetSessionExtraParam(string extra_json) => ReportUnsupported();
    public void MarkSessionClosed() => ReportUnsupported();
    public void PostNetworkLatencyInSession(int latencyMs) => ReportUnsupported();

    public void ReportCustomEventStep(string eventName, uint step, string stepName, bool result, int errorCode, string paramsJson) =>
        ReportUnsupported();

    public void ReportLoginStep(uint step, string stepName, bool result, int errorCode, string paramsJson) => ReportUnsupported();
    public int GetDeviceLevel() => ReportUnsupported<int>();
    public void QueryDeviceLevel() => ReportUnsupported(PelloMethodID.ANALYTICS_QUERY_DEVICE_LEVEL, DeviceLevelResultEvents, nameof(IReportService));
    public void SetDeviceLevel(int level) => ReportUnsupported();
    public void RequestTrackingAuthorization() => ReportUnsupported();
    public void CollectionStop() => ReportUnsupported();
    public void CollectionResume() => ReportUnsupported();
    public string GetDeviceInfo(string extra_josn) => ReportUnsupportedText();
    public void RestartAnalytics() => ReportUnsupported();
    public void StopAnalytics() => ReportUnsupported();
    public void ReportFunnel(PelloFunnelStep step_name, int error_code) => ReportUnsupported();
    public void ReportFunnelCustomEvent(string l1_event_name, string l2_event_name, int error_code) => ReportUnsupported();
}
