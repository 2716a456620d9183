namespace Pello;

/// <summary>Steps from the start of the app to the entry into the game. The publisher counts how many players reach each step.</summary>
public enum PelloFunnelStep
{
    kStartAppLaunch, kAgreementShowUserAgreement, kAgreementFinishUserAgreement, kUpdateCheckForUpdates, kUpdateDownloadUpdates,
    kUpdateUnzipFiles, kUpdateCompleteUpdates, kAuthConfirmLoginChannel, kAuthChannelAuthSuccess, kAuthLoginAuthSuccess, kPolicyQueryCompliance,
    kPolicySelectRegionAndAge, kPolicyAgreePrivacyPolicy, kPolicyPrivacyAuthSucess, kNavigateShowServerList, kNavigateSubmitArea,
    kNavigateConfirmArea, kNavigateConnectSvrSuccess, kEnterGameShowEnterGame, kEnterGameClickIntoGame, kLobbyEnterLobbySuccess,
    kAuthRegisterSuccess = 30, kUNDEFINE,
}

/// <summary>Sends analytics events to the publisher. On a desktop they are only written to a file in the data folder.</summary>
public interface IReportService
{
    /// <summary>Raised by QueryDeviceLevel. The mobile SDK doesn't support this request, so the response is always NOT_SUPPORT.</summary>
    event OnResultHandler<PelloDeviceLevelResult> DeviceLevelResultEvents;

    /// <summary>
    /// Starts analytics through a channel (an analytics service, one of NuvaChannel) and returns whether that has succeeded.
    /// Events that were reported before are lost.
    /// </summary>
    bool InitReport(string channel);

    /// <summary>
    /// Reports an event with its parameters. spChannels can name the analytics services that receive it. With isRealTime, the
    /// event is sent at once.
    /// </summary>
    void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime);

    /// <summary>Tells analytics the token by which push messages reach this device. Does nothing on a desktop.</summary>
    void SetPushToken(string pushToken);

    /// <summary>
    /// Returns the ID that a channel (an analytics service, one of NuvaChannel) has given to this installation. Empty on a
    /// desktop.
    /// </summary>
    string GetInstanceID(string channel);

    // ---- operations that not every SDK supports

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void ReportBinary(string eventName, string data, int length, string specificChannel);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void FlushOverseasEvents();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void StartTraceRoute(string id);

    /// <summary>Not supported by the mobile SDK: always returns an empty text.</summary>
    string StopTraceRoute();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void MarkSessionLoad(string sessionName, string extra_json);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void SetSessionExtraParam(string extra_json);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void MarkSessionClosed();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void PostNetworkLatencyInSession(int latencyMs);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void ReportCustomEventStep(string eventName, uint step, string stepName, bool result, int errorCode, string paramsJson);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void ReportLoginStep(uint step, string stepName, bool result, int errorCode, string paramsJson);

    /// <summary>Not supported by the mobile SDK: always returns 0.</summary>
    int GetDeviceLevel();

    /// <summary>Not supported by the mobile SDK: DeviceLevelResultEvents is raised at once with NOT_SUPPORT.</summary>
    void QueryDeviceLevel();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void SetDeviceLevel(int level);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RequestTrackingAuthorization();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void CollectionStop();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void CollectionResume();

    /// <summary>Not supported by the mobile SDK: always returns an empty text.</summary>
    string GetDeviceInfo(string extra_josn);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RestartAnalytics();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void StopAnalytics();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void ReportFunnel(PelloFunnelStep step_name, int error_code);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void ReportFunnelCustomEvent(string l1_event_name, string l2_event_name, int error_code);
}
