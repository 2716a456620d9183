namespace Pello;

/// <summary>Small functions of the mobile SDK: other apps, links and the SDK's configuration.</summary>
public interface IToolsService
{
    /// <summary>
    /// Raised for the responses to OpenDeepLink and ConvertShortUrl, and when a guest account was recovered. Short URLs arrive on
    /// a thread of the native module.
    /// </summary>
    event OnResultHandler<PelloToolsResult> ToolsResultEvents;

    /// <summary>Raised with the response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
    event OnResultHandler<PelloToolsFreeFlowResult> ToolsFreeFlowResultEvents;

    /// <summary>Raised at once by StartDetectNetwork, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    event OnResultHandler<PelloDetectNetworkResult> DetectNetWortResultEvents;

    /// <summary>Raised at once by LoadCutoutData, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    event OnResultHandler<PelloCutoutInfo> CutoutResultEvents;

    /// <summary>Raised at once by QueryIpByHost, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    event OnResultHandler<PelloDNSResult> DNSResultEvents;

    /// <summary>Never raised by the mobile SDK: responses about links arrive in ToolsResultEvents.</summary>
    event OnResultHandler<PelloBaseResult> DeepLinkResultEvent;

    /// <summary>
    /// Returns whether another app is installed. channel: despite the name, the package name of the app. extra: an option of the
    /// SDK; empty in this game. Always false on a desktop.
    /// </summary>
    bool IsAppInstalled(string channel, string extra);

    /// <summary>Opens a link that leads into another app. The response arrives in ToolsResultEvents; on a desktop it is always NOT_SUPPORT.</summary>
    void OpenDeepLink(string link);

    /// <summary>
    /// Requests a short URL for url. The short URL arrives later in ToolsResultEvents. The returned bool only says whether the
    /// SDK has accepted the request; on a desktop it is always false. typeMark: an option of the SDK. Not used by the game.
    /// </summary>
    bool ConvertShortUrl(string url, string typeMark);

    /// <summary>
    /// Returns the value of a key from the SDK's configuration, or defValue if there is none. A bool is true only if the value is
    /// "1". Throws if the value can't be converted to T. project is ignored.
    /// </summary>
    T GetConfig<T>(string key, T defValue, string project);

    /// <summary>
    /// Changes values of the SDK's configuration, by their keys, until the game ends. Returns whether they were accepted. project
    /// is ignored.
    /// </summary>
    bool UpdateConfig(Dictionary<string, string> configsDic, string project);

    /// <summary>
    /// Asks whether the player pays the mobile carrier for the game's network traffic. The answer arrives later in
    /// ToolsFreeFlowResultEvents. The returned bool only says whether the SDK has accepted the request; on a desktop it is always
    /// false. key, extra: options of the SDK. Not used by the game.
    /// </summary>
    bool GetFreeFlowInfo(string key, string extra);

    /// <summary>
    /// Opens the web page of a campaign of the publisher. jsonStr: describes the campaign, in the SDK's own format. Does nothing
    /// on a desktop.
    /// </summary>
    void OpenCampaignWebView(string jsonStr);

    /// <summary>Reports a campaign of the publisher to the SDK. serialNumber: the campaign's number. Does nothing on a desktop.</summary>
    void ReportCampaign(string serialNumber);

    /// <summary>Asks the player to rate the game in the store. Does nothing on a desktop.</summary>
    void ShowRatingAlert();

    /// <summary>
    /// Returns the channel that is set in the SDK's configuration, as text whose meaning the SDK defines. Not used by the game.
    /// Always empty on a desktop.
    /// </summary>
    string GetConfigChannel();

    // ---- operations that not every SDK supports

    /// <summary>Not supported by the mobile SDK: always returns an empty text. Meant to return the IP address of a host.</summary>
    string GetIpByHost(string host);

    /// <summary>
    /// Not supported by the mobile SDK: DNSResultEvents is raised at once with NOT_SUPPORT. Meant to request the IP addresses of
    /// a host.
    /// </summary>
    void QueryIpByHost(string host);

    /// <summary>Not supported by the mobile SDK: always returns an empty text.</summary>
    string GetSDKVersion();

    /// <summary>
    /// Not supported by the mobile SDK: CutoutResultEvents is raised at once with NOT_SUPPORT. Meant to request which parts of
    /// the screen the camera covers.
    /// </summary>
    void LoadCutoutData();

    /// <summary>
    /// Not supported by the mobile SDK: DetectNetWortResultEvents is raised at once with NOT_SUPPORT. Meant to measure the
    /// network's response times.
    /// </summary>
    void StartDetectNetwork(string id);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RemoveHostCache(string host);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetDNSRegion(string region);
}
