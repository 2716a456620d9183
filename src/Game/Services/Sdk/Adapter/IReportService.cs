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
    /// <summary>Raised at once by QueryDeviceLevel, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    event OnResultHandler<PelloDeviceLevelResult> DeviceLevelResultEvents;

    /// <summary>
    /// Starts an analytics service (channel, one of NuvaChannel) and returns whether that has succeeded. Events that were
    /// reported before are lost.
    /// </summary>
    bool InitReport(string channel);

    /// <summary>
    /// Sends an analytics event with its parameters. Call InitReport first. spChannels: names of the analytics services that
    /// receive the event; always empty in this game. isRealTime: true to send the event at once.
    /// </summary>
    void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime);

    /// <summary>Tells analytics the token by which push messages reach this device. Does nothing on a desktop.</summary>
    void SetPushToken(string pushToken);

    /// <summary>
    /// Returns the ID that an analytics service (channel, one of NuvaChannel) has given to this installation. Always empty on a
    /// desktop.
    /// </summary>
    string GetInstanceID(string channel);

    // ---- operations that not every SDK supports

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void ReportBinary(string eventName, string data, int length, string specificChannel);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void FlushOverseasEvents();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void StartTraceRoute(string id);

    /// <summary>Not supported by the mobile SDK: always returns an empty text.</summary>
    string StopTraceRoute();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void MarkSessionLoad(string sessionName, string extra_json);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetSessionExtraParam(string extra_json);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void MarkSessionClosed();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void PostNetworkLatencyInSession(int latencyMs);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void ReportCustomEventStep(string eventName, uint step, string stepName, bool result, int errorCode, string paramsJson);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void ReportLoginStep(uint step, string stepName, bool result, int errorCode, string paramsJson);

    /// <summary>Not supported by the mobile SDK: always returns 0.</summary>
    int GetDeviceLevel();

    /// <summary>Not supported by the mobile SDK: DeviceLevelResultEvents is raised at once with NOT_SUPPORT.</summary>
    void QueryDeviceLevel();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetDeviceLevel(int level);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RequestTrackingAuthorization();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void CollectionStop();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void CollectionResume();

    /// <summary>Not supported by the mobile SDK: always returns an empty text.</summary>
    string GetDeviceInfo(string extra_josn);

    /// <summary>Not supported by the mobile SDK: only writes a line to the log. Meant to restart analytics.</summary>
    void RestartAnalytics();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void StopAnalytics();

    /// <summary>
    /// Not supported by the mobile SDK: only writes a line to the log. Meant to report which step the player has reached on the
    /// way from the start of the app into the game.
    /// </summary>
    void ReportFunnel(PelloFunnelStep step_name, int error_code);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void ReportFunnelCustomEvent(string l1_event_name, string l2_event_name, int error_code);
}
