using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response of a channel's plug-in, with the method that was called.</summary>
public sealed class NuvaExtendRet : NuvaBaseRet
{
    public NuvaExtendRet() { }
    public NuvaExtendRet(string? json) : base(json) { }
    public NuvaExtendRet(object? json) : base(json) { }

    [JsonProp("channel")] public string? Channel { get; set; }
    [JsonProp("extend_method_name")] public string? ExtendMethodName { get; set; }
}

/// <summary>Calls further functions of a channel's plug-in by their names.</summary>
public static class NuvaExtend
{
    static NuvaEvent<NuvaExtendRet> extend => App.Current.Shared<NuvaEvent<NuvaExtendRet>>();

    public static event OnNuvaRetEventHandler<NuvaExtendRet> ExtendRetEvent { add => extend.Received += value; remove => extend.Received -= value; }

    /// <summary>Calls a method of the channel's plug-in and returns its text. Another response may arrive later in ExtendRetEvent.</summary>
    public static string Invoke(string channel, string extendMethodName, string paramsJson) =>
        Call("NuvaExtend Invoke",
            $"Extend Invoke channel={channel} extendMethodName={extendMethodName} paramsJson={NuvaJson.WithoutSecrets(paramsJson)}",
            "extendInvokeAdapter", channel, extendMethodName, paramsJson).TakeText() ?? "";

    public static void OnExtendRet(string? json) => extend.Receive("OnExtendRet json= ", json, "No callback for ExtendRetEvent !");
}
