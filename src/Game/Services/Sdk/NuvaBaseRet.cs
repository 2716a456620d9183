namespace Skarn.Nuva;

/// <summary>Handler for a response of the mobile SDK.</summary>
public delegate void OnNuvaRetEventHandler<T>(T ret);

/// <summary>
/// Handler that returns a text to the native module of the mobile SDK. If an event has several handlers, the module receives only
/// the text of the one that was added last.
/// </summary>
public delegate string OnNuvaStringRetEventHandler<T>(T ret);

/// <summary>Base class for all responses of the mobile SDK.</summary>
public class NuvaBaseRet : JsonSerializable
{
    public NuvaBaseRet() { }
    public NuvaBaseRet(string? json) : base(json) { }
    public NuvaBaseRet(object? json) : base(json) { }

    /// <summary>Number of the request that this responds to, one of NuvaMethodNameID.</summary>
    [JsonProp("methodNameID")] public int MethodNameId { get; set; }

    /// <summary>0 for success, otherwise one of NuvaError.</summary>
    [JsonProp("retCode")] public int RetCode { get; set; }

    /// <summary>Message that explains the result code, for the log.</summary>
    [JsonProp("retMsg")] public string? RetMsg { get; set; }

    /// <summary>Result code of the channel (such as the sign-in provider) that the SDK has used.</summary>
    [JsonProp("ret")] public int ThirdCode { get; set; }

    /// <summary>Message of the channel (such as the sign-in provider) that the SDK has used.</summary>
    [JsonProp("msg")] public string? ThirdMsg { get; set; }

    /// <summary>Further data as JSON, whose format depends on the request.</summary>
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}
