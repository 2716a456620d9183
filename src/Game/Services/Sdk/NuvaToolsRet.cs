namespace Skarn.Nuva;

/// <summary>Response about a deep link, a short URL or a recovered guest account.</summary>
public sealed class NuvaToolsRet : NuvaBaseRet
{
    public NuvaToolsRet() { }
    public NuvaToolsRet(string? json) : base(json) { }
    public NuvaToolsRet(object? json) : base(json) { }

    [JsonProp("link")] public string? Link { get; set; }
}

/// <summary>Response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
public sealed class NuvaToolsFreeFlowRet : NuvaBaseRet
{
    public NuvaToolsFreeFlowRet() { }
    public NuvaToolsFreeFlowRet(string? json) : base(json) { }
    public NuvaToolsFreeFlowRet(object? json) : base(json) { }

    [JsonProp("freeflow_info")] public NuvaToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

/// <summary>Tells whether the carrier charges for the game's data.</summary>
public sealed class NuvaToolsFreeFlowInfo : JsonSerializable
{
    public NuvaToolsFreeFlowInfo() { }
    public NuvaToolsFreeFlowInfo(string? json) : base(json) { }
    public NuvaToolsFreeFlowInfo(object? json) : base(json) { }

    [JsonProp("ip_all")] public string? IPAll { get; set; }
    [JsonProp("ipConnect")] public string? IPConnect { get; set; }
    [JsonProp("is_free")] public int ISFree { get; set; }
    [JsonProp("cc_type")] public int CCType { get; set; }
}
