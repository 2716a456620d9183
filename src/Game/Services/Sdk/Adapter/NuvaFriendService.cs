using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Shares content, sends messages, and finds and adds friends in a channel such as a chat app, with the mobile SDK.</summary>
public sealed class NuvaFriendService : IFriendService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaFriendService Instance => App.Current.Shared<NuvaFriendService>();

    /// <summary>Raised with the result of SendMessage, Share or AddFriend. MethodId tells which request it was.</summary>
    public event OnResultHandler<PelloBaseResult>? FriendBaseEvents;

    /// <summary>Raised with the friends that QueryFriends has found, or with an error code.</summary>
    public event OnResultHandler<PelloFriendResult>? QuereyFriendEvents;

    public NuvaFriendService()
    {
        NuvaFriend.FriendRetEvent += ret =>
            Deliver("OnPelloFriendMessage json= ", ConvertToPello(ret)!, "No callback for PelloFriendRetEvent !", FriendBaseEvents);
        NuvaFriend.QuereyFriendEvent += ret =>
            Deliver("OnPelloFriendQueryFriend json= ", ConvertToPello(ret)!, "No callback for PelloQuereyFriendEvent !", QuereyFriendEvents);
    }

    public void SendMessage(PelloFriendReqInfo? info, string channel) => NuvaFriend.SendMessage(ConvertToNuva(info), channel);
    public void Share(PelloFriendReqInfo? info, string channel) => NuvaFriend.Share(ConvertToNuva(info), channel);

    public void QueryFriends(int page, int count, bool isInGame, string channel, string subChannel, string extraJson) =>
        NuvaFriend.QueryFriends(page, count, isInGame, channel, subChannel, extraJson);

    public void AddFriend(PelloFriendReqInfo? info, string channel) => NuvaFriend.AddFriend(ConvertToNuva(info), channel);
}
