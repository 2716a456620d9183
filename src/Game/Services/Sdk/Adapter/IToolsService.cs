namespace Pello;

/// <summary>Small functions of the SDK: other apps, links and the configuration.</summary>
public interface IToolsService
{
    event OnResultHandler<PelloToolsResult> ToolsResultEvents;
    event OnResultHandler<PelloToolsFreeFlowResult> ToolsFreeFlowResultEvents;
    event OnResultHandler<PelloDetectNetworkResult> DetectNetWortResultEvents;
    event OnResultHandler<PelloCutoutInfo> CutoutResultEvents;
    event OnResultHandler<PelloDNSResult> DNSResultEvents;
    event OnResultHandler<PelloBaseResult> DeepLinkResultEvent;

    bool IsAppInstalled(string channel, string extra);
    void OpenDeepLink(string link);

    /// <summary>Requests a short URL. Returns whether the request was accepted; the URL arrives later in ToolsResultEvents.</summary>
    bool ConvertShortUrl(string url, string typeMark);

    /// <summary>Returns a value of the SDK's configuration, or defValue if there is none.</summary>
    T GetConfig<T>(string key, T defValue, string project);

    bool UpdateConfig(Dictionary<string, string> configsDic, string project);

    /// <summary>Requests whether the carrier charges for the game's data. Returns whether the request was accepted.</summary>
    bool GetFreeFlowInfo(string key, string extra);

    void OpenCampaignWebView(string jsonStr);
    void ReportCampaign(string serialNumber);
    void ShowRatingAlert();
    string GetConfigChannel();

    // ---- operations that not every SDK supports

    string GetIpByHost(string host);
    void QueryIpByHost(string host);
    string GetSDKVersion();
    void LoadCutoutData();
    void StartDetectNetwork(string id);
    void RemoveHostCache(string host);
    void SetDNSRegion(string region);
}
