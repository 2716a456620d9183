using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response of a channel's plug-in, with the method that was called.</summary>
public sealed class NuvaExtendRet : NuvaBaseRet
{
    public NuvaExtendRet() { }
    public NuvaExtendRet(string? json) : base(json) { }
    public NuvaExtendRet(object? json) : base(json) { }

    /// <summary>Name of the channel whose plug-in was called.</summary>
    [JsonProp("channel")] public string? Channel { get; set; }

    /// <summary>Name of the method that was called.</summary>
    [JsonProp("extend_method_name")] public string? ExtendMethodName { get; set; }
}

/// <summary>Calls functions of a channel's plug-in by their names. Needed for functions that the SDK itself doesn't offer.</summary>
public static class NuvaExtend
{
    static NuvaEvent<NuvaExtendRet> extend => App.Current.Shared<NuvaEvent<NuvaExtendRet>>();

    /// <summary>Raised when the plug-in of a channel sends a response to Invoke.</summary>
    public static event OnNuvaRetEventHandler<NuvaExtendRet> ExtendRetEvent { add => extend.Received += value; remove => extend.Received -= value; }

    /// <summary>
    /// Calls a method of a channel's plug-in by its name, and returns the method's result as text. channel: one of NuvaChannel.
    /// paramsJson: the method's arguments. A further response can arrive in ExtendRetEvent. On a desktop the result is empty, and
    /// the response is NOT_SUPPORT.
    /// </summary>
    public static string Invoke(string channel, string extendMethodName, string paramsJson) =>
        Call("NuvaExtend Invoke",
            $"Extend Invoke channel={channel} extendMethodName={extendMethodName} paramsJson={NuvaJson.WithoutSecrets(paramsJson)}",
            "extendInvokeAdapter", channel, extendMethodName, paramsJson).ReadAndFreeText() ?? "";

    /// <summary>Decodes a response (json) of the SDK and raises ExtendRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnExtendRet(string? json) => extend.Receive("OnExtendRet json= ", json, "No callback for ExtendRetEvent !");
}
