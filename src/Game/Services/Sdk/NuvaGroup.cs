using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>One of the player's chat groups.</summary>
public sealed class NuvaGroupInfo : JsonSerializable
{
    public NuvaGroupInfo() { }
    public NuvaGroupInfo(string? json) : base(json) { }
    public NuvaGroupInfo(object? json) : base(json) { }

    [JsonProp("gc")] public string? GroupId { get; set; }
    [JsonProp("group_name")] public string? GroupName { get; set; }
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>A message to all members of a group.</summary>
public sealed class NuvaGroupMessage : JsonSerializable
{
    public NuvaGroupMessage() { }
    public NuvaGroupMessage(string? json) : base(json) { }
    public NuvaGroupMessage(object? json) : base(json) { }

    [JsonProp("type")] public int Type { get; set; }
    [JsonProp("actionReport")] public int ActionReport { get; set; }
    [JsonProp("title")] public string? Title { get; set; }
    [JsonProp("desc")] public string? Desc { get; set; }
    [JsonProp("link")] public string? Link { get; set; }
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Response to any request about groups.</summary>
public sealed class NuvaGroupRet : NuvaBaseRet
{
    public NuvaGroupRet() { }
    public NuvaGroupRet(string? json) : base(json) { }
    public NuvaGroupRet(object? json) : base(json) { }

    [JsonProp("status")] public int Status { get; set; }
    [JsonProp("groupID")] public string? GroupId { get; set; }
    [JsonProp("groupName")] public string? GroupName { get; set; }
    [JsonProp("groupOpenID")] public string? GroupOpenID { get; set; }
    [JsonProp("group_list"), JsonListProp(typeof(NuvaGroupInfo))] public List<NuvaGroupInfo>? GroupInfo { get; set; }
}

/// <summary>Chat groups of a channel. They can be bound to a union, which is a guild of players in the game.</summary>
public static class NuvaGroup
{
    static NuvaEvent<NuvaGroupRet> group => App.Current.Shared<NuvaEvent<NuvaGroupRet>>();

    public static event OnNuvaRetEventHandler<NuvaGroupRet> GroupRetEvent { add => group.Received += value; remove => group.Received -= value; }

    public static void CreateGroup(string unionID, string unionName, string roleName, string zoneID, string roleID, string extraJson) =>
        CallOperation("CreateGroup",
            $"CreateGroup  unionID={unionID} unionName={unionName} roleName={roleName} zoneID={zoneID} roleID={roleID} extraJson={extraJson}",
            unionID, unionName, roleName, zoneID, roleID, extraJson);

    public static void BindGroup(string unionID, string zoneID, string roleID, string groupID, string groupName, string extraJson) =>
        CallOperation("BindGroup",
            $"BindGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} groupID={groupID} groupName={groupName} extraJson={extraJson}",
            unionID, zoneID, roleID, groupID, groupName, extraJson);

    public static void UnbindGroup(string unionID, string unionName, string zoneID, string roleID, string extraJson) =>
        CallOperation("UnbindGroup",
            $"UnbindGroup  unionID={unionID} unionName={unionName} zoneID={zoneID} roleID={roleID} extraJson={extraJson}",
            unionID, unionName, zoneID, roleID, extraJson);

    public static void RemindToBindGroup(string unionID, string zoneID, string roleID, string roleName, string leaderOpenID, string leaderRoleID,
        string extraJson) =>
        CallOperation("RemindToBindGroup",
            $"RemindToBindGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} roleName={roleName} leaderOpenID="
            + $" leaderRoleID={leaderRoleID} extraJson={extraJson}",
            unionID, zoneID, roleID, roleName, leaderOpenID, leaderRoleID, extraJson);

    public static void GetGroupList() => CallOperation("GetGroupList", "GetGroupList");

    public static void GetGroupState(string unionID, string zoneID, string extraJson) =>
        CallOperation("GetGroupState", $"GetGroupState  unionID={unionID} zoneID={zoneID} extraJson={extraJson}", unionID, zoneID, extraJson);

    public static void GetGroupRelation(string targetID, string extraJson) =>
        CallOperation("GetGroupRelation", $"GetGroupRelation  targetID={targetID} extraJson={extraJson}", targetID, extraJson);

    public static void JoinGroup(string unionID, string zoneID, string roleID, string groupID, string extraJson) =>
        CallOperation("JoinGroup",
            $"JoinGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} groupID={groupID} extraJson={extraJson}",
            unionID, zoneID, roleID, groupID, extraJson);

    public static void SendGroupMessage(NuvaGroupMessage? groupMessage, string unionID)
    {
        if (TrySerialize("SendGroupMessage", groupMessage, out string json))
            CallOperation("SendGroupMessage", $"SendGroupMessage  groupMessageJson={json} unionID={unionID}", json, unionID);
    }

    public static void OnGroupRet(string? json) => group.Receive("OnGroupRet json= ", json, "No callback for GroupRet !");
}
