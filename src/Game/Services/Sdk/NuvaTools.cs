using System.Globalization;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Small services around the game: other apps, addresses, the SDK's own configuration.
public static class NuvaTools
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaToolsRet> tools = new();
        public readonly NuvaEvent<NuvaToolsFreeFlowRet> freeFlow = new();
    }

    static NuvaEvent<NuvaToolsRet> tools => App.Current.Shared<Events>().tools;
    static NuvaEvent<NuvaToolsFreeFlowRet> freeFlow => App.Current.Shared<Events>().freeFlow;

    /// A short address is told on the module's own thread.
    public static event OnNuvaRetEventHandler<NuvaToolsRet> ToolsRetEvent { add => tools.Heard += value; remove => tools.Heard -= value; }

    public static event OnNuvaRetEventHandler<NuvaToolsFreeFlowRet> ToolsFreeFlowRetEvent
    {
        add => freeFlow.Heard += value;
        remove => freeFlow.Heard -= value;
    }

    public static bool IsAppInstalled(string channel, string extra) =>
        Ask("IsAppInstalled", "IsAppInstalled channel=" + channel, channel, extra).IsTrue;

    public static void OpenDeepLink(string link) => Ask("OpenDeepLink", "OpenDeepLink link=" + link, link);

    /// Whether the request was taken; the answer comes later.
    public static bool ConvertShortUrl(string url, string typeMark) =>
        Ask("ConvertShortUrl", $"ConvertShortUrl url={url} typeMark={typeMark}", url, typeMark).IsTrue;

    public static bool GetFreeFlowInfo(string key, string extra) => Ask("getFreeFlowInfo", "getFreeFlowInfo key=" + key, key, extra).IsTrue;

    public static void OpenCampaignWebView(string jsonStr) => Ask("OpenCampaignWebView", "OpenCampaignWebView", jsonStr);

    public static void ReportCampaign(string serialNumber) => Ask("ReportCampaign", "ReportCampaign", serialNumber);
    public static void ShowRatingAlert() => Ask("ShowRatingAlert", "ShowRatingAlert");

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
        return Ask("UpdateConfig", "UpdateConfig config = " + configs, configs).IsTrue;
    }

    /// A switch is on only where "1" stands. A value of the wrong kind fails in the caller.
    public static T GetConfig<T>(string key, T defValue)
    {
        var journal = App.Current.Journal;
        journal.Info($"GetConfig key={key} defValue={defValue} typeof(T)={typeof(T).Name}");
        string? text = Module.Call("getConfigAdapter", key).TakeText();
        journal.Info("GetConfig string val=" + text);
        if (string.IsNullOrEmpty(text)) return defValue;
        return (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
    }

    // ---- answers

    public static void OnToolsRet(string? json) => tools.Answer("OnToolsRet  json= ", json, "No callback for OnToolsRet !");

    public static void OnToolsFreeFlowRet(string? json) =>
        freeFlow.Answer("OnToolsFreeFlowRet  json= ", json, "No callback for OnToolsFreeFlowRet !");
}
