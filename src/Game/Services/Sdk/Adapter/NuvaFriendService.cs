using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Implements the friends service with the mobile SDK.</summary>
public sealed class NuvaFriendService : IFriendService
{
    public static NuvaFriendService Instance => App.Current.Shared<NuvaFriendService>();

    public event OnResultHandler<PelloBaseResult>? FriendBaseEvents;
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
