using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>One of the player's chat groups in a channel such as a chat app.</summary>
public sealed class NuvaGroupInfo : JsonSerializable
{
    public NuvaGroupInfo() { }
    public NuvaGroupInfo(string? json) : base(json) { }
    public NuvaGroupInfo(object? json) : base(json) { }

    /// <summary>Id of the group in the channel.</summary>
    [JsonProp("gc")] public string? GroupId { get; set; }

    /// <summary>Name of the group in the channel.</summary>
    [JsonProp("group_name")] public string? GroupName { get; set; }

    /// <summary>Further data of the channel, as JSON.</summary>
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>A message to all members of a chat group.</summary>
public sealed class NuvaGroupMessage : JsonSerializable
{
    public NuvaGroupMessage() { }
    public NuvaGroupMessage(string? json) : base(json) { }
    public NuvaGroupMessage(object? json) : base(json) { }

    /// <summary>Kind of message. Not used by the game.</summary>
    [JsonProp("type")] public int Type { get; set; }

    /// <summary>A number that the channel defines. Not used by the game.</summary>
    [JsonProp("actionReport")] public int ActionReport { get; set; }

    /// <summary>Title of the message.</summary>
    [JsonProp("title")] public string? Title { get; set; }

    /// <summary>Description below the title.</summary>
    [JsonProp("desc")] public string? Desc { get; set; }

    /// <summary>Web address that opens when a member taps the message.</summary>
    [JsonProp("link")] public string? Link { get; set; }

    /// <summary>Further options of the channel, as JSON.</summary>
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Response to any request about chat groups.</summary>
public sealed class NuvaGroupRet : NuvaBaseRet
{
    public NuvaGroupRet() { }
    public NuvaGroupRet(string? json) : base(json) { }
    public NuvaGroupRet(object? json) : base(json) { }

    /// <summary>State of the group. Not used by the game.</summary>
    [JsonProp("status")] public int Status { get; set; }

    /// <summary>Id of the group in the channel.</summary>
    [JsonProp("groupID")] public string? GroupId { get; set; }

    /// <summary>Name of the group in the channel.</summary>
    [JsonProp("groupName")] public string? GroupName { get; set; }

    /// <summary>A second ID of the group. Never logged.</summary>
    [JsonProp("groupOpenID")] public string? GroupOpenID { get; set; }

    /// <summary>The player's groups, for GetGroupList. Null for other requests.</summary>
    [JsonProp("group_list"), JsonListProp(typeof(NuvaGroupInfo))] public List<NuvaGroupInfo>? GroupInfo { get; set; }
}

/// <summary>
/// Manages chat groups for the guilds of a game, in a channel such as a chat app. Guilds are called unions here. None of this is
/// supported on a desktop.
/// </summary>
public static class NuvaGroup
{
    static NuvaEvent<NuvaGroupRet> group => App.Current.Shared<NuvaEvent<NuvaGroupRet>>();

    /// <summary>Raised with the result of each request of this class.</summary>
    public static event OnNuvaRetEventHandler<NuvaGroupRet> GroupRetEvent { add => group.Received += value; remove => group.Received -= value; }

    /// <summary>
    /// Creates a chat group for a guild (unionID, unionName). The response arrives in GroupRetEvent; on a desktop it is always
    /// NOT_SUPPORT. roleID, roleName: ID and name of the player in the game. zoneID, extraJson: passed on to the SDK. Not used by
    /// the game.
    /// </summary>
    public static void CreateGroup(string unionID, string unionName, string roleName, string zoneID, string roleID, string extraJson) =>
        CallOperation("CreateGroup",
            $"CreateGroup  unionID={unionID} unionName={unionName} roleName={roleName} zoneID={zoneID} roleID={roleID} extraJson={extraJson}",
            unionID, unionName, roleName, zoneID, roleID, extraJson);

    /// <summary>
    /// Connects an existing chat group (groupID, groupName) with a guild (unionID). The response arrives in GroupRetEvent; on a
    /// desktop it is always NOT_SUPPORT. roleID: the player's ID in the game. zoneID, extraJson: passed on to the SDK. Not used
    /// by the game.
    /// </summary>
    public static void BindGroup(string unionID, string zoneID, string roleID, string groupID, string groupName, string extraJson) =>
        CallOperation("BindGroup",
            $"BindGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} groupID={groupID} groupName={groupName} extraJson={extraJson}",
            unionID, zoneID, roleID, groupID, groupName, extraJson);

    /// <summary>
    /// Disconnects a guild (unionID, unionName) from its chat group. The response arrives in GroupRetEvent; on a desktop it is
    /// always NOT_SUPPORT. roleID: the player's ID in the game. zoneID, extraJson: passed on to the SDK. Not used by the game.
    /// </summary>
    public static void UnbindGroup(string unionID, string unionName, string zoneID, string roleID, string extraJson) =>
        CallOperation("UnbindGroup",
            $"UnbindGroup  unionID={unionID} unionName={unionName} zoneID={zoneID} roleID={roleID} extraJson={extraJson}",
            unionID, unionName, zoneID, roleID, extraJson);

    /// <summary>
    /// Reminds the leader of a guild (unionID) to connect a chat group with the guild. The response arrives in GroupRetEvent. Not
    /// used by the game.
    /// </summary>
    public static void RemindToBindGroup(string unionID, string zoneID, string roleID, string roleName, string leaderOpenID, string leaderRoleID,
        string extraJson) =>
        CallOperation("RemindToBindGroup",
            $"RemindToBindGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} roleName={roleName} leaderOpenID="
            + $" leaderRoleID={leaderRoleID} extraJson={extraJson}",
            unionID, zoneID, roleID, roleName, leaderOpenID, leaderRoleID, extraJson);

    /// <summary>
    /// Requests the player's chat groups, to choose one for BindGroup. The response arrives in GroupRetEvent; on a desktop it is
    /// always NOT_SUPPORT.
    /// </summary>
    public static void GetGroupList() => CallOperation("GetGroupList", "GetGroupList");

    /// <summary>
    /// Checks whether a guild (unionID) has a chat group. The response arrives in GroupRetEvent; on a desktop it is always
    /// NOT_SUPPORT. zoneID, extraJson: passed on to the SDK. Not used by the game.
    /// </summary>
    public static void GetGroupState(string unionID, string zoneID, string extraJson) =>
        CallOperation("GetGroupState", $"GetGroupState  unionID={unionID} zoneID={zoneID} extraJson={extraJson}", unionID, zoneID, extraJson);

    /// <summary>
    /// Requests the player's relation to a chat group (targetID), for example whether the player is a member. The response
    /// arrives in GroupRetEvent; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    public static void GetGroupRelation(string targetID, string extraJson) =>
        CallOperation("GetGroupRelation", $"GetGroupRelation  targetID={targetID} extraJson={extraJson}", targetID, extraJson);

    /// <summary>
    /// Adds the player to the chat group (groupID) of a guild (unionID). The response arrives in GroupRetEvent; on a desktop it
    /// is always NOT_SUPPORT. roleID: the player's ID in the game. zoneID, extraJson: passed on to the SDK. Not used by the game.
    /// </summary>
    public static void JoinGroup(string unionID, string zoneID, string roleID, string groupID, string extraJson) =>
        CallOperation("JoinGroup",
            $"JoinGroup  unionID={unionID} zoneID={zoneID} roleID={roleID} groupID={groupID} extraJson={extraJson}",
            unionID, zoneID, roleID, groupID, extraJson);

    /// <summary>
    /// Sends a message to the chat group of a guild (unionID). The response arrives in GroupRetEvent; on a desktop it is always
    /// NOT_SUPPORT. If groupMessage is null, only logs an error.
    /// </summary>
    public static void SendGroupMessage(NuvaGroupMessage? groupMessage, string unionID)
    {
        if (TrySerialize("SendGroupMessage", groupMessage, out string json))
            CallOperation("SendGroupMessage", $"SendGroupMessage  groupMessageJson={json} unionID={unionID}", json, unionID);
    }

    /// <summary>Decodes a response (json) of the SDK and raises GroupRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnGroupRet(string? json) => group.Receive("OnGroupRet json= ", json, "No callback for GroupRet !");
}
