namespace Pello;

/// Small services around the game: other apps, addresses, the configuration of the SDK.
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
    bool ConvertShortUrl(string url, string typeMark);
    T GetConfig<T>(string key, T defValue, string project);
    bool UpdateConfig(Dictionary<string, string> configsDic, string project);
    bool GetFreeFlowInfo(string key, string extra);
    void OpenCampaignWebView(string jsonStr);
    void ReportCampaign(string serialNumber);
    void ShowRatingAlert();
    string GetConfigChannel();

    // ---- what not every SDK offers

    string GetIpByHost(string host);
    void QueryIpByHost(string host);
    string GetSDKVersion();
    void LoadCutoutData();
    void StartDetectNetwork(string id);
    void RemoveHostCache(string host);
    void SetDNSRegion(string region);
}
