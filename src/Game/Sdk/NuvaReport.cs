/*
 * Hands analytics events, the push token and the choices about sensitive information to the
 * module, each through a single Call. Nothing is queued or kept here: DataReport holds its events
 * back until reporting is allowed and only then calls ReportEvent. Values that mustn't be logged
 * are left out of the log line but still passed on.
 */
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Tells the analytics what happens in the game.
public static class NuvaReport
{
    public static bool Init(string channel) => Call("Init", "Init channel=" + channel, "reportInitAdapter", channel).IsTrue;

    public static void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime)
    {
        // Builds a second dictionary for the log, so that paramsDic itself keeps the real openid
        // for the module. {"openid":"7","levelindex":"3"} is logged as
        // {"openid":"","levelindex":"3"}.
        string logged = NuvaJson.Write(paramsDic.ToDictionary(entry => entry.Key, entry => entry.Key == "openid" ? "" : entry.Value));
        Call("ReportEvent", $"ReportEvent eventName={eventName} paramsJson={logged} spChannels={spChannels} isRealTime={isRealTime}",
            "reportEventAdapter", eventName, NuvaJson.Write(paramsDic), spChannels, isRealTime);
    }

    /// <summary>
    /// The log line ends after the equals sign on purpose: the token goes only to the module.
    /// </summary>
    public static void SetPushToken(string pushToken) =>
        Call("SetPushToken", "SetPushToken pushToken=", "reportSetPushTokenAdapter", pushToken);

    /// <summary>
    /// Never returns null: a missing text becomes an empty one.
    /// </summary>
    public static string GetInstanceID(string channel) =>
        Call("GetInstanceID", "GetInstanceID channel = " + channel, "getInstanceIDAdapter", channel).TakeText() ?? "";

    public static void EnablePluginReport(string channels, bool enable) =>
        Call("EnablePluginReport", $"Enable channel report with channels: {channels} enable: {enable}",
            "enablePluginReportAdapter", channels, enable);
}

/// Whether the SDK may look at what tells one machine from another.
public static class NuvaSensitive
{
    public static void SetCouldCollectSensitiveInfo(bool couldCollect) =>
        Call("SetCouldCollectSensitiveInfo", "Set could collect sensitive info = " + couldCollect,
            "setCouldCollectSensitiveInfoAdapter", couldCollect);

    /// What it is told stands in no log.
    public static void SetSensitiveInfo(string jsonInfo) =>
        Call("SetSensitiveInfo", "Set sensitive info = ", "setSensitiveInfoAdapter", jsonInfo);

    public static void SetCollectSensitiveInfo(string jsonInfo) =>
        Call("SetCollectSensitiveInfo", "Set could collect sensitive info single switch = " + jsonInfo,
            "setCollectSensitiveInfoAdapter", jsonInfo);
}
