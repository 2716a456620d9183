using System.Globalization;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Small functions of the mobile SDK: other apps, links and the configuration.</summary>
public static class NuvaTools
{
    sealed class Events
    {
        /// <summary>Holds the handlers of ToolsRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaToolsRet> tools = new();

        /// <summary>
        /// Holds the handlers of ToolsFreeFlowRetEvent, and raises it. That event tells whether the player pays for the game's
        /// network traffic.
        /// </summary>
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

    /// <summary>
    /// Returns whether another app is installed. channel: despite the name, the package name of the app. extra: an option of the
    /// SDK; empty in this game. Always false on a desktop.
    /// </summary>
    public static bool IsAppInstalled(string channel, string extra) =>
        CallOperation("IsAppInstalled", "IsAppInstalled channel=" + channel, channel, extra).IsTrue;

    /// <summary>Opens a link that leads into another app. The response arrives in ToolsRetEvent; on a desktop it is always NOT_SUPPORT.</summary>
    public static void OpenDeepLink(string link) => CallOperation("OpenDeepLink", "OpenDeepLink link=" + link, link);

    /// <summary>
    /// Requests a short URL for url. The short URL arrives later in ToolsRetEvent. The returned bool only says whether the SDK
    /// has accepted the request; on a desktop it is always false. typeMark: an option of the SDK. Not used by the game.
    /// </summary>
    public static bool ConvertShortUrl(string url, string typeMark) =>
        CallOperation("ConvertShortUrl", $"ConvertShortUrl url={url} typeMark={typeMark}", url, typeMark).IsTrue;

    /// <summary>
    /// Asks whether the player pays the mobile carrier for the game's network traffic. The answer arrives later in
    /// ToolsFreeFlowRetEvent. The returned bool only says whether the SDK has accepted the request; on a desktop it is always
    /// false. key, extra: options of the SDK. Not used by the game.
    /// </summary>
    public static bool GetFreeFlowInfo(string key, string extra) => CallOperation("getFreeFlowInfo", "getFreeFlowInfo key=" + key, key, extra).IsTrue;

    /// <summary>
    /// Opens the web page of a campaign of the publisher. jsonStr: describes the campaign, in the SDK's own format. Does nothing
    /// on a desktop.
    /// </summary>
    public static void OpenCampaignWebView(string jsonStr) => CallOperation("OpenCampaignWebView", "OpenCampaignWebView", jsonStr);

    /// <summary>Reports a campaign of the publisher to the SDK. serialNumber: the campaign's number. Does nothing on a desktop.</summary>
    public static void ReportCampaign(string serialNumber) => CallOperation("ReportCampaign", "ReportCampaign", serialNumber);

    /// <summary>Asks the player to rate the game in the store. Does nothing on a desktop.</summary>
    public static void ShowRatingAlert() => CallOperation("ShowRatingAlert", "ShowRatingAlert");

    /// <summary>Sets the language of the SDK's own panels. lang: a language code. Does nothing on a desktop. Not used by the game.</summary>
    public static void SetLanguage(string lang) => Call("Set language", "Set language, lang = " + lang, "setLanguageAdapter", lang);

    /// <summary>Sets the region that the SDK uses, by the names of country, province and city. Does nothing on a desktop.</summary>
    public static void SetRegion(string country, string province, string city) =>
        Call("Set region", $"Set region, country = {country}, province = {province}, city = {city}", "setRegionAdapter", country, province, city);

    // ---- configuration

    /// <summary>
    /// Returns the channel that is set in the SDK's configuration, as text whose meaning the SDK defines. Not used by the game.
    /// Always empty on a desktop.
    /// </summary>
    public static string GetConfigChannel()
    {
        string channel = Call("GetConfigChannel", null, "getConfigChannelAdapter").ReadAndFreeText() ?? "";
        NuvaLog.Log("GetConfigChannel =" + channel);
        return channel;
    }

    /// <summary>Changes values of the SDK's configuration, by their keys, until the game ends. Returns whether they were accepted.</summary>
    public static bool UpdateConfig(Dictionary<string, string> configsDic)
    {
        string configs = NuvaJson.Write(configsDic);
        return CallOperation("UpdateConfig", "UpdateConfig config = " + configs, configs).IsTrue;
    }

    /// <summary>
    /// Returns the value of a key from the SDK's configuration, or defValue if there is none. A bool is true only if the value is
    /// "1". Throws if the value can't be converted to T.
    /// </summary>
    public static T GetConfig<T>(string key, T defValue)
    {
        var journal = App.Current.Journal;
        journal.Info($"GetConfig key={key} defValue={defValue} typeof(T)={typeof(T).Name}");
        string? text = Module.Call("getConfigAdapter", key).ReadAndFreeText();
        journal.Info("GetConfig string val=" + text);
        if (string.IsNullOrEmpty(text)) return defValue;
        return (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
    }

    // ---- responses

    /// <summary>Decodes a response (json) of the SDK and raises ToolsRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnToolsRet(string? json) => tools.Receive("OnToolsRet  json= ", json, "No callback for OnToolsRet !");

    /// <summary>Decodes a response (json) of the SDK and raises ToolsFreeFlowRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnToolsFreeFlowRet(string? json) =>
        freeFlow.Receive("OnToolsFreeFlowRet  json= ", json, "No callback for OnToolsFreeFlowRet !");
}
