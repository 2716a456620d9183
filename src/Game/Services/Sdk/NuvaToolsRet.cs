namespace Skarn.Nuva;

/// <summary>Response about a deep link, a short URL or a recovered guest account.</summary>
public sealed class NuvaToolsRet : NuvaBaseRet
{
    public NuvaToolsRet() { }
    public NuvaToolsRet(string? json) : base(json) { }
    public NuvaToolsRet(object? json) : base(json) { }

    /// <summary>The deep link that was opened, or the short URL that was requested.</summary>
    [JsonProp("link")] public string? Link { get; set; }
}

/// <summary>Response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
public sealed class NuvaToolsFreeFlowRet : NuvaBaseRet
{
    public NuvaToolsFreeFlowRet() { }
    public NuvaToolsFreeFlowRet(string? json) : base(json) { }
    public NuvaToolsFreeFlowRet(object? json) : base(json) { }

    /// <summary>Tells whether the player pays for the game's network traffic. Null if the response doesn't contain that.</summary>
    [JsonProp("freeflow_info")] public NuvaToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

/// <summary>Tells whether the player pays the mobile carrier for the game's network traffic.</summary>
public sealed class NuvaToolsFreeFlowInfo : JsonSerializable
{
    public NuvaToolsFreeFlowInfo() { }
    public NuvaToolsFreeFlowInfo(string? json) : base(json) { }
    public NuvaToolsFreeFlowInfo(object? json) : base(json) { }

    /// <summary>IP addresses with a meaning that only the SDK knows. Not used by the game.</summary>
    [JsonProp("ip_all")] public string? IPAll { get; set; }

    /// <summary>An IP address with a meaning that only the SDK knows. Not used by the game.</summary>
    [JsonProp("ipConnect")] public string? IPConnect { get; set; }

    /// <summary>Whether the game's data is free of charge, as a number that the SDK defines.</summary>
    [JsonProp("is_free")] public int ISFree { get; set; }

    /// <summary>A number with a meaning that only the SDK knows. Not used by the game.</summary>
    [JsonProp("cc_type")] public int CCType { get; set; }
}
