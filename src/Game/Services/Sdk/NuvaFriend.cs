using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Content that is shared with friends or sent to one of them.</summary>
public sealed class NuvaFriendReqInfo : JsonSerializable
{
    public NuvaFriendReqInfo() { }
    public NuvaFriendReqInfo(string? json) : base(json) { }
    public NuvaFriendReqInfo(object? json) : base(json) { }

    [JsonProp("type")] public int Type { get; set; }
    [JsonProp("user")] public string? User { get; set; }
    [JsonProp("title")] public string? Title { get; set; }
    [JsonProp("desc")] public string? Desc { get; set; }
    [JsonProp("imagePath")] public string? ImagePath { get; set; }
    [JsonProp("thumbPath")] public string? ThumbPath { get; set; }
    [JsonProp("mediaPath")] public string? MediaPath { get; set; }
    [JsonProp("link")] public string? Link { get; set; }
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Data about another player.</summary>
public class NuvaPersonInfo : JsonSerializable
{
    public NuvaPersonInfo() { }
    public NuvaPersonInfo(string? json) : base(json) { }
    public NuvaPersonInfo(object? json) : base(json) { }

    [JsonProp("openid")] public string? Openid { get; set; }
    [JsonProp("user_name")] public string? UserName { get; set; }
    [JsonProp("gender")] public int Gender { get; set; }
    [JsonProp("picture_url")] public string? PictureUrl { get; set; }
    [JsonProp("country")] public string? Country { get; set; }
    [JsonProp("province")] public string? Province { get; set; }
    [JsonProp("city")] public string? City { get; set; }
    [JsonProp("language")] public string? Language { get; set; }
}

/// <summary>The friends that QueryFriends has found.</summary>
public sealed class NuvaFriendRet : NuvaBaseRet
{
    public NuvaFriendRet() { }
    public NuvaFriendRet(string? json) : base(json) { }
    public NuvaFriendRet(object? json) : base(json) { }

    [JsonProp("lists"), JsonListProp(typeof(NuvaPersonInfo))] public List<NuvaPersonInfo>? FriendInfoList { get; set; }
}

/// <summary>Friends of the player in a channel: shares content with them, sends messages, and finds and adds friends.</summary>
public static class NuvaFriend
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaBaseRet> message = new();
        public readonly NuvaEvent<NuvaFriendRet> query = new();
    }

    static NuvaEvent<NuvaBaseRet> message => App.Current.Shared<Events>().message;
    static NuvaEvent<NuvaFriendRet> query => App.Current.Shared<Events>().query;

    /// <summary>Raised when sharing, sending a message or adding a friend has ended.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> FriendRetEvent { add => message.Received += value; remove => message.Received -= value; }

    /// <summary>Raised for the response to QueryFriends.</summary>
    public static event OnNuvaRetEventHandler<NuvaFriendRet> QuereyFriendEvent { add => query.Received += value; remove => query.Received -= value; }

    public static void SendMessage(NuvaFriendReqInfo? info, string channel) => send("SendMessage", info, channel);
    public static void Share(NuvaFriendReqInfo? info, string channel) => send("Share", info, channel);
    public static void AddFriend(NuvaFriendReqInfo? info, string channel) => send("AddFriend", info, channel);

    static void send(string operation, NuvaFriendReqInfo? info, string channel)
    {
        if (TrySerialize(operation, info, out string json))
            CallOperation(operation, $"{operation} infoJson={json} channel={channel}", json, channel);
    }

    public static void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson) =>
        CallOperation("QueryFriends",
            $"QueryFriends page={page} count={count} isInGame={isInGame} channel={channel} subChannel={subChannel} extraJson={extraJson}",
            page, count, isInGame, channel, subChannel, extraJson);

    public static void OnFriendMessage(string? json) => message.Receive("OnFriendMessage json= ", json, "No callback for FriendRetEvent !");
    public static void OnFriendQueryFriend(string? json) => query.Receive("OnFriendQueryFriend json= ", json, "No callback for QuereyFriendEvent !");
}
