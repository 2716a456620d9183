using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Tells the analytics what happens in the game.
public static class NuvaReport
{
    public static bool Init(string channel) => Call("Init", "Init channel=" + channel, "reportInitAdapter", channel).IsTrue;

    public static void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime)
    {
        string paramsJson = NuvaJson.Write(paramsDic);
        Ask("ReportEvent",
            $"ReportEvent eventName={eventName} paramsJson={paramsJson} spChannels={spChannels} isRealTime={isRealTime}",
            eventName, paramsJson, spChannels, isRealTime);
    }

    public static void SetPushToken(string pushToken) =>
        Call("SetPushToken", "SetPushToken pushToken=", "reportSetPushTokenAdapter", pushToken);

    public static string GetInstanceID(string channel) => Ask("GetInstanceID", "GetInstanceID channel = " + channel, channel).TakeText() ?? "";

    public static void EnablePluginReport(string channels, bool enable) =>
        Ask("EnablePluginReport", $"Enable channel report with channels: {channels} enable: {enable}", channels, enable);
}

/// Whether the SDK may look at what tells one machine from another.
public static class NuvaSensitive
{
    public static void SetCouldCollectSensitiveInfo(bool couldCollect) =>
        Ask("SetCouldCollectSensitiveInfo", "Set could collect sensitive info = " + couldCollect, couldCollect);

    /// What it is told stands in no log.
    public static void SetSensitiveInfo(string jsonInfo) => Ask("SetSensitiveInfo", "Set sensitive info = ", jsonInfo);

    public static void SetCollectSensitiveInfo(string jsonInfo) =>
        Ask("SetCollectSensitiveInfo", "Set could collect sensitive info single switch = " + jsonInfo, jsonInfo);
}
