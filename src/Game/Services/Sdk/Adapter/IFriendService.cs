namespace Pello;

/// <summary>
/// Friends of the player in a channel (a chat app or another sign-in provider): shares content, sends messages, finds and adds
/// friends. On a desktop every response is NOT_SUPPORT.
/// </summary>
public interface IFriendService
{
    /// <summary>Raised with the result when sharing, sending a message or adding a friend has ended.</summary>
    event OnResultHandler<PelloBaseResult> FriendBaseEvents;

    /// <summary>Raised with the friends that QueryFriends has found, or with an error code.</summary>
    event OnResultHandler<PelloFriendResult> QuereyFriendEvents;

    /// <summary>
    /// Sends content to the friend whom info.User names, through a channel such as a chat app (one of NuvaChannel). If info is
    /// null, only an error is logged.
    /// </summary>
    void SendMessage(PelloFriendReqInfo? info, string channel);

    /// <summary>
    /// Shares content with the player's friends in a channel such as a chat app (one of NuvaChannel). If info is null, only an
    /// error is logged.
    /// </summary>
    void Share(PelloFriendReqInfo? info, string channel);

    /// <summary>
    /// Requests one page of the player's friends in a channel, one of NuvaChannel. Each page has count friends. With isInGame,
    /// only friends who play this game. The response arrives in QuereyFriendEvents.
    /// </summary>
    void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson);

    /// <summary>
    /// Sends a friend request to the player whom info.User names, through a channel such as a chat app (one of NuvaChannel). If
    /// info is null, only an error is logged.
    /// </summary>
    void AddFriend(PelloFriendReqInfo? info, string channel);
}
