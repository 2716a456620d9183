using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;
using static Pello.PelloMethodID;

namespace Pello.Nuva;

/// <summary>Small functions for links, other apps and the SDK's configuration, with the mobile SDK.</summary>
public sealed class NuvaToolsService : IToolsService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaToolsService Instance => App.Current.Shared<NuvaToolsService>();

    /// <summary>
    /// Raised for the responses to OpenDeepLink and ConvertShortUrl, and when a guest account was recovered. Short URLs arrive on
    /// a thread of the native module.
    /// </summary>
    public event OnResultHandler<PelloToolsResult>? ToolsResultEvents;

    /// <summary>Raised with the response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
    public event OnResultHandler<PelloToolsFreeFlowResult>? ToolsFreeFlowResultEvents;

    /// <summary>Raised at once by StartDetectNetwork, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    public event OnResultHandler<PelloDetectNetworkResult>? DetectNetWortResultEvents;

    /// <summary>Raised at once by LoadCutoutData, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    public event OnResultHandler<PelloCutoutInfo>? CutoutResultEvents;

    /// <summary>Raised at once by QueryIpByHost, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    public event OnResultHandler<PelloDNSResult>? DNSResultEvents;

    /// <summary>Never raised: responses about links arrive in ToolsResultEvents.</summary>
    public event OnResultHandler<PelloBaseResult> DeepLinkResultEvent { add { } remove { } }

    public NuvaToolsService()
    {
        NuvaTools.ToolsRetEvent += ret =>
            Deliver("OnPelloToolsRet  json= ", ConvertToPello(ret)!, "No callback for OnPelloToolsRet !", ToolsResultEvents);
        NuvaTools.ToolsFreeFlowRetEvent += ret =>
            Deliver("OnPelloToolsFreeFlowRet  json= ", ConvertToPello(ret)!, "No callback for OnPelloToolsFreeFlowRet !", ToolsFreeFlowResultEvents);
    }

    public bool IsAppInstalled(string channel, string extra) => NuvaTools.IsAppInstalled(channel, extra);
    public void OpenDeepLink(string link) => NuvaTools.OpenDeepLink(link);
    public bool ConvertShortUrl(string url, string typeMark) => NuvaTools.ConvertShortUrl(url, typeMark);
    public T GetConfig<T>(string key, T defValue, string project) => NuvaTools.GetConfig(key, defValue);
    public bool UpdateConfig(Dictionary<string, string> configsDic, string project) => NuvaTools.UpdateConfig(configsDic);
    public bool GetFreeFlowInfo(string key, string extra) => NuvaTools.GetFreeFlowInfo(key, extra);
    public void OpenCampaignWebView(string jsonStr) => NuvaTools.OpenCampaignWebView(jsonStr);
    public void ReportCampaign(string serialNumber) => NuvaTools.ReportCampaign(serialNumber);
    public void ShowRatingAlert() => NuvaTools.ShowRatingAlert();
    public string GetConfigChannel() => NuvaTools.GetConfigChannel();

    // ---- operations that this SDK doesn't support

    public string GetIpByHost(string host) => ReportUnsupportedText();
    public void QueryIpByHost(string host) => ReportUnsupported(TOOLS_DNS_QUERY_IP_BY_HOST, DNSResultEvents, nameof(IToolsService));
    public string GetSDKVersion() => ReportUnsupportedText();
    public void LoadCutoutData() => ReportUnsupported(TOOLS_CUTOUT_INFO, CutoutResultEvents, nameof(IToolsService));
    public void StartDetectNetwork(string id) => ReportUnsupported(TOOLS_DETECT_NETWORK, DetectNetWortResultEvents, nameof(IToolsService));
    public void RemoveHostCache(string host) => ReportUnsupported();
    public void SetDNSRegion(string region) => ReportUnsupported();
}
