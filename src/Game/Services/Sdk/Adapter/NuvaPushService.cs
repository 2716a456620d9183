using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Registers this device for push messages, and schedules local notifications, with the mobile SDK.</summary>
public sealed class NuvaPushService : IPushService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaPushService Instance => App.Current.Shared<NuvaPushService>();

    /// <summary>Raised with the responses to all requests except those about local notifications.</summary>
    public event OnResultHandler<PelloBaseResult>? PushBaseResultEvents;

    /// <summary>Raised with the responses to requests about local notifications, and when a notification is shown or tapped.</summary>
    public event OnResultHandler<PelloPushResult>? PushNotificationEvents;

    public NuvaPushService()
    {
        NuvaPush.PushBaseRetEvent += ret =>
            Deliver("OnPelloPushBaseRet json= ", ConvertToPello(ret)!, "No callback for PelloPushBaseRetEvent !", PushBaseResultEvents);
        NuvaPush.PushNotificationEvent += ret =>
            Deliver("OnPelloPushRet json= ", ConvertToPello(ret)!, "No callback for PelloPushNotificationEvent !", PushNotificationEvents);
    }

    public void RegisterPush(string channel, string account) => NuvaPush.RegisterPush(channel, account);
    public void UnregisterPush(string channel) => NuvaPush.UnregisterPush(channel);
    public void SetTag(string channel, string tag) => NuvaPush.SetTag(channel, tag);
    public void DeleteTag(string channel, string tag) => NuvaPush.DeleteTag(channel, tag);

    public void AddLocalNotification(string channel, PelloLocalNotification? localNotification) =>
        NuvaPush.AddLocalNotification(channel, ConvertToNuva(localNotification));

    public void ClearLocalNotifications(string channel) => NuvaPush.ClearLocalNotifications(channel);
    public void SetAccount(string channel, string account) => NuvaPush.SetAccount(channel, account);
    public void DeleteAccount(string channel, string account) => NuvaPush.DeleteAccount(channel, account);
}
