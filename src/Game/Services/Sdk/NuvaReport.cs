using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Sends analytics events through the mobile SDK.</summary>
public static class NuvaReport
{
    /// <summary>
    /// Starts an analytics service (channel, one of NuvaChannel) and returns whether that has succeeded. Events that were
    /// reported before are lost.
    /// </summary>
    public static bool Init(string channel) => Call("Init", "Init channel=" + channel, "reportInitAdapter", channel).IsTrue;

    /// <summary>
    /// Sends an analytics event with its parameters. spChannels: names of the analytics services that receive it; always empty in
    /// this game. isRealTime: whether to send it at once. The event is lost if Init wasn't called before.
    /// </summary>
    public static void ReportEvent(string eventName, Dictionary<string, string> paramsDic, string spChannels, bool isRealTime)
    {
        string paramsJson = NuvaJson.Write(paramsDic);
        CallOperation("ReportEvent",
            $"ReportEvent eventName={eventName} paramsJson={paramsJson} spChannels={spChannels} isRealTime={isRealTime}",
            eventName, paramsJson, spChannels, isRealTime);
    }

    /// <summary>Tells analytics the token by which push messages reach this device. Does nothing on a desktop.</summary>
    public static void SetPushToken(string pushToken) =>
        Call("SetPushToken", "SetPushToken pushToken=", "reportSetPushTokenAdapter", pushToken);

    /// <summary>
    /// Returns the ID that an analytics service (channel, one of NuvaChannel) has given to this installation. Always empty on a
    /// desktop.
    /// </summary>
    public static string GetInstanceID(string channel) =>
        CallOperation("GetInstanceID", "GetInstanceID channel = " + channel, channel).ReadAndFreeText() ?? "";

    /// <summary>
    /// Turns analytics services on or off. channels: their names, as one text in the SDK's own format. Does nothing on a desktop.
    /// Not used by the game.
    /// </summary>
    public static void EnablePluginReport(string channels, bool enable) =>
        CallOperation("EnablePluginReport", $"Enable channel report with channels: {channels} enable: {enable}", channels, enable);
}

/// <summary>Controls whether the mobile SDK may collect data that identifies the device. On a desktop none is collected.</summary>
public static class NuvaSensitive
{
    /// <summary>
    /// Allows or forbids the collection of all data that identifies the device. Does nothing on a desktop, where none is
    /// collected.
    /// </summary>
    public static void SetCouldCollectSensitiveInfo(bool couldCollect) =>
        CallOperation("SetCouldCollectSensitiveInfo", "Set could collect sensitive info = " + couldCollect, couldCollect);

    /// <summary>Passes data that identifies the device to the SDK, as JSON. The data isn't logged. Does nothing on a desktop.</summary>
    public static void SetSensitiveInfo(string jsonInfo) => CallOperation("SetSensitiveInfo", "Set sensitive info = ", jsonInfo);

    /// <summary>
    /// Allows or forbids the collection of certain kinds of data that identify the device. jsonInfo names the kinds, in the SDK's
    /// own format. Does nothing on a desktop.
    /// </summary>
    public static void SetCollectSensitiveInfo(string jsonInfo) =>
        CallOperation("SetCollectSensitiveInfo", "Set could collect sensitive info single switch = " + jsonInfo, jsonInfo);
}
