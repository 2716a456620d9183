namespace Pello;

/// <summary>Steps from the start of the app to the entry into the game, for analytics.</summary>
public enum PelloFunnelStep
{
    kStartAppLaunch, kAgreementShowUserAgreement, kAgreementFinishUserAgreement, kUpdateCheckForUpdates, kUpdateDownloadUpdates,
    kUpdateUnzipFiles, kUpdateCompleteUpdates, kAuthConfirmLoginChannel, kAuthChannelAuthSuccess, kAuthLoginAuthSuccess, kPolicyQueryCompliance,
    kPolicySelectRegionAndAge, kPolicyAgreePrivacyPolicy, kPolicyPrivacyAuthSucess, kNavigateShowServerList, kNavigateSubmitArea,
    kNavigateConfirmArea, kNavigateConnectSvrSuccess, kEnterGameShowEnterGame, kEnterGameClickIntoGame, kLobbyEnterLobbySuccess,
    kAuthRegisterSuccess = 30, kUNDEFINE,
}

/// <summary>Sends analytics events.</summary>
public interface IReportService
{
    event OnResultHandler<PelloDeviceLevelResult> DeviceLevelResultEvents;

    bool InitReport(string channel);
    void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime);
    void SetPushToken(string pushToken);
    string GetInstanceID(string channel);

    // ---- operations that not every SDK supports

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
