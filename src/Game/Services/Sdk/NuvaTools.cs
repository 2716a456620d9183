using System.Globalization;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Small functions of the mobile SDK: other apps, links and the configuration.</summary>
public static class NuvaTools
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaToolsRet> tools = new();
        public readonly NuvaEvent<NuvaToolsFreeFlowRet> freeFlow = new();
    }

    static NuvaEvent<NuvaToolsRet> tools => App.Current.Shared<Events>().tools;
    static NuvaEvent<NuvaToolsFreeFlowRet> freeFlow => App.Current.Shared<Events>().freeFlow;

    /// <summary>
    /// Raised for responses about links, short URLs and recovered guest accounts. Short URLs
    /// arrive on a thread of the native module.
    /// </summary>
    public static event OnNuvaRetEventHandler<NuvaToolsRet> ToolsRetEvent { add => tools.Received += value; remove => tools.Received -= value; }

    /// <summary>Raised for the response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
    public static event OnNuvaRetEventHandler<NuvaToolsFreeFlowRet> ToolsFreeFlowRetEvent
    {
        add => freeFlow.Received += value;
        remove => freeFlow.Received -= value;
    }

    /// <summary>Returns whether an app is installed. The game passes the app's package name as channel.</summary>
    public static bool IsAppInstalled(string channel, string extra) =>
        CallOperation("IsAppInstalled", "IsAppInstalled channel=" + channel, channel, extra).IsTrue;

    public static void OpenDeepLink(string link) => CallOperation("OpenDeepLink", "OpenDeepLink link=" + link, link);

    /// <summary>Requests a short URL. Returns whether the request was accepted; the URL arrives later in ToolsRetEvent.</summary>
    public static bool ConvertShortUrl(string url, string typeMark) =>
        CallOperation("ConvertShortUrl", $"ConvertShortUrl url={url} typeMark={typeMark}", url, typeMark).IsTrue;

    /// <summary>Requests whether the carrier charges for the game's data. Returns whether the request was accepted.</summary>
    public static bool GetFreeFlowInfo(string key, string extra) => CallOperation("getFreeFlowInfo", "getFreeFlowInfo key=" + key, key, extra).IsTrue;

    public static void OpenCampaignWebView(string jsonStr) => CallOperation("OpenCampaignWebView", "OpenCampaignWebView", jsonStr);

    public static void ReportCampaign(string serialNumber) => CallOperation("ReportCampaign", "ReportCampaign", serialNumber);
    public static void ShowRatingAlert() => CallOperation("ShowRatingAlert", "ShowRatingAlert");

    public static void SetLanguage(string lang) => Call("Set language", "Set language, lang = " + lang, "setLanguageAdapter", lang);

    public static void SetRegion(string country, string province, string city) =>
        Call("Set region", $"Set region, country = {country}, province = {province}, city = {city}", "setRegionAdapter", country, province, city);

    // ---- configuration

    public static string GetConfigChannel()
    {
        string channel = Call("GetConfigChannel", null, "getConfigChannelAdapter").TakeText() ?? "";
        NuvaLog.Log("GetConfigChannel =" + channel);
        return channel;
    }

    public static bool UpdateConfig(Dictionary<string, string> configsDic)
    {
        string configs = NuvaJson.Write(configsDic);
        return CallOperation("UpdateConfig", "UpdateConfig config = " + configs, configs).IsTrue;
    }

    /// <summary>
    /// Returns a value of the SDK's configuration, or defValue if there is none. A bool is true only if the value is "1".
    /// Throws if the value can't be converted.
    /// </summary>
    public static T GetConfig<T>(string key, T defValue)
    {
        var journal = App.Current.Journal;
        journal.Info($"GetConfig key={key} defValue={defValue} typeof(T)={typeof(T).Name}");
        string? text = Module.Call("getConfigAdapter", key).TakeText();
        journal.Info("GetConfig string val=" + text);
        if (string.IsNullOrEmpty(text)) return defValue;
        return (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
    }

    // ---- responses

    public static void OnToolsRet(string? json) => tools.Receive("OnToolsRet  json= ", json, "No callback for OnToolsRet !");

    public static void OnToolsFreeFlowRet(string? json) =>
        freeFlow.Receive("OnToolsFreeFlowRet  json= ", json, "No callback for OnToolsFreeFlowRet !");
}
