namespace Pello;

/// <summary>Friends of the player in a channel: shares content with them, sends messages, and finds and adds friends.</summary>
public interface IFriendService
{
    /// <summary>Raised when sharing, sending a message or adding a friend has ended.</summary>
    event OnResultHandler<PelloBaseResult> FriendBaseEvents;

    event OnResultHandler<PelloFriendResult> QuereyFriendEvents;

    void SendMessage(PelloFriendReqInfo? info, string channel);
    void Share(PelloFriendReqInfo? info, string channel);
    void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson);
    void AddFriend(PelloFriendReqInfo? info, string channel);
}
