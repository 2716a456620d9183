namespace Pello;

/// How far somebody has come on the way into the game.
public enum PelloFunnelStep
{
    kStartAppLaunch, kAgreementShowUserAgreement, kAgreementFinishUserAgreement, kUpdateCheckForUpdates, kUpdateDownloadUpdates,
    kUpdateUnzipFiles, kUpdateCompleteUpdates, kAuthConfirmLoginChannel, kAuthChannelAuthSuccess, kAuthLoginAuthSuccess, kPolicyQueryCompliance,
    kPolicySelectRegionAndAge, kPolicyAgreePrivacyPolicy, kPolicyPrivacyAuthSucess, kNavigateShowServerList, kNavigateSubmitArea,
    kNavigateConfirmArea, kNavigateConnectSvrSuccess, kEnterGameShowEnterGame, kEnterGameClickIntoGame, kLobbyEnterLobbySuccess,
    kAuthRegisterSuccess = 30, kUNDEFINE,
}

/// Tells the analytics what happens in the game.
public interface IReportService
{
    event OnResultHandler<PelloDeviceLevelResult> DeviceLevelResultEvents;

    bool InitReport(string channel);
    void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime);
    void SetPushToken(string pushToken);
    string GetInstanceID(string channel);

    // ---- what not every SDK offers

    void ReportBinary(string eventName, string data, int length, string specificChannel);
    void FlushOverseasEvents();
    void StartTraceRoute(string id);
    string StopTraceRoute();
    void MarkSessionLoad(string sessionName, string extra_json);
    void SetSessionExtraParam(string extra_json);
    void MarkSessionClosed();
    void PostNetworkLatencyInSession(int latencyMs);
    void ReportCustomEventStep(string eventName, uint step, string stepName, bool result, int errorCode, string paramsJson);
    void ReportLoginStep(uint step, string stepName, bool result, int errorCode, string paramsJson);
    int GetDeviceLevel();
    void QueryDeviceLevel();
    void SetDeviceLevel(int level);
    void RequestTrackingAuthorization();
    void CollectionStop();
    void CollectionResume();
    string GetDeviceInfo(string extra_josn);
    void RestartAnalytics();
    void StopAnalytics();
    void ReportFunnel(PelloFunnelStep step_name, int error_code);
    void ReportFunnelCustomEvent(string l1_event_name, string l2_event_name, int error_code);
}
