using static Pello.Delivery;

namespace Pello.Nuva;

/// <summary>Implements analytics with the mobile SDK, which supports only a few of the operations.</summary>
public sealed class NuvaReportService : IReportService
{
    public static NuvaReportService Instance => App.Current.Shared<NuvaReportService>();

    public event OnResultHandler<PelloDeviceLevelResult>? DeviceLevelResultEvents;

    public bool InitReport(string channel) => NuvaReport.Init(channel);

    public void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime) =>
        NuvaReport.ReportEvent(eventName, paramsDic, spChannels, isRealTime);

    public void SetPushToken(string pushToken) => NuvaReport.SetPushToken(pushToken);
    public string GetInstanceID(string channel) => NuvaReport.GetInstanceID(channel);

    // ---- operations that this SDK doesn't support

    public void ReportBinary(string eventName, string data, int length, string specificChannel) => Refuse();
    public void FlushOverseasEvents() => Refuse();
    public void StartTraceRoute(string id) => Refuse();
    public string StopTraceRoute() => RefuseText();
    public void MarkSessionLoad(string sessionName, string extra_json) => Refuse();
    public void SetSessionExtraParam(string extra_json) => Refuse();
    public void MarkSessionClosed() => Refuse();
    public void PostNetworkLatencyInSession(int latencyMs) => Refuse();

    public void ReportCustomEventStep(string eventName, uint step, string stepName, bool result, int errorCode, string paramsJson) =>
        Refuse();

    public void ReportLoginStep(uint step, string stepName, bool result, int errorCode, string paramsJson) => Refuse();
    public int GetDeviceLevel() => Refuse<int>();
    public void QueryDeviceLevel() => Refuse(PelloMethodID.ANALYTICS_QUERY_DEVICE_LEVEL, DeviceLevelResultEvents, nameof(IReportService));
    public void SetDeviceLevel(int level) => Refuse();
    public void RequestTrackingAuthorization() => Refuse();
    public void CollectionStop() => Refuse();
    public void CollectionResume() => Refuse();
    public string GetDeviceInfo(string extra_josn) => RefuseText();
    public void RestartAnalytics() => Refuse();
    public void StopAnalytics() => Refuse();
    public void ReportFunnel(PelloFunnelStep step_name, int error_code) => Refuse();
    public void ReportFunnelCustomEvent(string l1_event_name, string l2_event_name, int error_code) => Refuse();
}
