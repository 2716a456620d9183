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

/// <summary>Calls functions of a channel's plug-in for which the SDK has no function of its own, by their names.</summary>
public static class NuvaExtend
{
    static NuvaEvent<NuvaExtendRet> extend => App.Current.Shared<NuvaEvent<NuvaExtendRet>>();

    /// <summary>Raised when a call by Invoke has led to a later response.</summary>
    public static event OnNuvaRetEventHandler<NuvaExtendRet> ExtendRetEvent { add => extend.Received += value; remove => extend.Received -= value; }

    /// <summary>
    /// Calls a method of the plug-in for a channel (one of NuvaChannel) by its name, and returns the text that it gives. Another
    /// response may arrive later in ExtendRetEvent. Not supported on a desktop: returns an empty text.
    /// </summary>
    public static string Invoke(string channel, string extendMethodName, string paramsJson) =>
        Call("NuvaExtend Invoke",
            $"Extend Invoke channel={channel} extendMethodName={extendMethodName} paramsJson={NuvaJson.WithoutSecrets(paramsJson)}",
            "extendInvokeAdapter", channel, extendMethodName, paramsJson).ReadAndFreeText() ?? "";

    /// <summary>Decodes a response of the SDK and raises ExtendRetEvent with it.</summary>
    public static void OnExtendRet(string? json) => extend.Receive("OnExtendRet json= ", json, "No callback for ExtendRetEvent !");
}
