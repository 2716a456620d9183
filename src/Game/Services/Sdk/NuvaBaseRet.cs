namespace Skarn.Nuva;

public delegate void OnNuvaRetEventHandler<T>(T ret);

/// Raised where the module waits for an answer: the last one counts.
public delegate string OnNuvaStringRetEventHandler<T>(T ret);

/// What all answers of the mobile SDK have in common.
public class NuvaBaseRet : JsonSerializable
{
    public NuvaBaseRet() { }
    public NuvaBaseRet(string? json) : base(json) { }
    public NuvaBaseRet(object? json) : base(json) { }

    [JsonProp("methodNameID")] public int MethodNameId { get; set; }
    [JsonProp("retCode")] public int RetCode { get; set; } // 0, or one of NuvaError
    [JsonProp("retMsg")] public string? RetMsg { get; set; }

    /// What the channel behind the SDK says.
    [JsonProp("ret")] public int ThirdCode { get; set; }
    [JsonProp("msg")] public string? ThirdMsg { get; set; }

    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}
