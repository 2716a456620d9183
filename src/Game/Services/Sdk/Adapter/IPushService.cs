namespace Pello;

/// <summary>Push messages and local notifications, which reach the player even if the game isn't running.</summary>
public interface IPushService
{
    /// <summary>Raised for responses about registration, tags and accounts.</summary>
    event OnResultHandler<PelloBaseResult> PushBaseResultEvents;

    /// <summary>Raised for responses about notifications, and when one is shown or tapped.</summary>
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
