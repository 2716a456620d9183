namespace Pello;

/// Messages that reach a player who does not play.
public interface IPushService
{
    event OnResultHandler<PelloBaseResult> PushBaseResultEvents;
    event OnResultHandler<PelloPushResult> PushNotificationEvents;

    void RegisterPush(string channel, string account);
    void UnregisterPush(string channel);
    void SetTag(string channel, string tag);
    void DeleteTag(string channel, string tag);
    void AddLocalNotification(string channel, PelloLocalNotification? localNotification);
    void ClearLocalNotifications(string channel);
    void SetAccount(string channel, string account);
    void DeleteAccount(string channel, string account);
}
