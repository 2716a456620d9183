using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Sends analytics events through the mobile SDK.</summary>
public static class NuvaReport
{
    /// <summary>Starts analytics. Events that were reported before are lost.</summary>
    public static bool Init(string channel) => Call("Init", "Init channel=" + channel, "reportInitAdapter", channel).IsTrue;

    public static void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime)
    {
        string paramsJson = NuvaJson.Write(paramsDic);
        CallOperation("ReportEvent",
            $"ReportEvent eventName={eventName} paramsJson={paramsJson} spChannels={spChannels} isRealTime={isRealTime}",
            eventName, paramsJson, spChannels, isRealTime);
    }

    public static void SetPushToken(string pushToken) =>
        Call("SetPushToken", "SetPushToken pushToken=", "reportSetPushTokenAdapter", pushToken);

    public static string GetInstanceID(string channel) =>
        CallOperation("GetInstanceID", "GetInstanceID channel = " + channel, channel).TakeText() ?? "";

    public static void EnablePluginReport(string channels, bool enable) =>
        CallOperation("EnablePluginReport", $"Enable channel report with channels: {channels} enable: {enable}", channels, enable);
}

/// <summary>Controls whether the mobile SDK may collect data that identifies the device.</summary>
public static class NuvaSensitive
{
    public static void SetCouldCollectSensitiveInfo(bool couldCollect) =>
        CallOperation("SetCouldCollectSensitiveInfo", "Set could collect sensitive info = " + couldCollect, couldCollect);

    /// <summary>Passes data that identifies the device to the SDK, as JSON. The data isn't logged.</summary>
    public static void SetSensitiveInfo(string jsonInfo) => CallOperation("SetSensitiveInfo", "Set sensitive info = ", jsonInfo);

    /// <summary>Allows or forbids the collection of single kinds of data that identify the device, as JSON.</summary>
    public static void SetCollectSensitiveInfo(string jsonInfo) =>
        CallOperation("SetCollectSensitiveInfo", "Set could collect sensitive info single switch = " + jsonInfo, jsonInfo);
}
