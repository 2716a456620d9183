namespace Pello;

/// Friends that the player has in a channel.
public interface IFriendService
{
    event OnResultHandler<PelloBaseResult> FriendBaseEvents;
    event OnResultHandler<PelloFriendResult> QuereyFriendEvents;

    void SendMessage(PelloFriendReqInfo? info, string channel);
    void Share(PelloFriendReqInfo? info, string channel);
    void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson);
    void AddFriend(PelloFriendReqInfo? info, string channel);
}
