using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Tells which plug-in has answered, and which of its methods.
public sealed class NuvaExtendRet : NuvaBaseRet
{
    public NuvaExtendRet() { }
    public NuvaExtendRet(string? json) : base(json) { }
    public NuvaExtendRet(object? json) : base(json) { }

    [JsonProp("channel")] public string? Channel { get; set; }
    [JsonProp("extend_method_name")] public string? ExtendMethodName { get; set; }
}

/// Whatever else the plug-in of a channel can do.
public static class NuvaExtend
{
    static NuvaEvent<NuvaExtendRet> extend => App.Current.Shared<NuvaEvent<NuvaExtendRet>>();

    public static event OnNuvaRetEventHandler<NuvaExtendRet> ExtendRetEvent { add => extend.Heard += value; remove => extend.Heard -= value; }

    /// May answer twice: at once, and later by the event.
    public static string Invoke(string channel, string extendMethodName, string paramsJson) =>
        Call("NuvaExtend Invoke",
            $"Extend Invoke channel={channel} extendMethodName={extendMethodName} paramsJson={NuvaJson.WithoutSecrets(paramsJson)}",
            "extendInvokeAdapter", channel, extendMethodName, paramsJson).TakeText() ?? "";

    public static void OnExtendRet(string? json) => extend.Answer("OnExtendRet json= ", json, "No callback for ExtendRetEvent !");
}
