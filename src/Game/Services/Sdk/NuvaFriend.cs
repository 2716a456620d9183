using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Content that is shared with friends or sent to one of them.</summary>
public sealed class NuvaFriendReqInfo : JsonSerializable
{
    public NuvaFriendReqInfo() { }
    public NuvaFriendReqInfo(string? json) : base(json) { }
    public NuvaFriendReqInfo(object? json) : base(json) { }

    /// <summary>What is sent: one of PelloFriendReqType.</summary>
    [JsonProp("type")] public int Type { get; set; }

    /// <summary>ID of the friend to whom the content is sent. Never logged.</summary>
    [JsonProp("user")] public string? User { get; set; }

    /// <summary>Title of the shared content.</summary>
    [JsonProp("title")] public string? Title { get; set; }

    /// <summary>Description below the title.</summary>
    [JsonProp("desc")] public string? Desc { get; set; }

    /// <summary>File path or web address of the image.</summary>
    [JsonProp("imagePath")] public string? ImagePath { get; set; }

    /// <summary>File path or web address of the preview image.</summary>
    [JsonProp("thumbPath")] public string? ThumbPath { get; set; }

    /// <summary>File path or web address of a sound or video.</summary>
    [JsonProp("mediaPath")] public string? MediaPath { get; set; }

    /// <summary>Web address that opens when a friend taps the content.</summary>
    [JsonProp("link")] public string? Link { get; set; }

    /// <summary>Further options of the channel, as JSON.</summary>
    [JsonProp("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Data about another player, as a channel such as a chat app provides them.</summary>
public class NuvaPersonInfo : JsonSerializable
{
    public NuvaPersonInfo() { }
    public NuvaPersonInfo(string? json) : base(json) { }
    public NuvaPersonInfo(object? json) : base(json) { }

    /// <summary>The player's id at the publisher.</summary>
    [JsonProp("openid")] public string? Openid { get; set; }

    /// <summary>The player's name in the channel.</summary>
    [JsonProp("user_name")] public string? UserName { get; set; }

    /// <summary>The player's gender, as a number that the channel defines.</summary>
    [JsonProp("gender")] public int Gender { get; set; }

    /// <summary>Web address of the avatar.</summary>
    [JsonProp("picture_url")] public string? PictureUrl { get; set; }

    /// <summary>The player's country, as text in the channel's own format. Not used by the game.</summary>
    [JsonProp("country")] public string? Country { get; set; }
    [JsonProp("province")] public string? Province { get; set; }
    [JsonProp("city")] public string? City { get; set; }

    /// <summary>Language of the player, as a code.</summary>
    [JsonProp("language")] public string? Language { get; set; }
}

/// <summary>The friends that QueryFriends has found.</summary>
public sealed class NuvaFriendRet : NuvaBaseRet
{
    public NuvaFriendRet() { }
    public NuvaFriendRet(string? json) : base(json) { }
    public NuvaFriendRet(object? json) : base(json) { }

    /// <summary>The friends on the requested page. Null if the response has none.</summary>
    [JsonProp("lists"), JsonListProp(typeof(NuvaPersonInfo))] public List<NuvaPersonInfo>? FriendInfoList { get; set; }
}

/// <summary>
/// Friends of the player in a channel: shares content with them, sends messages, and finds and adds friends. None of this is
/// supported on a desktop.
/// </summary>
public static class NuvaFriend
{
    sealed class Events
    {
        /// <summary>
        /// Holds the handlers of FriendRetEvent, and raises it. This event reports the results of Share, SendMessage and
        /// AddFriend.
        /// </summary>
        public readonly NuvaEvent<NuvaBaseRet> friendRet = new();

        /// <summary>Holds the handlers of QuereyFriendEvent, and raises it. This event reports the friends that QueryFriends has found.</summary>
        public readonly NuvaEvent<NuvaFriendRet> query = new();
    }

    static NuvaEvent<NuvaBaseRet> friendRet => App.Current.Shared<Events>().friendRet;
    static NuvaEvent<NuvaFriendRet> query => App.Current.Shared<Events>().query;

    /// <summary>Raised when sharing, sending a message or adding a friend has ended.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> FriendRetEvent
    {
        add => friendRet.Received += value;
        remove => friendRet.Received -= value;
    }

    /// <summary>Raised for the response to QueryFriends.</summary>
    public static event OnNuvaRetEventHandler<NuvaFriendRet> QuereyFriendEvent { add => query.Received += value; remove => query.Received -= value; }

    /// <summary>
    /// Sends content (info) to the friend whom info.User names. The response arrives in FriendRetEvent; on a desktop it is always
    /// NOT_SUPPORT. channel: the service that transmits it, one of NuvaChannel. If info is null, only logs an error.
    /// </summary>
    public static void SendMessage(NuvaFriendReqInfo? info, string channel) => send("SendMessage", info, channel);

    /// <summary>
    /// Shares content (info) with the player's friends in a channel such as a chat app, one of NuvaChannel. The response arrives
    /// in FriendRetEvent; on a desktop it is always NOT_SUPPORT. If info is null, only logs an error.
    /// </summary>
    public static void Share(NuvaFriendReqInfo? info, string channel) => send("Share", info, channel);

    /// <summary>
    /// Sends a friend request to the player whom info.User names. The response arrives in FriendRetEvent; on a desktop it is
    /// always NOT_SUPPORT. channel: the service that transmits it, one of NuvaChannel. If info is null, only logs an error.
    /// </summary>
    public static void AddFriend(NuvaFriendReqInfo? info, string channel) => send("AddFriend", info, channel);

    static void send(string operation, NuvaFriendReqInfo? info, string channel)
    {
        if (TrySerialize(operation, info, out string json))
            CallOperation(operation, $"{operation} infoJson={json} channel={channel}", json, channel);
    }

    /// <summary>
    /// Requests one page of the player's friends in a channel (one of NuvaChannel), with count friends on each page. The response
    /// arrives in QuereyFriendEvent; on a desktop it is always NOT_SUPPORT. isInGame: true to find only friends who play this
    /// game. page, subChannel, extraJson: passed on to the SDK. Not used by the game.
    /// </summary>
    public static void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson) =>
        CallOperation("QueryFriends",
            $"QueryFriends page={page} count={count} isInGame={isInGame} channel={channel} subChannel={subChannel} extraJson={extraJson}",
            page, count, isInGame, channel, subChannel, extraJson);

    /// <summary>Decodes a response (json) of the SDK and raises FriendRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnFriendMessage(string? json) => friendRet.Receive("OnFriendMessage json= ", json, "No callback for FriendRetEvent !");

    /// <summary>Decodes a response (json) of the SDK and raises QuereyFriendEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnFriendQueryFriend(string? json) => query.Receive("OnFriendQueryFriend json= ", json, "No callback for QuereyFriendEvent !");
}
