using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Implements push messages and local notifications with the mobile SDK.</summary>
public sealed class NuvaPushService : IPushService
{
    public static NuvaPushService Instance => App.Current.Shared<NuvaPushService>();

    public event OnResultHandler<PelloBaseResult>? PushBaseResultEvents;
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
