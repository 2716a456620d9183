/*
 * Forwards small requests to the module and reads or changes the SDK's configuration. Requests
 * that return bool or text give the module's immediate reply, while later answers arrive as JSON
 * in OnToolsRet and OnToolsFreeFlowRet. These two log the text and pass it to the NuvaEvent whose
 * listeners subscribed through ToolsRetEvent or ToolsFreeFlowRetEvent. As in NuvaLogin, the
 * listeners are kept in an Events object shared by App.Current.
 */
using System.Globalization;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Small services around the game: other apps, addresses, the SDK's own configuration.
public static class NuvaTools
{
    /// <summary>
    /// Two events, since the two kinds of answer are different types and come in through different
    /// methods.
    /// </summary>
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

    /// <summary>
    /// The result is known at once, without an event. extra is passed on but not logged.
    /// </summary>
    public static bool IsAppInstalled(string channel, string extra) =>
        Call("IsAppInstalled", "IsAppInstalled channel=" + channel, "isAppInstalledAdapter", channel, extra).IsTrue;

    public static void OpenDeepLink(string link) => Call("OpenDeepLink", "OpenDeepLink link=" + link, "openDeepLinkAdapter", link);

    /// Whether the request was taken; the answer comes later.
    public static bool ConvertShortUrl(string url, string typeMark) =>
        Call("ConvertShortUrl", $"ConvertShortUrl url={url} typeMark={typeMark}", "convertShortUrlAdapter", url, typeMark).IsTrue;

    public static bool GetFreeFlowInfo(string key, string extra) =>
        Call("getFreeFlowInfo", "getFreeFlowInfo key=" + key, "getFreeFlowInfoAdapter", key, extra).IsTrue;

    public static void OpenCampaignWebView(string jsonStr) =>
        Call("OpenCampaignWebView", "OpenCampaignWebView", "openCampaignWebViewAdapter", jsonStr);

    public static void ReportCampaign(string serialNumber) => Call("ReportCampaign", "ReportCampaign", "reportCampaignAdapter", serialNumber);
    public static void ShowRatingAlert() => Call("ShowRatingAlert", "ShowRatingAlert", "showRatingAlertAdapter");

    public static void SetLanguage(string lang) => Call("Set language", "Set language, lang = " + lang, "setLanguageAdapter", lang);

    public static void SetRegion(string country, string province, string city) =>
        Call("Set region", $"Set region, country = {country}, province = {province}, city = {city}", "setRegionAdapter", country, province, city);

    // ---- configuration

    public static string GetConfigChannel()
    {
        // Gives Call no log line, because the line written next contains the result. A missing
        // text becomes an empty one.
        string channel = Call("GetConfigChannel", null, "getConfigChannelAdapter").TakeText() ?? "";
        NuvaLog.Log("GetConfigChannel =" + channel);
        return channel;
    }

    public static bool UpdateConfig(Dictionary<string, string> configsDic)
    {
        // Written once, so that the log and the module get the same text.
        string configs = NuvaJson.Write(configsDic);
        return Call("UpdateConfig", "UpdateConfig config = " + configs, "updateConfigAdapter", configs).IsTrue;
    }

    /// A switch is on only where "1" stands. A value of the wrong kind fails in the caller.
    public static T GetConfig<T>(string key, T defValue)
    {
        var journal = App.Current.Journal;
        journal.Info($"GetConfig key={key} defValue={defValue} typeof(T)={typeof(T).Name}");
        string? text = Module.Call("getConfigAdapter", key).TakeText();
        journal.Info("GetConfig string val=" + text);
        // A missing key and an empty value look alike here: both give the caller's default,
        // without any conversion.
        if (string.IsNullOrEmpty(text)) return defValue;
        // Switches are compared by hand because Convert.ChangeType accepts only "True" and "False"
        // for a bool and would throw on "1". So "1" gives true, while "0" and even "true" give
        // false. Other types are converted with the invariant culture, so "0.5" is one half
        // whatever the device's language. With an int default of 5, "12" gives 12, an empty text
        // gives 5 and "abc" throws a FormatException.
        return (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
    }

    // ---- answers

    public static void OnToolsRet(string? json)
    {
        NuvaLog.Log("OnToolsRet  json= " + json);
        tools.Answer(json, "No callback for OnToolsRet !");
    }

    /// <summary>
    /// Takes the answers about free flow, apart from OnToolsRet, because they are read as
    /// NuvaToolsFreeFlowRet.
    /// </summary>
    public static void OnToolsFreeFlowRet(string? json)
    {
        NuvaLog.Log("OnToolsFreeFlowRet  json= " + json);
        freeFlow.Answer(json, "No callback for OnToolsFreeFlowRet !");
    }
}
