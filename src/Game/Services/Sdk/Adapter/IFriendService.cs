namespace Pello;

/// <summary>
/// Friends of the player in a channel (a chat app or another sign-in provider): shares content, sends messages, finds and adds
/// friends. On a desktop every response is NOT_SUPPORT.
/// </summary>
public interface IFriendService
{
    /// <summary>Raised with the result of SendMessage, Share or AddFriend. MethodId tells which request it was.</summary>
    event OnResultHandler<PelloBaseResult> FriendBaseEvents;

    /// <summary>Raised with the friends that QueryFriends has found, or with an error code.</summary>
    event OnResultHandler<PelloFriendResult> QuereyFriendEvents;

    /// <summary>
    /// Sends content (info) to the friend whom info.User names. The response arrives in FriendBaseEvents; on a desktop it is
    /// always NOT_SUPPORT. channel: the service that transmits it, one of NuvaChannel. If info is null, only logs an error.
    /// </summary>
    void SendMessage(PelloFriendReqInfo? info, string channel);

    /// <summary>
    /// Shares content (info) with the player's friends in a channel such as a chat app, one of NuvaChannel. The response arrives
    /// in FriendBaseEvents; on a desktop it is always NOT_SUPPORT. If info is null, only logs an error.
    /// </summary>
    void Share(PelloFriendReqInfo? info, string channel);

    /// <summary>
    /// Requests one page of the player's friends in a channel (one of NuvaChannel), with count friends on each page. The response
    /// arrives in QuereyFriendEvents; on a desktop it is always NOT_SUPPORT. isInGame: true to find only friends who play this
    /// game. page, subChannel, extraJson: passed on to the SDK. Not used by the game.
    /// </summary>
    void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson);

    /// <summary>
    /// Sends a friend request to the player whom info.User names. The response arrives in FriendBaseEvents; on a desktop it is
    /// always NOT_SUPPORT. channel: the service that transmits it, one of NuvaChannel. If info is null, only logs an error.
    /// </summary>
    void AddFriend(PelloFriendReqInfo? info, string channel);
}
